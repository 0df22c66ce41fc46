/*
 * Finds the offset of a value by scanning JSON text token by token. Both functions walk through a
 * list or object with a Scanner, which passes over nested values whole. Nothing checks the syntax
 * or the index, so the text must have been parsed before.
 */
#include "engine/data/JsonPlace.h"

#include <algorithm>
#include <string>

#include "engine/data/Json.h"

namespace engine {

namespace {

struct Scanner {
    std::string_view text;
    std::size_t at;

    char next() { return text[at = text.find_first_not_of(" \t\r\n", at)]; }

    // Returns the text with its quotes. An escape is passed as a pair, so \" does not end it.
    std::string_view quoted() {
        const std::size_t start = at++;
        while (text[at] != '"') at += text[at] == '\\' ? 2 : 1;
        return text.substr(start, ++at - start);
    }

    void skipValue() {
        // Brackets inside quoted texts are not counted. A bare number or text leaves depth at 0
        // and ends the loop after one turn.
        int depth = 0;
        do {
            const char c = next();
            if (c == '"')
                quoted();
            else if (c == '{' || c == '[')
                ++depth, ++at;
            else if (c == '}' || c == ']')
                --depth, ++at;
            else if (c == ',' || c == ':')
                ++at;
            else
                at = std::min(text.find_first_of(" \t\r\n,]}", at), text.size());
        } while (depth > 0);
    }
};

}  // namespace

std::size_t placeOfItem(std::string_view text, std::size_t list, std::size_t index) {
    Scanner scanner{text, list};
    scanner.next();
    ++scanner.at;
    for (; index > 0; --index) {
        scanner.skipValue();
        scanner.next();
        ++scanner.at;
    }
    // In [10, 20] index 1 ends at offset 5.
    scanner.next();
    return scanner.at;
}

std::size_t placeOfMember(std::string_view text, std::size_t object, std::string_view name) {
    Scanner scanner{text, object};
    std::size_t found = object;
    for (char c = scanner.next(); c != '}'; c = scanner.next()) {
        ++scanner.at;  // the opening bracket or a comma
        scanner.next();
        const bool matches = fromJson<std::string>(scanner.quoted()) == name;
        scanner.next();
        ++scanner.at;
        scanner.next();
        if (matches) found = scanner.at;  // of repeated members the last one counts
        scanner.skipValue();
    }
    return found;
}

}  // namespace engine
