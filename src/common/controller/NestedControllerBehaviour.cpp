/*
 * Answers lookups by object name from a list of injected objects. A part that is not in the list
 * yet is left to a routine, which looks again in each frame and fills the caller's reference once
 * the name turns up, so loading may be requested before injection.
 */
#include "common/controller/NestedControllerBehaviour.h"

#include "common/extensions/CommonExtensions.h"
#include "common/extensions/TypeName.h"

namespace Quorvane::Common {

void NestedControllerBehaviour::Inject(engine::Object& object) {
    CommonExtensions::AddIfNotContains(InjectedObjects, object);
}

engine::Object* NestedControllerBehaviour::GetInjectedObject(std::string_view name,
                                                             bool suppressError) const {
    // Entries whose object is gone are skipped, and among equal names the one injected first wins.
    for (const auto& object : InjectedObjects)
        if (object && object->name == name) return object.get();
    if (!suppressError) log_.Error("Failed to find injected gameobject of name '" + std::string(name) + "'.");
    return nullptr;
}

void NestedControllerBehaviour::ReportMissingComponent(const std::type_info& type, std::string_view name) {
    log_.Error("Failed to find component of type '" + FullNameOf(type) + "' on gameobject of name '" +
               std::string(name) + "'.");
}

bool NestedControllerBehaviour::HasReference(const void* reference) {
    if (!reference) log_.Error("refObject == null");
    return reference;
}

// A null reference is logged and starts no routine.
void NestedControllerBehaviour::LoadNestedObject(const std::string& name,
                                                 IWrappedRef<engine::Object>* reference) {
    if (HasReference(reference)) startRoutine(FindObject(name, reference));
}

engine::Routine NestedControllerBehaviour::FindObject(std::string name,
                                                      IWrappedRef<engine::Object>* reference) {
    engine::Object* found = GetInjectedObject(name);
    // There is no time limit: the routine waits for as long as the name is missing.
    for (; !found; found = GetInjectedObject(name)) co_await engine::nextFrame();
    reference->SetReference(found);
}

}  // namespace Quorvane::Common
