#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Reflect.h"

namespace Quorvane::Common {

struct LocaElement {
    std::string localizedText;
    std::string comment;  // for the translators
    REFLECT(LocaElement, localizedText, comment);
};

// The translations of one language, as its file holds them. Their keys are the English texts.
struct LocaData {
    using Elements = std::map<std::string, LocaElement, std::less<>>;

    int locaVersion = 1;
    Elements locaData;
    REFLECT(LocaData, locaVersion, locaData);

    std::size_t ElementCount() const { return locaData.size(); }
    bool ContainsKey(std::string_view key) const { return locaData.contains(key); }
    const std::string* TryGetValue(std::string_view key) const;
    void SetOrReplace(std::string_view key, LocaElement element);
    void Add(const std::map<std::string, std::string>& texts, bool replaceExisting);
    void Add(const LocaData& other, bool replaceExisting);

    // Keys and texts alone, for translators and their tools.
    std::string ToSimpleCSV() const;   // a line for each, as key;text
    std::string ToSimpleJson() const;  // {"Translations": {key: text}}
};

}  // namespace Quorvane::Common
