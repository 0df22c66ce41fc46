/*
 * Makes the mangled name of a type readable and writes its scopes with dots, keeping the mangled
 * name if it cannot be decoded.
 */
#include "common/extensions/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace Quorvane::Common {

std::string FullNameOf(std::type_index type) {
    // __cxa_demangle allocates with malloc, so the result must go to free, not delete.
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    std::string name = readable ? readable.get() : type.name();
    for (std::size_t at = 0; (at = name.find("::", at)) != name.npos;) name.replace(at, 2, ".");
    return name;
}

}  // namespace Quorvane::Common
