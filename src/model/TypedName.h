#pragma once

#include <string>

// Names that players type end up in messages and labels. There braces mark page breaks, placeholders and
// commands, and ">" closes a tag, so no name may hold one of the three.
namespace Quorvane::KVT::TypedName {

inline bool allows(char32_t character) { return character != '{' && character != '}' && character != '>'; }

// For a name that did not come through a text field: each of them becomes a harmless look-alike.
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
