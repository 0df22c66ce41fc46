#include "model/persistence/check/SavePlace.h"

#include "app/helpers/KVTExtensions.h"
#include "engine/data/JsonReader.h"

namespace Quorvane::KVT {

std::string SavePlace::text() const {
    if (!outer) return {};
    const std::string before = outer->text();
    if (name.empty()) return before + "[" + std::to_string(index) + "]";
    return before + (before.empty() ? "" : ".") + std::string(name);
}

void SavePlace::fail(const std::string& message) const { throw engine::JsonError(text() + ": " + message); }

void SavePlace::failUnknown(std::string_view id) const {
    constexpr std::size_t longestShown = 40;
    fail("there is no \"" + std::string(id.size() > longestShown ? "..." : id) + "\"");
}

void SavePlace::require(bool condition, const char* message) const {
    if (!condition) fail(message);
}

void SavePlace::requireRange(double value, double min, double max) const {
    if (value >= min && value <= max) return;
    fail("a number from " + KVTExtensions::textOf(min) + " to " + KVTExtensions::textOf(max) +
         " is expected");
}

}  // namespace Quorvane::KVT
