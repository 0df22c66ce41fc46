#pragma once

#include <map>
#include <string>

#include "engine/core/Object.h"

namespace engine {

// What the ids of one scene file refer to: the element's main component, or its object if it has none.
class SceneIds {
public:
    struct Target {
        Object* object;
        Component* component;
    };
    std::map<std::string, Target, std::less<>> targets;

    // The scene compiler made sure that the types agree.
    template <class T>
    void bind(std::string_view id, Ref<T>& field) const {
        const Target& target = targets.find(id)->second;
        field = Ref<T>::trusted(target.component ? static_cast<Tracked*>(target.component) : target.object);
    }
};

// Base of the headers that the scene compiler writes: one reference for each id of a scene file. The
// component at the root of the file inherits its view and finds the references filled when it awakes.
class SceneView {
public:
    virtual ~SceneView() = default;
    virtual void bind(const SceneIds& ids) = 0;
};

}  // namespace engine
