#pragma once

#include <string>

#include "common/localisation/LanguageHelper.h"

namespace Quorvane::KVT {

// A language that the player can choose.
struct LanguageType {
    Common::ExtendedSystemLanguage language = Common::ExtendedSystemLanguage::English;
    std::string nativeLanguageEntry;
    REFLECT(LanguageType, language, nativeLanguageEntry);

    bool operator==(const LanguageType&) const = default;

    std::string Name() const {
        return nativeLanguageEntry.empty() ? std::string(engine::nameOf(language)) : nativeLanguageEntry;
    }
};

}  // namespace Quorvane::KVT
