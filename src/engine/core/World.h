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
    void removeDestroyed();
    void quit();  // tells every component, while all still stands

private:
    friend class Object;
    friend class Component;

    // The active components that override one step, in update order. Who joins during a walk is met by the
    // next.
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
    std::vector<Ref<Component>> unstarted_;
    std::vector<Ref<Object>> doomed_;
};

}  // namespace engine
