#include "engine/core/Object.h"

#include <algorithm>
#include <numbers>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/RectTransform.h"
#include "engine/core/World.h"

namespace engine {
namespace {

Vec2 rotate(Vec2 v, float degrees) {
    if (degrees == 0) return v;
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    return {v.x * std::cos(angle) - v.y * std::sin(angle), v.x * std::sin(angle) + v.y * std::cos(angle)};
}

}  // namespace

Vec2 Transform::apply(Vec2 point) const { return rotate(point * scale, rotation) + position; }
Vec2 Transform::revert(Vec2 point) const { return rotate(point - position, -rotation) / scale; }

Object::Object(std::string_view name) : name(name) {}

RectTransform& Object::makeRect() {
    if (!rect_) rect_ = std::make_unique<RectTransform>();
    return *rect_;
}

Object::~Object() {
    // Children first and last to first, so that no object outlives its parent.
    while (!children_.empty()) children_.pop_back();
    for (; !components_.empty(); components_.pop_back()) answers_.clear();
}

Object& Object::addChild(std::string_view childName) { return addChild(std::make_unique<Object>(childName)); }

Object& Object::addChild(std::unique_ptr<Object> child, int index) {
    Object& added = *child;
    const auto place =
        index < 0 || std::size_t(index) >= children_.size() ? children_.end() : children_.begin() + index;
    children_.insert(place, std::move(child));
    added.parent_ = this;
    added.setWorld(world_);
    if (live_ && added.activeSelf_) added.goLive();
    return added;
}

std::unique_ptr<Object> Object::detach() {
    const auto place = parent_->children_.begin() + siblingIndex();
    std::unique_ptr<Object> self = std::move(*place);
    parent_->children_.erase(place);
    parent_ = nullptr;
    return self;
}

void Object::setParent(Object& parent, bool keepWorldPosition) {
    if (&parent == parent_) return;
    const Vec2 position = worldPosition();
    std::unique_ptr<Object> self = detach();
    if (live_ && !parent.live_) disable();
    const bool wasLive = live_;
    parent_ = &parent;
    parent.children_.push_back(std::move(self));
    if (world_ != parent.world_) setWorld(parent.world_);
    if (keepWorldPosition) setWorldPosition(position);
    if (!wasLive && parent.live_ && activeSelf_) goLive();
}

int Object::siblingIndex() const {
    if (!parent_) return 0;
    const auto& siblings = parent_->children_;
    return int(std::ranges::find(siblings, this, &std::unique_ptr<Object>::get) - siblings.begin());
}

void Object::setSiblingIndex(int index) {
    if (!parent_) return;
    auto& siblings = parent_->children_;
    const auto from = siblings.begin() + siblingIndex();
    const auto to = siblings.begin() + std::clamp(index, 0, int(siblings.size()) - 1);
    if (from < to) std::rotate(from, from + 1, to + 1);
    if (to < from) std::rotate(to, from, from + 1);
}

Object* Object::findPath(std::string_view path) const {
    const std::size_t slash = path.find('/');
    for (const auto& child : children_) {
        if (child->name != path.substr(0, slash)) continue;
        Object* found = slash == path.npos ? child.get() : child->findPath(path.substr(slash + 1));
        if (found) return found;
    }
    return nullptr;
}

void* Object::search(Cast cast) const {
    for (const auto& component : components_)
        if (void* const found = cast(*component)) return found;
    return nullptr;
}

void* Object::searchBelow(Cast cast) const {
    if (void* const found = search(cast)) return found;
    for (const auto& child : children_)
        if (void* const found = child->searchBelow(cast)) return found;
    return nullptr;
}

void Object::setActive(bool active) {
    if (activeSelf_ == active) return;
    activeSelf_ = active;
    if (!parent_ || !parent_->live_) return;
    active ? goLive() : disable();
}

void Object::destroy() {
    if (destroyed_) return;
    destroyed_ = true;
    if (world_) world_->doomed_.push_back(this);
}

void Object::attach(std::unique_ptr<Component> component) {
    Component& added = *component;
    added.object_ = this;
    components_.push_back(std::move(component));
    answers_.clear();
    if (rect_) rect_->parts.reset();
    if (!live_) return;
    added.awake_ = true;
    guarded(name, [&] { added.awake(); });
    if (live_ && added.enabled_) added.goLive(true);
}

void Object::setWorld(World* world) {
    world_ = world;
    if (world && destroyed_) world->doomed_.push_back(this);
    for (const auto& child : children_) child->setWorld(world);
}

void Object::goLive() {
    wake();
    enable();
}

// Both walks go by index and look again after every callback, which may add, move or switch off what is
// walked.
void Object::wake() {
    live_ = true;
    for (std::size_t i = 0; i < components_.size() && live_; ++i) {
        Component& component = *components_[i];
        if (component.awake_) continue;
        component.awake_ = true;
        guarded(name, [&] { component.awake(); });
    }
    for (std::size_t i = 0; i < children_.size() && live_; ++i)
        if (children_[i]->activeSelf_) children_[i]->wake();
}

void Object::enable() {
    for (std::size_t i = 0; i < components_.size() && live_; ++i)
        if (components_[i]->enabled_) components_[i]->goLive(true);
    for (std::size_t i = 0; i < children_.size() && live_; ++i)
        if (children_[i]->live_) children_[i]->enable();
}

void Object::disable() {
    live_ = false;
    for (std::size_t i = 0; i < components_.size() && !live_; ++i) components_[i]->goLive(false);
    for (std::size_t i = 0; i < children_.size() && !live_; ++i)
        if (children_[i]->live_) children_[i]->disable();
}

Vec2 Object::toWorld(Vec2 local) const {
    for (const Object* object = this; object; object = object->parent_)
        local = object->transform.apply(local);
    return local;
}
Vec2 Object::toLocal(Vec2 world) const { return transform.revert(parent_ ? parent_->toLocal(world) : world); }
void Object::setWorldPosition(Vec2 position) {
    transform.position = parent_ ? parent_->toLocal(position) : position;
}
Vec2 Object::worldScale() const {
    return parent_ ? transform.scale * parent_->worldScale() : transform.scale;
}

Component::~Component() {
    if (live_ && object_->world_) object_->world_->leave(*this);
}

void Component::setEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    if (object_ && object_->live_ && awake_) goLive(enabled);
}

void Component::goLive(bool live) {
    if (!live && !object_->live_) stopAllRoutines();  // also those of a component that was off before
    if (live_ == live) return;
    live_ = live;
    World& world = *object_->world_;
    live ? world.join(*this) : world.leave(*this);
    guarded(object_->name, [&] { live ? enabled() : disabled(); });
}

RoutineId Component::startRoutine(Routine routine) {
    if (!object_->live_) {
        reportFault(object_->name + ": a routine was started on an inactive object");
        return {};
    }
    return routines().start(std::move(routine), this);
}
void Component::stopRoutine(RoutineId id) { routines().stop(id); }
void Component::stopAllRoutines() { routines().stop(this); }

}  // namespace engine
