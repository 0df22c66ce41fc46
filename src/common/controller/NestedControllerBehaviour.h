#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"

namespace Quorvane::Common {

// Receives objects that belong to it but are elsewhere in the scene tree.
class INestedController {
public:
    virtual ~INestedController() = default;
    virtual void Inject(engine::Object& object) = 0;
};

// A part that is known by the name of its object and found later.
template <class T>
class IWrappedRef {
public:
    virtual ~IWrappedRef() = default;
    virtual const std::string& NestedObjectName() const = 0;
    virtual T* Reference() const = 0;
    virtual void SetReference(T* reference) = 0;
};

// Holds the objects that were handed to it and looks parts up among them. A part that is not there yet is
// looked up again in every frame, so the reference must live as long as this component.
class NestedControllerBehaviour : public engine::Component, public INestedController {
public:
    std::vector<engine::Ref<engine::Object>> InjectedObjects;

    void Inject(engine::Object& object) override;
    engine::Object* GetInjectedObject(std::string_view name, bool suppressError = false) const;
    template <class T>
    T* GetInjectedComponent(std::string_view name, bool suppressError = false) const {
        const engine::Object* object = GetInjectedObject(name, suppressError);
        if (!object && !suppressError) ReportMissingComponent(typeid(T), name);
        return object ? object->get<T>() : nullptr;
    }

    template <class T>
    void LoadNested(IWrappedRef<T>* reference) {
        LoadNested(reference ? reference->NestedObjectName() : std::string(), reference);
    }
    template <class T>
    void LoadNested(const std::string& name, IWrappedRef<T>* reference) {
        if (HasReference(reference)) startRoutine(FindComponent(name, reference));
    }
    void LoadNestedObject(const std::string& name, IWrappedRef<engine::Object>* reference);

private:
    template <class T>
    engine::Routine FindComponent(std::string name, IWrappedRef<T>* reference) {
        T* found = GetInjectedComponent<T>(name, true);
        for (; !found; found = GetInjectedComponent<T>(name, true)) co_await engine::nextFrame();
        reference->SetReference(found);
    }
    engine::Routine FindObject(std::string name, IWrappedRef<engine::Object>* reference);
    static bool HasReference(const void* reference);
    static void ReportMissingComponent(const std::type_info& type, std::string_view name);
    static inline const Logger log_{"Quorvane.Common.NestedControllerBehaviour"};
};

// A reference to a component, with shortcuts to its object.
template <class T>
class BehaviourRef final : public IWrappedRef<T> {
public:
    explicit BehaviourRef(std::string nestedObjectName) : nestedObjectName_(std::move(nestedObjectName)) {}

    const std::string& NestedObjectName() const override { return nestedObjectName_; }
    T* Reference() const override { return reference_.get(); }
    void SetReference(T* reference) override { reference_ = reference; }

    engine::Object& object() const { return reference_->object(); }
    engine::Transform& transform() const { return object().transform; }
    void SetActive(bool isActive) const { object().setActive(isActive); }
    void LoadRef(NestedControllerBehaviour& controller) { controller.LoadNested(this); }

private:
    const std::string nestedObjectName_;
    engine::Ref<T> reference_;
};

// A reference to anything that can be destroyed, such as an object itself.
template <class T>
class WrappedRef final : public IWrappedRef<T> {
public:
    explicit WrappedRef(std::string nestedObjectName = {}) : nestedObjectName_(std::move(nestedObjectName)) {}

    const std::string& NestedObjectName() const override { return nestedObjectName_; }
    T* Reference() const override { return reference_.get(); }
    void SetReference(T* reference) override { reference_ = reference; }

private:
    const std::string nestedObjectName_;
    engine::Ref<T> reference_;
};

}  // namespace Quorvane::Common
