#include "app/helpers/Retelling.h"

#include <algorithm>
#include <cctype>
#include <charconv>

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/Loca.h"

namespace Quorvane::KVT {
namespace {

constexpr std::string_view pageEnd = "{n}";
constexpr std::size_t fewestWords = 4;  // in bytes; what is shorter could explain anything

bool isGap(std::string_view text, std::size_t at) {
    return at + 2 < text.size() && text[at] == '{' &&
           std::isdigit(static_cast<unsigned char>(text[at + 1])) && text[at + 2] == '}';
}

std::string gap(std::size_t number) { return "{" + std::to_string(number) + "}"; }

std::string without(std::string text, std::string_view part) {
    for (std::size_t at = 0; (at = text.find(part, at)) != text.npos;) text.erase(at, part.size());
    return text;
}

// The invisible marks that keep the order of names and figures in the other direction.
std::string unmarked(std::string text) {
    for (const char* mark : {"\u200e", "\u2068", "\u2069"}) text = without(std::move(text), mark);
    return text;
}

}  // namespace

Retelling::Retelling(const Common::LocaData& before, engine::Locale numbers, std::set<std::string> names)
    : numbers_(std::move(numbers)), names_(std::move(names)) {
    for (const auto& [key, element] : before.locaData) {
        const std::string former = unmarked(element.localizedText), now = Common::Loca::Get(key);
        Add(former, now);
        const auto pagesBefore = KVTExtensions::split(former, pageEnd),
                   pagesNow = KVTExtensions::split(now, pageEnd);
        if (pagesBefore.size() > 1 && pagesBefore.size() == pagesNow.size())
            for (std::size_t i = 0; i < pagesNow.size(); ++i) Add(pagesBefore[i], pagesNow[i]);
    }
}

void Retelling::Add(std::string_view before, const std::string& now) {
    whole_.emplace(before, now);
    Pattern pattern{{""}, {}, now};
    std::size_t length = 0;
    for (std::size_t at = 0; at < before.size(); ++at) {
        if (isGap(before, at)) {
            pattern.gaps.push_back(std::size_t(before[at + 1] - '0'));
            pattern.words.emplace_back();
            at += 2;
        } else {
            pattern.words.back() += before[at];
            ++length;
        }
    }
    if (length > 0) patterns_.emplace(length, std::move(pattern));
}

std::string Retelling::operator()(const std::string& text) const {
    const std::string plain = unmarked(text);
    if (names_.contains(plain)) return text;
    if (const auto known = whole_.find(plain); known != whole_.end()) return known->second;
    return RetellParts(plain).value_or(text);
}

// A text may have been put together from several, with blanks between them.
std::optional<std::string> Retelling::RetellParts(std::string_view text) const {
    if (text.empty()) return "";
    for (const auto& [wordCount, pattern] : patterns_) {
        if (wordCount < fewestWords) break;
        std::size_t length = 0;
        const auto values = FindValues(pattern, text, length);
        const auto part = values ? Fill(pattern, *values) : std::nullopt;
        const auto rest = part ? RetellParts(text.substr(length)) : std::nullopt;
        if (rest) return *part + *rest;
    }
    const bool isPageEnd = text.starts_with(pageEnd);
    if (!isPageEnd && !std::isspace(static_cast<unsigned char>(text.front()))) return std::nullopt;
    const std::size_t blank = isPageEnd ? pageEnd.size() : 1;
    const auto rest = RetellParts(text.substr(blank));
    return rest ? std::optional(std::string(text.substr(0, blank)) + *rest) : std::nullopt;
}

// If the text begins with this pattern; up to what length. A value never runs on in the next line.
std::optional<Retelling::Values> Retelling::FindValues(const Pattern& pattern, std::string_view text,
                                                       std::size_t& length) {
    if (!text.starts_with(pattern.words.front())) return std::nullopt;
    Values values;
    length = pattern.words.front().size();
    for (std::size_t i = 0; i < pattern.gaps.size(); ++i) {
        const std::string_view rest = text.substr(length), words = pattern.words[i + 1];
        const std::size_t lineEnd = std::min({rest.find('\n'), rest.find(pageEnd), rest.size()});
        const std::size_t end = words.empty() ? lineEnd : rest.find(words);
        if (end == 0 || end > lineEnd) return std::nullopt;
        values.resize(std::max(values.size(), pattern.gaps[i] + 1));
        std::string& value = values[pattern.gaps[i]];
        if (!value.empty() && value != rest.substr(0, end)) return std::nullopt;
        value = rest.substr(0, end);
        length += end + words.size();
    }
    return values;
}

std::optional<std::string> Retelling::Fill(const Pattern& pattern, Values values) const {
    for (std::size_t i = 0; i < values.size(); ++i)
        values[i] = values[i].empty() ? gap(i) : RetellValue(values[i]);
    const std::string text = KVTExtensions::fillPlaceholders(pattern.text, values);
    for (std::size_t at = 0; at < text.size(); ++at)
        if (isGap(text, at)) return std::nullopt;  // of a value that stands on another page
    return text;
}

std::string Retelling::RetellValue(const std::string& value) const {
    if (names_.contains(value)) return value;
    for (const char* stop : {"", "."}) {  // a sentence needs none of its own after "90 Tsd."
        const std::string text = value + stop;
        if (const auto known = whole_.find(text); known != whole_.end()) return known->second;
        if (const auto figure = RetellFigure(text)) return *figure;
    }
    return value;
}

// A number, with a unit if it has one.
std::optional<std::string> Retelling::RetellFigure(std::string_view text) const {
    if (const auto number = RetellNumber(text)) return number;
    for (const auto& [length, pattern] : patterns_) {
        if (pattern.gaps.size() != 1 || text.size() <= length) continue;
        const std::string_view before = pattern.words.front(), after = pattern.words.back();
        if (!text.starts_with(before) || !text.ends_with(after)) continue;
        if (const auto number = RetellNumber(text.substr(before.size(), text.size() - length)))
            return KVTExtensions::format(pattern.text, *number);
    }
    return std::nullopt;
}

std::optional<std::string> Retelling::RetellNumber(std::string_view text) const {
    const std::string& point = numbers_.decimalSeparator();
    const std::string million = numbers_.grouped(1e6, 0), group = million.substr(1, million.find('0') - 1);
    std::string plain = without(std::string(text), group);
    const bool isGrouped = plain != text;
    int decimals = 0;
    if (const std::size_t at = plain.find(point); at != plain.npos) {
        decimals = int(plain.size() - at - point.size());
        plain.replace(at, point.size(), ".");
    }
    double value = 0;
    const char* const end = plain.data() + plain.size();
    if (std::from_chars(plain.data(), end, value, std::chars_format::fixed).ptr != end || plain.empty())
        return std::nullopt;
    if (!isGrouped) return KVTExtensions::format("{0}", value);
    if (numbers_.grouped(value, decimals) != text) return std::nullopt;  // a version, perhaps
    return Common::Loca::CurrentLocale().grouped(value, decimals);
}

}  // namespace Quorvane::KVT
