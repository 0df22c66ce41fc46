#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The program's services. A class names what it depends on and needs no more than a forward declaration:
//
//     class Sales { Inject<General> general; void sell() { general->now(); } };
//
// It is resolved on first use, so services may depend on one another in cycles.
namespace engine {

template <class T>
inline constexpr char typeKey = 0;

class Services {
public:
    using Make = std::function<std::shared_ptr<void>()>;

    // One instance for the whole run, created on first use.
    template <class T, class Implementation = T>
    void single(std::string_view name) {
        bind(&typeKey<T>, name, true, [] { return std::shared_ptr<T>(std::make_shared<Implementation>()); });
    }
    template <class T>
    void single(std::string_view name, std::function<std::shared_ptr<T>()> make) {
        bind(&typeKey<T>, name, true, std::move(make));
    }
    // One that has another owner. It is looked for on first use, and then stays.
    template <class T, T* (*find)()>
    void borrow(std::string_view name) {
        bindBorrowed(&typeKey<T>, name, []() -> void* { return find(); });
    }
    // A new one for each request.
    template <class T>
    void perRequest(std::string_view name) {
        bind(&typeKey<T>, name, false, [] { return std::make_shared<T>(); });
    }
    template <class T>
    void instance(std::string_view name, std::shared_ptr<T> object) {
        bind(&typeKey<T>, name, true, nullptr);
        bindings_.at(&typeKey<T>).made = std::move(object);
        order_.push_back(&typeKey<T>);
    }
    // Resolves an interface to the instance of the class that implements it.
    template <class Interface, class T>
    void alias(std::string_view name) {
        bind(&typeKey<Interface>, name, true, [this] { return std::shared_ptr<Interface>(share<T>()); });
    }

    // Calls T::Initialize when start() runs, in the order of these lines.
    template <class T>
    void initialise() {
        initialisers_.push_back([this] { get<T>().Initialize(); });
    }
    void start();

    template <class T>
    T& get(std::source_location asker = std::source_location::current()) {
        if (void* made = existing(&typeKey<T>)) return *static_cast<T*>(made);
        return *static_cast<T*>(resolve(&typeKey<T>, __PRETTY_FUNCTION__, asker).object.get());
    }
    template <class T>
    std::shared_ptr<T> share(std::source_location asker = std::source_location::current()) {
        return std::static_pointer_cast<T>(resolve(&typeKey<T>, __PRETTY_FUNCTION__, asker).object);
    }
    template <class T>
    bool has() const {
        return bindings_.contains(&typeKey<T>);
    }
    void clear();  // destroys the instances, newest first
    ~Services() { clear(); }

private:
    struct Binding {
        std::string name;
        bool single;
        Make make;
        std::shared_ptr<void> made;
        bool making = false;
    };
    struct Resolved {
        std::shared_ptr<void> object;
        bool single;
    };
    template <class>
    friend class Inject;

    void bind(const void* key, std::string_view name, bool single, Make make);
    void bindBorrowed(const void* key, std::string_view name, void* (*find)());
    void* existing(const void* key) const;  // the quick way to a single instance, once it is made
    Resolved resolve(const void* key, const char* request, const std::source_location& asker);

    std::unordered_map<const void*, Binding> bindings_;
    std::vector<const void*> order_;  // in which single instances were made
    std::vector<std::function<void()>> initialisers_;
};

Services& services();  // those of the running engine

// For free functions; a class names what it needs in an Inject field.
template <class T>
T& service(std::source_location asker = std::source_location::current()) {
    return services().get<T>(asker);
}

template <class T>
class Inject {
public:
    Inject(std::source_location asker = std::source_location::current()) : asker_(asker) {}

    T* operator->() const { return &get(); }
    T& operator*() const { return get(); }
    T& get() const {
        if (!object_) {
            auto resolved = services().resolve(&typeKey<T>, __PRETTY_FUNCTION__, asker_);
            object_ = static_cast<T*>(resolved.object.get());
            // The container owns shared instances; owning them here too would leak every cycle.
            if (!resolved.single) own_ = std::move(resolved.object);
        }
        return *object_;
    }

private:
    std::source_location asker_;
    mutable T* object_ = nullptr;
    mutable std::shared_ptr<void> own_;
};

}  // namespace engine
