#include "engine/core/World.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace engine {

World::World() : root_(std::make_unique<Object>("root")) {
    root_->world_ = this;
    root_->live_ = true;
}

World::~World() {
    for (const auto& child : root_->children()) child->destroy();
    removeDestroyed();
}

void World::StepList::leave(Component& component) {
    std::ranges::replace(members_, &component, nullptr);
    std::erase(joined_, &component);
}

void World::StepList::admit() {
    std::erase(members_, nullptr);
    for (Component* component : joined_) {
        const auto order = [](const Component* c) { return c->order_; };
        members_.insert(std::ranges::upper_bound(members_, component->order_, {}, order), component);
    }
    joined_.clear();
}

template <class Call>
void World::StepList::walk(Call call) {
    admit();
    for (std::size_t i = 0; i < members_.size(); ++i) {
        if (!members_[i]) continue;
        Component& component = *members_[i];
        guarded(component.object().name, [&] { call(component); });
    }
}

void World::join(Component& component) {
    if (component.steps_ & Component::Start && !component.started_) unstarted_.push_back(&component);
    if (component.steps_ & Component::Update) updates_.join(component);
    if (component.steps_ & Component::LateUpdate) lateUpdates_.join(component);
    if (component.steps_ & (Component::Update | Component::LateUpdate)) newcomers_.push_back(&component);
}

void World::leave(Component& component) {
    if (component.steps_ & Component::Update) updates_.leave(component);
    if (component.steps_ & Component::LateUpdate) lateUpdates_.leave(component);
}

void World::start() {
    for (std::size_t i = 0; i < unstarted_.size(); ++i) {
        Component* component = unstarted_[i].get();
        if (!component || component->started_ || !component->live_) continue;
        component->started_ = true;
        guarded(component->object().name, [&] { component->start(); });
    }
    unstarted_.clear();
}

void World::update() {
    newcomers_.clear();
    updates_.walk([](Component& component) { component.update(); });
}
void World::lateUpdate() {
    lateUpdates_.walk([](Component& component) { component.lateUpdate(); });
}

void World::updateNewcomers() {
    auto newcomers = std::exchange(newcomers_, {});
    std::erase(newcomers, nullptr);
    std::ranges::stable_sort(newcomers, {}, [](const auto& component) { return component->order_; });
    const auto call = [&](void (Component::*step)()) {
        for (const auto& component : newcomers)
            if (component && component->live_)
                guarded(component->object().name, [&] { ((*component).*step)(); });
    };
    call(&Component::update);
    call(&Component::lateUpdate);
}

void World::removeDestroyed() {
    for (std::size_t i = 0; i < doomed_.size(); ++i) {
        Object* object = doomed_[i].get();
        if (!object) continue;
        if (object->live_) object->disable();
        for (Component* component : object->all<Component>())
            if (component->awake_) guarded(object->name, [&] { component->destroyed(); });
        object->detach();
    }
    doomed_.clear();
}

void World::quit() {
    for (Component* component : root_->all<Component>())
        if (component->awake_) guarded(component->object().name, [&] { component->quitting(); });
}

}  // namespace engine
