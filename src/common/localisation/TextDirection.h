#pragma once

#include <string>
#include <string_view>

// A name in another script tears its sentence apart: between Arabic words "Go, Cat!" reads "!Go, Cat".
// Invisible marks around it (U+2068 and U+2069) keep both in order.
namespace Quorvane::Common::TextDirection {

enum class Direction { LeftToRight, RightToLeft };

Direction OfLanguage();  // the player's

// By the letters outside such marks; a text without any goes with the language. A sentence in Arabic may hold
// Latin letters, too.
Direction Of(std::string_view text);

// With the marks, if it has letters that run against the sentence.
std::string Isolated(const std::string& name, Direction sentence);

}  // namespace Quorvane::Common::TextDirection
