/*
 * Damages a JSON text at random so that readers can be tested against broken input. apply makes
 * one or more changes; each picks a value by scanning the text, then cuts, flips, removes,
 * doubles, nests or replaces something. The text is never parsed, so a text that is already broken
 * can be damaged again. The choices come from one seeded generator, so the same seed and the same
 * calls give the same damage.
 */
#pragma once

#include <algorithm>
#include <random>
#include <string>
#include <string_view>
#include <utility>

// Changes JSON texts as corruption or tampering would: values of a wrong kind, out of range or from another
// place, members gone or doubled, bytes flipped, ends cut off.
class Damage {
public:
    explicit Damage(unsigned seed) : random_(seed) {}

    std::string apply(std::string text) {
        // Damages at least once and goes on with a chance of one in three, which makes 1.5 changes
        // on average.
        do damageOnce(text);
        while (pick(3) == 0);
        return text;
    }

private:
    // Half open: end is the position after the last character.
    struct Range {
        std::size_t start, end;
    };

    // A count of 0 is treated as 1, which avoids a remainder by zero and gives 0.
    std::size_t pick(std::size_t count) { return random_() % std::max<std::size_t>(count, 1); }

    void damageOnce(std::string& text) {
        static constexpr std::string_view values[] = {"null",
                                                      "true",
                                                      "-1",
                                                      "0",
                                                      "0.5",
                                                      "1e308",
                                                      "-1e-308",
                                                      "99999999999999999999",
                                                      "\"\"",
                                                      "\"NaN\"",
                                                      "\"-Infinity\"",
                                                      "2147483647",
                                                      "-2147483648",
                                                      "\"../x\"",
                                                      "[]",
                                                      "{}",
                                                      "[null]",
                                                      "[[{}]]",
                                                      "\"\\u0000\"",
                                                      "4294967296",
                                                      "\"gone\""};
        const Range place = value(text);
        // Cases 0 to 4 have one chance in twelve each, a value from elsewhere in the text has
        // three, and a value from the list has the remaining four.
        switch (pick(12)) {
            case 0:
                text.resize(pick(text.size()));
                break;
            case 1:
                text[pick(text.size())] ^= char(1 << pick(8));
                break;
            case 2:
                text.erase(place.start, place.end - place.start);
                break;
            case 3:
                text.insert(place.start, text.substr(place.start, place.end - place.start) + ",");
                break;
            case 4:
                // Deep nesting, for readers that call themselves for each level.
                text.insert(place.start, std::string(200, '['));
                break;
            case 5:
            case 6:
            case 7: {
                const Range other = value(text);
                // substr copies the other value first, so it does not matter if both places
                // overlap.
                replace(text, place, text.substr(other.start, other.end - other.start));
                break;
            }
            default:
                replace(text, place, values[pick(std::size(values))]);
        }
    }
    static void replace(std::string& text, Range place, std::string_view by) {
        text.replace(place.start, place.end - place.start, std::string(by));
    }

    // The position of a value in the text, including its children.
    Range value(const std::string& text) {
        const std::size_t colon = text.find(':', pick(text.size()));
        // Without a colon after the chosen position the value starts at the beginning, which is
        // usually the whole document.
        const std::size_t start = colon == text.npos ? 0 : colon + 1;
        std::size_t end = start;
        int depth = 0;
        for (bool isText = false; end < text.size(); ++end) {
            const char c = text[end];
            if (c == '"') isText = !isText;
            if (isText) {
                // Skips the escaped character, so that an escaped quote does not end the string.
                if (c == '\\') ++end;
                continue;
            }
            // Checked before the depth changes, so a bracket of the surrounding object ends the
            // value but its own does not. In {"a":[1,2],"b":3} the value of a runs from 5 to 10:
            // the comma at 7 lies at depth 1 and is passed over.
            if (depth == 0 && (c == ',' || c == ']' || c == '}')) break;
            depth += (c == '[' || c == '{') - (c == ']' || c == '}');
        }
        // A backslash at the very end moves the position one past the text, hence the limit.
        return {start, std::min(end, text.size())};
    }

    std::mt19937 random_;
};
