#pragma once

#include <vector>

#include "engine/core/Object.h"

namespace engine {

// All objects that exist, below one root, and the lists that each step of a frame walks.
class World {
public:
    World();
    ~World();

    Object& root() { return *root_; }

    void start();  // start steps that are due
    void update();
    void lateUpdate();
    // Components that have become active since update() began.
    bool hasNewcomers() const { return !newcomers_.empty(); }
    void updateNewcomers();  // update() and lateUpdate() for them alone
    void removeDestroyed();
    void quit();  // calls quitting() on every component while all still exist

private:
    friend class Object;
    friend class Component;

    // The active components that override one step, in update order. One added during a pass takes part from
    // the next pass on.
    class StepList {
    public:
        void join(Component& component) { joined_.push_back(&component); }
        void leave(Component& component);
        template <class Call>
        void walk(Call call);

    private:
        void admit();
        std::vector<Component*> members_, joined_;
    };

    void join(Component& component);
    void leave(Component& component);

    std::unique_ptr<Object> root_;
    StepList updates_, lateUpdates_;
    std::vector<Ref<Component>> unstarted_, newcomers_;
    std::vector<Ref<Object>> doomed_;
};

}  // namespace engine
