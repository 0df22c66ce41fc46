#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/core/Routine.h"

namespace engine {

class Component;
class Painter;
class World;
struct RectTransform;

// An object's placement relative to its parent.
struct Transform {
    Vec2 position;
    Vec2 scale{1, 1};
    float rotation = 0;  // degrees, counter-clockwise

    Vec2 apply(Vec2 point) const;
    Vec2 revert(Vec2 point) const;
};

// A node of the scene tree: a name, an own active flag, ordered children and components.
//
// Activating is synchronous: inside the call the creation steps run for the whole subtree, parents first,
// then the enable steps. Destroying takes effect at the end of the frame; afterwards every Ref to it reads as
// none.
class Object final : public Tracked {
public:
    explicit Object(std::string_view name = {});
    ~Object() override;
    Object(const Object&) = delete;

    std::string name;
    Transform transform;
    const struct Blueprint* blueprint = nullptr;  // the scene element it was built from, if any

    // The anchors and size of a UI object; null for objects of the world.
    RectTransform* rect() const { return rect_.get(); }
    RectTransform& makeRect();

    Object* parent() const { return parent_; }
    World* world() const { return world_; }
    const std::vector<std::unique_ptr<Object>>& children() const { return children_; }

    Object& addChild(std::string_view name);  // active, at the end
    Object& addChild(std::unique_ptr<Object> child, int index = -1);
    void setParent(Object& parent, bool keepWorldPosition = false);
    int siblingIndex() const;
    void setSiblingIndex(int index);                // clamped
    Object* findPath(std::string_view path) const;  // like "header/title"

    bool isActiveSelf() const { return activeSelf_; }
    bool isActive() const { return live_; }  // itself and all its ancestors
    void setActive(bool active);
    void destroy();
    bool isDestroyed() const { return destroyed_; }  // removed at the end of this frame

    template <class T>
    T& add();
    template <class T>
    T* get() const;  // first component of that type; cached
    template <class T>
    T* find() const;  // in this and below, inactive ones included
    template <class T>
    T* findInParents() const;  // in this and above
    template <class T>
    std::vector<T*> all() const;  // in this and below, in hierarchy order
    const std::vector<std::unique_ptr<Component>>& components() const { return components_; }

    Vec2 worldPosition() const { return toWorld({}); }
    void setWorldPosition(Vec2 position);
    Vec2 toWorld(Vec2 local) const;
    Vec2 toLocal(Vec2 world) const;
    Vec2 worldScale() const;

private:
    friend class World;
    friend class Component;

    void attach(std::unique_ptr<Component> component);
    void setWorld(World* world);
    void goLive();
    void wake();
    void enable();
    void disable();
    std::unique_ptr<Object> detach();
    using Cast = void* (*)(Component&);  // none: it is not of the wanted type
    template <class T>
    static void* castTo(Component& component) {
        return dynamic_cast<T*>(&component);
    }
    void* search(Cast cast) const;
    void* searchBelow(Cast cast) const;
    template <class T>
    void collect(std::vector<T*>& found) const;

    struct Answer {
        const void* type;
        void* component;  // none: there is no such component
    };
    template <class T>
    static inline const char typeKey = 0;

    Object* parent_ = nullptr;
    World* world_ = nullptr;
    std::vector<std::unique_ptr<Object>> children_;
    std::vector<std::unique_ptr<Component>> components_;
    mutable std::vector<Answer> answers_;  // the cache of get, until a component is added
    std::unique_ptr<RectTransform> rect_;
    bool activeSelf_ = true, live_ = false, destroyed_ = false;
};

// What gives an object its looks and behaviour. Override the steps you need; only those cost time each frame.
class Component : public Tracked {
public:
    ~Component() override;

    Object& object() const { return *object_; }
    bool isEnabled() const { return enabled_; }
    void setEnabled(bool enabled);
    bool isActiveAndEnabled() const { return live_; }

    virtual void awake() {}    // once, when its object first becomes active
    virtual void enabled() {}  // each time it becomes active and enabled
    virtual void start() {}    // once, before its first update
    virtual void update() {}
    virtual void lateUpdate() {}         // after all routines: to place what follows something else
    virtual void draw(Painter&) {}       // before its object's children
    virtual void drawAfter(Painter&) {}  // after them
    virtual void disabled() {}
    virtual void quitting() {}   // the program ends; all objects still exist
    virtual void destroyed() {}  // at the end of its last frame, if it was ever awake

    // Ends when this component's object is deactivated or destroyed.
    RoutineId startRoutine(Routine routine);
    void stopRoutine(RoutineId id);
    void stopAllRoutines();

private:
    friend class Object;
    friend class World;
    friend class Painter;
    enum Step : unsigned char { Start = 1, Update = 2, LateUpdate = 4, Draw = 8 };
    template <class T>
    static constexpr unsigned char stepsOf();

    void goLive(bool live);

    Object* object_ = nullptr;
    int order_ = 0;  // smaller ones are updated first
    unsigned char steps_ = 0;
    bool enabled_ = true, awake_ = false, live_ = false, started_ = false;
};

// --- templates

template <class T>
constexpr unsigned char Component::stepsOf() {
    unsigned char steps = 0;
    if constexpr (!std::is_same_v<decltype(&T::start), void (Component::*)()>) steps |= Start;
    if constexpr (!std::is_same_v<decltype(&T::update), void (Component::*)()>) steps |= Update;
    if constexpr (!std::is_same_v<decltype(&T::lateUpdate), void (Component::*)()>) steps |= LateUpdate;
    if constexpr (!std::is_same_v<decltype(&T::draw), void (Component::*)(Painter&)>) steps |= Draw;
    return steps;
}

template <class T>
T& Object::add() {
    auto component = std::make_unique<T>();
    T& added = *component;
    component->steps_ = Component::stepsOf<T>();
    if constexpr (requires { T::updateOrder; }) component->order_ = T::updateOrder;
    attach(std::move(component));
    return added;
}

template <class T>
T* Object::get() const {
    for (const Answer& answer : answers_)
        if (answer.type == &typeKey<T>) return static_cast<T*>(answer.component);
    void* const found = search(castTo<std::remove_const_t<T>>);
    answers_.push_back({&typeKey<T>, found});
    return static_cast<T*>(found);
}

template <class T>
T* Object::find() const {
    return static_cast<T*>(searchBelow(castTo<std::remove_const_t<T>>));
}

template <class T>
T* Object::findInParents() const {
    for (const Object* object = this; object; object = object->parent_)
        if (T* found = object->get<T>()) return found;
    return nullptr;
}

template <class T>
std::vector<T*> Object::all() const {
    std::vector<T*> found;
    collect(found);
    return found;
}

template <class T>
void Object::collect(std::vector<T*>& found) const {
    for (const auto& component : components_)
        if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
    for (const auto& child : children_) child->collect(found);
}

}  // namespace engine
