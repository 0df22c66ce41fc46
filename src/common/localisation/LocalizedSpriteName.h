#pragma once

#include <string>

#include "common/localisation/LanguageHelper.h"

namespace Quorvane::Common {

// Which picture shows in a language.
struct LocalizedSpriteName {
    ExtendedSystemLanguage language = ExtendedSystemLanguage::English;
    std::string spriteName;
    REFLECT(LocalizedSpriteName, language, spriteName);
};

}  // namespace Quorvane::Common
