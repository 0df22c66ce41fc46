#include "common/localisation/LocaData.h"

#include <boost/algorithm/string/replace.hpp>

namespace Quorvane::Common {

const std::string* LocaData::TryGetValue(std::string_view key) const {
    const auto found = locaData.find(key);
    return found == locaData.end() ? nullptr : &found->second.localizedText;
}

void LocaData::SetOrReplace(std::string_view key, LocaElement element) {
    locaData.insert_or_assign(std::string(key), std::move(element));
}

void LocaData::Add(const std::map<std::string, std::string>& texts, bool replaceExisting) {
    for (const auto& [key, text] : texts)
        if (replaceExisting || !ContainsKey(key)) SetOrReplace(key, {text, {}});
}

void LocaData::Add(const LocaData& other, bool replaceExisting) {
    for (const auto& [key, element] : other.locaData)
        if (replaceExisting || !ContainsKey(key)) SetOrReplace(key, element);
}

static std::string escaped(std::string text) {
    boost::replace_all(text, "\n", "\\n");
    boost::replace_all(text, "\"", "\\\"");
    return text;
}

std::string LocaData::ToSimpleCSV() const {
    std::string lines;
    for (const auto& [key, element] : locaData) lines += key + ";" + escaped(element.localizedText) + "\n";
    return lines;
}

std::string LocaData::ToSimpleJson() const {
    std::string entries;
    for (const auto& [key, element] : locaData)
        entries += (entries.empty() ? "" : ",\n") + std::string(8, ' ') + "\"" + key + "\": \"" +
                   escaped(element.localizedText) + "\"";
    return "{\n    \"Translations\": {\n" + entries + "\n     }\n}";
}

}  // namespace Quorvane::Common
