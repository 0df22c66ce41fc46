/*
 * Feeds semicolon-separated texts to the parser and compares the rows or the dictionary it makes
 * of them. Fields are taken two by two as key and text, also several pairs to a row.
 */
#include "common/util/CsvParserTools.h"

#include <gtest/gtest.h>

namespace Quorvane::Common::CsvParserTools {
namespace {

using Texts = std::map<std::string, std::string>;

TEST(CsvParserTools, ReadsPairsOfKeyAndText) {
    // A later key replaces an earlier one and a key without a partner gets an empty text. Line
    // breaks inside quotes come out as \r\n, and an unclosed quote ends with one.
    const std::pair<const char*, Texts> tables[] = {
        {"a;b;c;d", {{"a", "b"}, {"c", "d"}}},
        {"a;b;c\na;x", {{"a", "x"}, {"c", ""}}},
        {"\"x;y\";z", {{"x;y", "z"}}},
        {"a;\"say \"\"yes\"\"\"", {{"a", "say \"yes\""}}},
        {"a;5\" wide", {{"a", "5\" wide"}}},
        {"a;Hello\\nWorld", {{"a", "Hello\nWorld"}}},
        {"a;\"one\ntwo\"\r\nb;c", {{"a", "one\r\ntwo"}, {"b", "c"}}},
        {"a;\"open\n", {{"a", "open\r\n"}}},
        {"a;\"open", {{"a", "open\r\n"}}},
        {"", {}},
    };
    for (const auto& [text, expected] : tables) EXPECT_EQ(GetCsvAsDictionary(text, false), expected) << text;
}

TEST(CsvParserTools, DropsEmptyRowsOnlyAtTheEnd) {
    // The row ";;" has only empty fields and counts as empty, so the last two of five rows go.
    EXPECT_EQ(GetRows("a\n\nb\n\n;;\n", true).size(), 3u);
    EXPECT_EQ(GetRows("a\n\nb\n\n;;\n", false).size(), 5u);
}

TEST(CsvParserTools, KeepsAThousandFieldsOfARow) {
    EXPECT_EQ(GetRows(std::string(1200, ';'), false).front().size(), 1000u);
}

}  // namespace
}  // namespace Quorvane::Common::CsvParserTools
