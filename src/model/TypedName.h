#pragma once

#include <string>

// Names that players type end up in messages and labels. There braces mark page breaks, placeholders and
// commands, and ">" closes a tag, so in a name each of the three becomes a harmless look-alike.
namespace Quorvane::KVT::TypedName {

inline std::string literal(const std::string& name) {
    std::string result;
    for (const char character : name) {
        if (character == '>')
            result += "›";
        else
            result += character == '{' ? '(' : character == '}' ? ')' : character;
    }
    return result;
}

}  // namespace Quorvane::KVT::TypedName
