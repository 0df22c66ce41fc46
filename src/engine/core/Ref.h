#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

// Base of everything that others may refer to beyond a single call: objects, components, services.
class Tracked {
public:
    Tracked();
    Tracked(const Tracked&) : Tracked() {}
    Tracked& operator=(const Tracked&) { return *this; }
    virtual ~Tracked();

private:
    template <class>
    friend class Ref;
    static inline std::vector<std::uint32_t> generations;

    std::uint32_t slot_;
};

// A checked handle: once its target is destroyed it reads as none. T may be incomplete where a Ref is only
// stored.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target_(target) {
        if (!target_) return;
        slot_ = target_->slot_;
        generation_ = Tracked::generations[slot_];
    }
    Ref(T& target) : Ref(&target) {}
    template <class Derived>
    Ref(const Ref<Derived>& other) : Ref(static_cast<T*>(other.get())) {}

    // For a target whose type is known by other means while T is incomplete.
    static Ref trusted(Tracked* target) {
        Ref ref;
        ref.target_ = target;
        ref.slot_ = target->slot_;
        ref.generation_ = Tracked::generations[target->slot_];
        return ref;
    }

    T* get() const { return alive() ? static_cast<T*>(target_) : nullptr; }
    bool alive() const { return target_ && Tracked::generations[slot_] == generation_; }
    explicit operator bool() const { return alive(); }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    friend bool operator==(const Ref& a, const Ref& b) { return a.get() == b.get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.get() == b; }

private:
    Tracked* target_ = nullptr;
    std::uint32_t slot_ = 0, generation_ = 0;
};

}  // namespace engine
