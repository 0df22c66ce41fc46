#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Every language that the translations know. In lower case, the names are those of the language files.
enum class ExtendedSystemLanguage {
    Afrikaans,
    Arabic,
    Basque,
    Belarusian,
    Bulgarian,
    Catalan,
    Chinese,
    Czech,
    Danish,
    Dutch,
    English,
    Estonian,
    Faroese,
    Finnish,
    French,
    German,
    Greek,
    Hebrew,
    Hugarian,
    Hungarian = Hugarian,
    Icelandic,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Latvian,
    Lithuanian,
    Norwegian,
    Polish,
    Portuguese,
    Romanian,
    Russian,
    SerboCroatian,
    Slovak,
    Slovenian,
    Spanish,
    Swedish,
    Thai,
    Turkish,
    Ukrainian,
    Vietnamese,
    ChineseSimplified,
    ChineseTraditional,
    Unknown,
    Georgian = 100
};
ENUM_NAMES(ExtendedSystemLanguage, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech,
           Danish, Dutch, English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian,
           Hugarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish,
           Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish,
           Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown, Georgian);

// Languages and their codes. What has no code counts as English.
namespace LanguageHelper {

inline std::string FallbackIsoCode = "en", FallbackIsoAndLocaleCode = "en-US";
inline ExtendedSystemLanguage FallbackExtendedSystemLanguage = ExtendedSystemLanguage::English;

using Codes = std::map<ExtendedSystemLanguage, std::string>;
Codes& ExtendedSystemLanguageToIso2Mapping();
Codes& ExtendedSystemLanguageToIsoAndLocaleMapping();
std::map<std::string, ExtendedSystemLanguage, std::less<>>& Iso2ToExtendedSystemLanguageMapping();

std::string_view GetIsoCode(ExtendedSystemLanguage language);        // "de"
std::string_view GetIsoWithLocale(ExtendedSystemLanguage language);  // "de-AT"; mostly "en"
ExtendedSystemLanguage GetExtendedSystemLanguage(std::string_view isoCode);
bool GetIsRightToLeftLanguage(ExtendedSystemLanguage language);

}  // namespace LanguageHelper

namespace ExtendedSystemLanguageExtensions {

// From a device's language tag such as "de-DE"; Unknown if the list lacks that language.
ExtendedSystemLanguage ToExtendedSystemLanguage(std::string_view systemLanguage);

}  // namespace ExtendedSystemLanguageExtensions

}  // namespace Quorvane::Common
