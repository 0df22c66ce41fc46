/*
 * Walks object trees to find, list, switch or remove objects. Searches by name share one walk,
 * while paths are left to findPath; FindActive chooses between the two by looking for a slash. The
 * returned pointers do not own their objects, so they must not be kept beyond the objects'
 * destruction.
 */
#include "common/util/scene/SceneHierarchyTools.h"

#include "common/extensions/EngineExtensions.h"
#include "common/extensions/TypeName.h"
#include "common/logging/Logger.h"

namespace Quorvane::Common::SceneHierarchyTools {

using engine::Object;

static const Logger hierarchyLog("Quorvane.Common.SceneHierarchyTools");

std::vector<Object*> FindChildrenExtended(Object* root, std::string_view name,
                                          bool includeRootAsPossibleResult) {
    std::vector<Object*> found, waiting;
    if (!root) {
        hierarchyLog.Warn("FindChildren failed. Given root node is null. Returning null.");
        return found;
    }
    waiting.push_back(root);
    while (!waiting.empty()) {
        // Taking from the back makes the search go deep first: with children A and B, everything
        // below B comes before A.
        Object* object = waiting.back();
        waiting.pop_back();
        if (object->name == name && (object != root || includeRootAsPossibleResult)) found.push_back(object);
        for (const auto& child : object->children()) waiting.push_back(child.get());
    }
    return found;
}

Object* FindChildExtended(Object* root, std::string_view name, bool includeRootAsPossibleResult) {
    const auto found = FindChildrenExtended(root, name, includeRootAsPossibleResult);
    // The whole subtree is searched even though only the first match is used.
    return found.empty() ? nullptr : found.front();
}

Object* FindChild(Object* root, std::string_view name) { return FindChildExtended(root, name, true); }

// The type of the root picks the overload: a pointer searches by name at any depth, a reference
// follows a path and logs a failure.
Object* FindChild(const Object& root, std::string_view pathRelativeToRoot) {
    Object* found = root.findPath(pathRelativeToRoot);
    if (!found)
        hierarchyLog.Error("Failed to find transformPoint for path '" + std::string(pathRelativeToRoot) +
                           "'");
    return found;
}

Object* FindActive(std::string_view nameOrPath) {
    std::vector<Object*> candidates;
    if (nameOrPath.find('/') == nameOrPath.npos) {
        candidates = FindChildrenExtended(&engine::sceneRoot(), nameOrPath, false);
    } else {
        // "/ui/header/" becomes "ui/header", relative to the scene root.
        if (nameOrPath.starts_with('/')) nameOrPath.remove_prefix(1);
        if (nameOrPath.ends_with('/')) nameOrPath.remove_suffix(1);
        candidates = {engine::sceneRoot().findPath(nameOrPath)};
    }
    // Inactive objects of the same name are passed over, so the first active one wins. The null
    // test covers a path that led nowhere.
    for (Object* candidate : candidates)
        if (candidate && candidate->isActive()) return candidate;
    return nullptr;
}

void ReportMissingComponent(const std::type_info& type, std::string_view path) {
    hierarchyLog.Error("Unable to find component '" + FullNameOf(type) + "' as child within '" +
                       std::string(path) + "'");
}

std::string GetHierachyPath(const Object& root, const Object& child) {
    std::string path = child.name;
    // Climbs until it meets the given root or an object without a parent, and names neither. For
    // title below header below ui, with ui as root, the result is "header/title". If the root is
    // not above the child, the path starts just below the topmost object.
    for (const Object* above = child.parent(); above && above != &root && above->parent();
         above = above->parent())
        path = above->name + "/" + path;
    return path;
}

std::vector<Object*> GetAllChildObjects(Object& parent, bool includeRoot) {
    std::vector<Object*> all = EngineExtensions::GetAllChildren(parent);
    // The list grows while it is walked, which brings in the deeper levels. It needs an index, as
    // insert() may move the elements and invalidate iterators.
    for (std::size_t i = 0; i < all.size(); ++i) {
        const auto below = EngineExtensions::GetAllChildren(*all[i]);
        all.insert(all.end(), below.begin(), below.end());
    }
    if (includeRoot) all.push_back(&parent);
    return all;
}

void SetAllChildrenActive(Object& root, bool active) {
    for (Object* child : EngineExtensions::GetAllChildren(root)) child->setActive(active);
}

void RemoveAllChildren(Object& object) { EngineExtensions::DestroyAllChildren(object); }

}  // namespace Quorvane::Common::SceneHierarchyTools

void Quorvane::Common::LegacyTools::SetActiveRecursively(engine::Object& root, bool active) {
    // The list is complete before the first flag changes, so whatever activation sets off cannot
    // alter which objects are visited.
    const auto below = SceneHierarchyTools::GetAllChildObjects(root, false);
    root.setActive(active);
    for (engine::Object* object : below) object->setActive(active);
}
