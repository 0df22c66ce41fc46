#include "common/localisation/LanguageHelper.h"

#include <algorithm>

namespace Quorvane::Common::LanguageHelper {
namespace {

using enum ExtendedSystemLanguage;

struct Mapping {
    ExtendedSystemLanguage language;
    std::string_view isoCode;
};

// Stored settings hold these codes, the odd ones included. A language's first code is the one it is given.
constexpr Mapping mappings[] = {
    {Afrikaans, "af"},  {Arabic, "ar"},        {Basque, "eu"},        {Belarusian, "by"}, {Bulgarian, "bg"},
    {Catalan, "ca"},    {Chinese, "zh"},       {Czech, "cs"},         {Danish, "da"},     {Dutch, "nl"},
    {English, "en"},    {Estonian, "et"},      {Faroese, "fo"},       {Finnish, "fi"},    {French, "fr"},
    {German, "de"},     {Greek, "el"},         {Hebrew, "he"},        {Hungarian, "hu"},  {Icelandic, "is"},
    {Indonesian, "id"}, {Italian, "it"},       {Japanese, "ja"},      {Korean, "ko"},     {Latvian, "lv"},
    {Lithuanian, "li"}, {Norwegian, "no"},     {Polish, "pl"},        {Portuguese, "pt"}, {Romanian, "ro"},
    {Russian, "ru"},    {SerboCroatian, "hr"}, {SerboCroatian, "sh"}, {Slovak, "sk"},     {Slovenian, "sl"},
    {Spanish, "es"},    {Swedish, "sv"},       {Thai, "th"},          {Turkish, "tr"},    {Ukrainian, "uk"},
    {Vietnamese, "vi"}, {Georgian, "ka"}};

constexpr Mapping locales[] = {
    {Arabic, "ar-KW"}, {English, "en-US"}, {French, "fr-FR"}, {German, "de-AT"}, {Georgian, "ka-GE"}};

template <std::size_t N>
std::string_view codeIn(const Mapping (&table)[N], ExtendedSystemLanguage language) {
    const auto found = std::ranges::find(table, language, &Mapping::language);
    return found == std::end(table) ? FallbackIsoCode : found->isoCode;
}

}  // namespace

std::string_view GetIsoCode(ExtendedSystemLanguage language) { return codeIn(mappings, language); }
std::string_view GetIsoWithLocale(ExtendedSystemLanguage language) { return codeIn(locales, language); }

ExtendedSystemLanguage GetExtendedSystemLanguage(std::string_view isoCode) {
    const auto found = std::ranges::find(mappings, isoCode, &Mapping::isoCode);
    return found == std::end(mappings) ? FallbackExtendedSystemLanguage : found->language;
}

bool GetIsRightToLeftLanguage(ExtendedSystemLanguage language) {
    return language == Arabic || language == Hebrew;
}

}  // namespace Quorvane::Common::LanguageHelper
