/*
 * Checks the form of an address by cutting it into views and testing their characters, without
 * copying the text. The first @ separates the local part from the domain, and the domain's last
 * dot separates its ending from the rest. A second @ fails because no test of the domain accepts
 * that character.
 */
#include "common/util/EMailValidator.h"

#include <algorithm>

namespace Quorvane::Common::EMailValidator {
namespace {

bool isDigit(char c) { return c >= '0' && c <= '9'; }
bool isLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
bool isInLabel(char c) { return isDigit(c) || isLetter(c) || c == '-'; }
bool isInLocalPart(char c) { return isInLabel(c) || c == '_' || c == '.'; }

// By default an empty text fails, which also rules out empty labels, as in "a..com".
bool consistsOf(std::string_view text, bool (*test)(char), std::size_t min = 1,
                std::size_t max = std::string_view::npos) {
    return text.size() >= min && text.size() <= max && std::ranges::all_of(text, test);
}
bool isNumberGroup(std::string_view text) { return consistsOf(text, isDigit, 1, 3); }
bool isLabel(std::string_view text) { return consistsOf(text, isInLabel); }

// The number of parts between dots, or 0 if one of them fails the test.
int countParts(std::string_view text, bool (*test)(std::string_view)) {
    // Two dots make three parts, so the count starts at 1 for the part behind the last dot.
    int parts = 1;
    for (std::size_t dot; (dot = text.find('.')) != text.npos; ++parts) {
        if (!test(text.substr(0, dot))) return 0;
        text.remove_prefix(dot + 1);
    }
    return test(text) ? parts : 0;
}

bool isDomain(std::string_view text) {
    if (text.ends_with(']')) text.remove_suffix(1);
    const std::size_t lastDot = text.rfind('.');
    if (lastDot == text.npos) return false;
    const std::string_view start = text.substr(0, lastDot), end = text.substr(lastDot + 1);
    if (!consistsOf(end, isLetter, 2, 4) && !isNumberGroup(end)) return false;
    return start.starts_with('[') ? countParts(start.substr(1), isNumberGroup) == 3
                                  : countParts(start, isLabel) > 0;
}

}  // namespace

bool IsValidEmailAddress(std::string_view text) {
    if (text.ends_with('\n')) text.remove_suffix(1);
    const std::size_t at = text.find('@');
    return at != text.npos && consistsOf(text.substr(0, at), isInLocalPart) && isDomain(text.substr(at + 1));
}

}  // namespace Quorvane::Common::EMailValidator
