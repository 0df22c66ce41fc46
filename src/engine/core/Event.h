#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Ref.h"

namespace engine {

// Handlers run in the order in which they subscribed. They may subscribe, unsubscribe and destroy one another
// while the event runs: a removed handler is not called any more, a new one from the next raise on.
//
//     Event<int> levelChanged;
//     levelChanged.add<&Panel::onLevelChanged>(this);     // adding twice leaves one subscription
//     levelChanged(3);
template <class... Args>
class Event {
public:
    template <auto Method, class Owner>
    void add(Owner* owner) {
        remove<Method>(owner);
        insert(owner, &key<Method>, [owner](Args... args) { (owner->*Method)(args...); });
    }
    template <auto Method, class Owner>
    void remove(Owner* owner) {
        removeIf([&](const Handler& h) { return h.owner.get() == owner && h.key == &key<Method>; });
    }
    // Any callable; the subscription ends when its owner is destroyed.
    void add(Tracked* owner, std::function<void(Args...)> call) { insert(owner, nullptr, std::move(call)); }
    void removeAll(const Tracked* owner) {
        removeIf([&](const Handler& h) { return h.owner.get() == owner; });
    }

    void operator()(Args... args) {
        const std::size_t count = handlers_.size();
        ++running_;
        for (std::size_t i = 0; i < count; ++i) {
            const std::shared_ptr<Handler> handler = handlers_[i];
            if (handler->owner) guarded("event handler", [&] { handler->call(args...); });
        }
        if (--running_ == 0) std::erase_if(handlers_, [](const auto& h) { return !h->owner; });
    }
    bool empty() const {
        for (const auto& handler : handlers_)
            if (handler->owner) return false;
        return true;
    }

private:
    struct Handler {
        Ref<Tracked> owner;
        const void* key;
        std::function<void(Args...)> call;
    };
    template <auto Method>
    static inline const char key = 0;

    void insert(Tracked* owner, const void* id, std::function<void(Args...)> call) {
        handlers_.push_back(std::make_shared<Handler>(Handler{owner, id, std::move(call)}));
    }
    template <class Test>
    void removeIf(Test test) {
        for (auto& handler : handlers_)
            if (test(*handler)) handler->owner = nullptr;
        if (running_ == 0) std::erase_if(handlers_, [](const auto& h) { return !h->owner; });
    }

    std::vector<std::shared_ptr<Handler>> handlers_;
    int running_ = 0;
};

}  // namespace engine
