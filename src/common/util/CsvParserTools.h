#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::Common::CsvParserTools {

// The rows of a table whose fields are separated by semicolons. A quoted field may hold semicolons, line
// breaks and doubled quotes.
std::vector<std::vector<std::string>> GetRows(std::string_view allText, bool trimTrailingEmptyLines);

// Takes the fields of each row as pairs of key and text; "\n" in a text becomes a line break.
std::map<std::string, std::string> GetCsvAsDictionary(std::string_view allText, bool trimTrailingEmptyLines);

}  // namespace Quorvane::Common::CsvParserTools
