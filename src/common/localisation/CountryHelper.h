#pragma once

#include <optional>
#include <string>
#include <string_view>

// Countries by their two-letter codes in lower case ("gb") and their English names ("United Kingdom"). None
// for what is not known.
namespace Quorvane::Common::CountryHelper {

std::optional<std::string> GetIsoCodeFromLocale(std::string_view locale);  // "br" of "pt-BR"
std::optional<std::string> GetCountryNameByIso2Code(std::string_view iso2Code);
std::optional<std::string> GetIso2CodeByCountryName(std::string_view countryName);

}  // namespace Quorvane::Common::CountryHelper
