#pragma once

#include <cstddef>
#include <string_view>

// The offset of a value in a well-formed JSON text, given the offset of the list or object that holds it.
namespace engine {

std::size_t placeOfItem(std::string_view text, std::size_t list, std::size_t index);
std::size_t placeOfMember(std::string_view text, std::size_t object, std::string_view name);

}  // namespace engine
