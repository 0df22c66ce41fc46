#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Quorvane::KVT {

// Where a value is in a save, such as company.staff[2].slot. Each place refers to the one that it was made
// from, so it is passed down and never kept.
struct SavePlace {
    const SavePlace* outer = nullptr;
    std::string_view name = {};
    std::size_t index = 0;

    SavePlace operator[](std::string_view member) const { return {this, member}; }
    SavePlace operator[](std::size_t position) const { return {this, {}, position}; }
    std::string text() const;

    // These throw an engine::JsonError.
    [[noreturn]] void fail(const std::string& message) const;
    [[noreturn]] void failUnknown(std::string_view id) const;
    void require(bool condition, const char* message) const;
    void requireRange(double value, double min, double max) const;
};

}  // namespace Quorvane::KVT
