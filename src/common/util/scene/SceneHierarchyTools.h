#pragma once

#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Engine.h"

// Finds objects in the scenes by name, path or component. All of these walk whole subtrees: no work for each
// frame.
namespace Quorvane::Common::SceneHierarchyTools {

// All of that name in the order of the search: parents before their children, the last child first.
std::vector<engine::Object*> FindChildrenExtended(engine::Object* root, std::string_view name,
                                                  bool includeRootAsPossibleResult);
engine::Object* FindChildExtended(engine::Object* root, std::string_view name,
                                  bool includeRootAsPossibleResult);
engine::Object* FindChild(engine::Object* root, std::string_view name);  // perhaps the root itself
engine::Object* FindChildByPath(const engine::Object& root, std::string_view pathRelativeToRoot);

void ReportMissingComponent(const std::type_info& type, std::string_view path);
// In or below the active object at a path from the root of all scenes.
template <class T>
T* GetComponentInChildren(std::string_view scenePathBase) {
    const engine::Object* base = engine::sceneRoot().findPath(scenePathBase);
    T* component = base && base->isActive() ? base->find<T>() : nullptr;
    if (!component) ReportMissingComponent(typeid(T), scenePathBase);
    return component;
}
template <class T>
T* FindParent(const engine::Object& object) {  // above the object, not on it
    return object.parent() ? object.parent()->findInParents<T>() : nullptr;
}

std::string GetHierachyPath(const engine::Object& root, const engine::Object& child);  // without the root
// Level by level; the root comes last.
std::vector<engine::Object*> GetAllChildObjects(engine::Object& parent, bool includeRoot);
void SetAllChildrenActive(engine::Object& root, bool active);
void SetActiveRecursively(engine::Object& root, bool active);
void RemoveAllChildren(engine::Object& object);

}  // namespace Quorvane::Common::SceneHierarchyTools
