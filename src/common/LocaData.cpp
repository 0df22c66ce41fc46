#include "common/LocaData.h"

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

}  // namespace Quorvane::Common
