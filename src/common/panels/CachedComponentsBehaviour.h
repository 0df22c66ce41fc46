#pragma once

#include "engine/core/Object.h"

namespace Quorvane::Common {

// Base of most scene components: shortcuts for position, rotation and visibility.
class CachedComponentsBehaviour : public engine::Component {
public:
    engine::Object& gameObject() const { return object(); }
    engine::Transform& transform() const { return object().transform; }
    engine::RectTransform* rectTransform() const { return object().rect(); }  // null outside the interface

    engine::Vec2 Position2D() const { return Position(); }
    engine::Vec2 Position() const { return object().worldPosition(); }
    void SetPosition(engine::Vec2 position) { object().setWorldPosition(position); }

    float Rotation() const;  // degrees, counter-clockwise
    void SetRotation(float degrees) { object().transform.rotation += degrees - Rotation(); }
    engine::Vec2 Right() const;  // the object's own directions in the world, of length 1
    engine::Vec2 Up() const { return {-Right().y, Right().x}; }
    engine::Vec2 Left() const { return -Right(); }
    void SetRight(engine::Vec2 direction);
    void SetUp(engine::Vec2 direction) { SetRight({direction.y, -direction.x}); }
    void SetLeft(engine::Vec2 direction) { SetRight(-direction); }
    void ResetTransformLocalToIdentity() { object().transform = {}; }

    bool IsEnabled() const { return object().isActive(); }
    virtual void SetIsEnabled(bool isEnabled) { object().setActive(isEnabled); }

protected:
    // The component that the scene file linked, else the first of its type in or below this object.
    template <class T>
    T* Cached(engine::Ref<T>& component) const {
        if (!component) component = object().find<T>();
        return component.get();
    }
};

}  // namespace Quorvane::Common
