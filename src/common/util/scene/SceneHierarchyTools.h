#pragma once

#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Engine.h"

// Finds objects in the scenes by name, path or component. All of these walk whole subtrees: keep them out of
// per-frame code.
namespace Quorvane::Common::SceneHierarchyTools {

// All of that name in the order of the search: parents before their children, the last child first.
std::vector<engine::Object*> FindChildrenExtended(engine::Object* root, std::string_view name,
                                                  bool includeRootAsPossibleResult);
engine::Object* FindChildExtended(engine::Object* root, std::string_view name,
                                  bool includeRootAsPossibleResult);
engine::Object* FindChild(engine::Object* root, std::string_view name);  // perhaps the root itself
engine::Object* FindChild(const engine::Object& root, std::string_view pathRelativeToRoot);

// An active object by its path from the root ("/ui/header"), or by its bare name anywhere.
engine::Object* FindActive(std::string_view nameOrPath);

void ReportMissingComponent(const std::type_info& type, std::string_view path);
// In or below the object that FindActive gives.
template <class T>
T* GetComponentInChildren(std::string_view scenePathBase) {
    const engine::Object* base = FindActive(scenePathBase);
    T* component = base ? base->find<T>() : nullptr;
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
void RemoveAllChildren(engine::Object& object);

}  // namespace Quorvane::Common::SceneHierarchyTools

namespace Quorvane::Common::LegacyTools {

void SetActiveRecursively(engine::Object& root, bool active);  // the flag of every descendant, too

}  // namespace Quorvane::Common::LegacyTools
