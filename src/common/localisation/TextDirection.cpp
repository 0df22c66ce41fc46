#include "common/localisation/TextDirection.h"

#include <unicode/uchar.h>
#include <unicode/utf8.h>

#include <cstdint>
#include <utility>

#include "common/localisation/Loca.h"

namespace Quorvane::Common::TextDirection {
namespace {

struct Letters {
    bool areLeftToRight = false, areRightToLeft = false;
};

Letters lettersOf(std::string_view text) {
    Letters found;
    int isolates = 0;
    bool isTag = false, isFigure = false;  // the K of 40K belongs to its figure
    for (std::int32_t at = 0; at < std::int32_t(text.size());) {
        UChar32 letter = 0;
        U8_NEXT(text.data(), at, std::int32_t(text.size()), letter);
        if (letter == '<' || letter == '>') isTag = letter == '<';
        const UCharDirection direction = letter < 0 ? U_OTHER_NEUTRAL : u_charDirection(letter);
        if (direction == U_FIRST_STRONG_ISOLATE) ++isolates;
        if (direction == U_POP_DIRECTIONAL_ISOLATE) --isolates;
        const bool isUnit = std::exchange(isFigure, u_isdigit(letter));
        if (isTag || isolates > 0 || isUnit || !u_isalpha(letter)) continue;
        found.areLeftToRight |= direction == U_LEFT_TO_RIGHT;
        found.areRightToLeft |= direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC;
    }
    return found;
}

}  // namespace

Direction OfLanguage() {
    return LanguageHelper::GetIsRightToLeftLanguage(Loca::ShownLanguage()) ? Direction::RightToLeft
                                                                           : Direction::LeftToRight;
}

Direction Of(std::string_view text) {
    const Letters letters = lettersOf(text);
    return letters.areRightToLeft   ? Direction::RightToLeft
           : letters.areLeftToRight ? Direction::LeftToRight
                                    : OfLanguage();
}

std::string Isolated(const std::string& name, Direction sentence) {
    const Letters letters = lettersOf(name);
    const bool isForeign =
        sentence == Direction::RightToLeft ? letters.areLeftToRight : letters.areRightToLeft;
    // The marks hold within one paragraph only.
    const bool isParagraph = name.find('\n') == name.npos && name.find("{n}") == name.npos;
    return isForeign && isParagraph ? "\u2068" + name + "\u2069" : name;
}

}  // namespace Quorvane::Common::TextDirection
