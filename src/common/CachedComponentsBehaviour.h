#pragma once

#include "engine/core/Object.h"

namespace Quorvane::Common {

// Base of most things in a scene: short ways to place and show them.
class CachedComponentsBehaviour : public engine::Component {
public:
    engine::Vec2 Position() const { return object().worldPosition(); }
    void SetPosition(engine::Vec2 position) { object().setWorldPosition(position); }

    bool IsEnabled() const { return object().isActive(); }
    void SetIsEnabled(bool isEnabled) { object().setActive(isEnabled); }

protected:
    // What the scene names, else the first of its kind in or below this object; looked up once.
    template <class T>
    T* Cached(engine::Ref<T>& component) const {
        if (!component) component = object().find<T>();
        return component.get();
    }
};

}  // namespace Quorvane::Common
