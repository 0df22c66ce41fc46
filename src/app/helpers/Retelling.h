#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "common/localisation/LocaData.h"
#include "engine/services/Locale.h"

namespace Quorvane::KVT {

// Tells finished texts, such as letters that wait to be read, again after a change of the language. It finds
// out which texts they were made of, and fills the same values into those of the current language. What it
// cannot explain as a whole stays as it is.
class Retelling {
public:
    // With the texts and numbers of the former language, and names that players gave, which are kept.
    Retelling(const Common::LocaData& before, engine::Locale numbers, std::set<std::string> names);

    std::string operator()(const std::string& text) const;

private:
    using Values = std::vector<std::string>;
    // The words around the gaps of a text, and the same text in the current language.
    struct Pattern {
        std::vector<std::string> words;
        std::vector<std::size_t> gaps;
        std::string text;
    };
    void Add(std::string_view before, const std::string& now);
    static std::optional<Values> FindValues(const Pattern& pattern, std::string_view text,
                                            std::size_t& length);
    std::optional<std::string> RetellParts(std::string_view text) const;
    std::string RetellValue(const std::string& value) const;
    std::optional<std::string> RetellFigure(std::string_view text) const;
    std::optional<std::string> RetellNumber(std::string_view text) const;
    std::optional<std::string> Fill(const Pattern& pattern, Values values) const;

    engine::Locale numbers_;
    std::set<std::string> names_;
    std::map<std::string, std::string, std::less<>> whole_;
    std::multimap<std::size_t, Pattern, std::greater<>> patterns_;  // those with most words first
};

}  // namespace Quorvane::KVT
