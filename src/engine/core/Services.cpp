#include "engine/core/Services.h"

#include <stdexcept>

#include <memory>

namespace engine {

void Services::bind(const void* key, std::string_view name, bool single, Make make) {
    // The last binding counts, so that a test can put its own in place.
    bindings_.insert_or_assign(key, Binding{std::string(name), single, std::move(make), nullptr, false});
}

void Services::bindBorrowed(const void* key, std::string_view name, void* (*find)()) {
    bind(key, name, true, [name = std::string(name), find] {
        void* const instance = find();
        if (!instance) throw std::logic_error("there is no " + name + " yet");
        return std::shared_ptr<void>(std::shared_ptr<void>(), instance);
    });
}

void* Services::existing(const void* key) const {
    const auto found = bindings_.find(key);
    return found == bindings_.end() ? nullptr : found->second.made.get();
}

Services::Resolved Services::resolve(const void* key, const char* request,
                                     const std::source_location& asker) {
    const auto place = [&] { return std::string(asker.file_name()) + ":" + std::to_string(asker.line()); };
    const auto found = bindings_.find(key);
    if (found == bindings_.end())
        throw std::logic_error(std::string("nothing is bound for ") + request + ", asked for in " + place());
    Binding& binding = found->second;
    if (!binding.single) return {binding.make(), false};
    if (binding.made) return {binding.made, true};
    if (binding.making)
        throw std::logic_error(binding.name + " needs itself while it is being constructed, in " + place());
    // A failed attempt may be repeated.
    const std::unique_ptr<bool, void (*)(bool*)> making(&(binding.making = true),
                                                        [](bool* flag) { *flag = false; });
    binding.made = binding.make();
    order_.push_back(key);
    return {binding.made, true};
}

void Services::start() {
    for (const auto& initialise : initialisers_) initialise();
}

void Services::clear() {
    for (; !order_.empty(); order_.pop_back()) bindings_[order_.back()].made.reset();
}

}  // namespace engine
