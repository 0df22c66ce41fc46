#include "common/localisation/LanguageHelper.h"

namespace Quorvane::Common {
namespace {

using enum ExtendedSystemLanguage;

struct Mapping {
    ExtendedSystemLanguage language;
    std::string_view isoCode;
};

// Settings are stored with these codes, so the wrong ones stay. A language with two codes writes the second.
constexpr Mapping mappings[] = {
    {Afrikaans, "af"},  {Arabic, "ar"},        {Basque, "eu"},        {Belarusian, "by"}, {Bulgarian, "bg"},
    {Catalan, "ca"},    {Chinese, "zh"},       {Czech, "cs"},         {Danish, "da"},     {Dutch, "nl"},
    {English, "en"},    {Estonian, "et"},      {Faroese, "fo"},       {Finnish, "fi"},    {French, "fr"},
    {German, "de"},     {Greek, "el"},         {Hebrew, "he"},        {Hungarian, "hu"},  {Icelandic, "is"},
    {Indonesian, "id"}, {Italian, "it"},       {Japanese, "ja"},      {Korean, "ko"},     {Latvian, "lv"},
    {Lithuanian, "li"}, {Norwegian, "no"},     {Polish, "pl"},        {Portuguese, "pt"}, {Romanian, "ro"},
    {Russian, "ru"},    {SerboCroatian, "sh"}, {SerboCroatian, "hr"}, {Slovak, "sk"},     {Slovenian, "sl"},
    {Spanish, "es"},    {Swedish, "sv"},       {Thai, "th"},          {Turkish, "tr"},    {Ukrainian, "uk"},
    {Vietnamese, "vi"}, {Georgian, "ka"}};

// What devices report for the languages whose stored code is not the standard one.
constexpr Mapping deviceCodes[] = {{Belarusian, "be"}, {Lithuanian, "lt"},    {Norwegian, "nb"},
                                   {Norwegian, "nn"},  {SerboCroatian, "bs"}, {SerboCroatian, "sr"}};

struct LanguageTables {
    LanguageTables() {
        for (const auto& [language, code] : mappings) AddMapping(language, code);
    }
    void AddMapping(ExtendedSystemLanguage language, std::string_view code) {
        codes[language] = code;
        languages[std::string(code)] = language;
    }

    LanguageHelper::Codes codes;
    LanguageHelper::Codes locales{
        {Arabic, "ar-KW"}, {English, "en-US"}, {French, "fr-FR"}, {German, "de-AT"}, {Georgian, "ka-GE"}};
    std::map<std::string, ExtendedSystemLanguage, std::less<>> languages;
};

LanguageTables& languageTables() {
    static LanguageTables tables;
    return tables;
}

std::string_view codeIn(const LanguageHelper::Codes& table, ExtendedSystemLanguage language) {
    const auto found = table.find(language);
    return found == table.end() ? LanguageHelper::FallbackIsoCode : found->second;
}

ExtendedSystemLanguage languageOf(std::string_view code, ExtendedSystemLanguage fallback) {
    const auto found = languageTables().languages.find(code);
    return found == languageTables().languages.end() ? fallback : found->second;
}

}  // namespace

namespace LanguageHelper {

Codes& ExtendedSystemLanguageToIso2Mapping() { return languageTables().codes; }
Codes& ExtendedSystemLanguageToIsoAndLocaleMapping() { return languageTables().locales; }
std::map<std::string, ExtendedSystemLanguage, std::less<>>& Iso2ToExtendedSystemLanguageMapping() {
    return languageTables().languages;
}

std::string_view GetIsoCode(ExtendedSystemLanguage language) {
    return codeIn(languageTables().codes, language);
}
std::string_view GetIsoWithLocale(ExtendedSystemLanguage language) {
    return codeIn(languageTables().locales, language);
}

ExtendedSystemLanguage GetExtendedSystemLanguage(std::string_view isoCode) {
    return languageOf(isoCode, FallbackExtendedSystemLanguage);
}

bool GetIsRightToLeftLanguage(ExtendedSystemLanguage language) {
    return language == Arabic || language == Hebrew;
}

}  // namespace LanguageHelper

ExtendedSystemLanguage ExtendedSystemLanguageExtensions::ToExtendedSystemLanguage(
    std::string_view systemLanguage) {
    const std::string_view code = systemLanguage.substr(0, systemLanguage.find_first_of("-_"));
    for (const Mapping& mapping : deviceCodes)
        if (mapping.isoCode == code) return mapping.language;
    return languageOf(code, Unknown);
}

}  // namespace Quorvane::Common
