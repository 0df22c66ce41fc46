/*
 * Reads each translation file and checks that no text is empty and that the placeholders and tags
 * of a translation match those of its English key.
 */
#include <gtest/gtest.h>

#include <set>

#include "common/localisation/LocaData.h"
#include "engine/data/Json.h"
#include "engine/services/Files.h"

namespace Quorvane::Common {
namespace {

// What code fills in or the label understands: {0}, {n}, <color=red>. A language may tell a name once where
// English repeats it.
std::multiset<std::string> marksOf(const std::string& text) {
    std::multiset<std::string> marks;
    for (std::size_t at = 0; (at = text.find_first_of("{<", at)) != text.npos; ++at) {
        // The mark is cut before its closing sign, so {0} is kept as "{0" and a value has just two
        // characters.
        const std::string mark = text.substr(at, text.find_first_of("}>", at) - at);
        const bool isValue = mark.size() == 2 && std::isdigit(mark[1]);
        // Values count once, other marks each time: "{0} {0} {n} {n}" gives one "{0" and two "{n".
        if (!isValue || !marks.contains(mark)) marks.insert(mark);
    }
    return marks;
}

TEST(LanguageFiles, TranslateEveryTextWithAllItsMarks) {
    int languages = 0;
    for (const auto& file : std::filesystem::directory_iterator("assets/languages")) {
        if (file.path().extension() != ".txt") continue;
        ++languages;
        const auto table = engine::fromJson<LocaData>(*engine::readText(file.path()));
        EXPECT_GT(table.ElementCount(), 0u) << file.path();
        for (const auto& [english, element] : table.locaData) {
            EXPECT_FALSE(element.localizedText.empty()) << file.path() << ": " << english;
            EXPECT_EQ(marksOf(english), marksOf(element.localizedText)) << file.path() << ": " << english;
        }
    }
    // Without this a folder with no files would pass, as the loop would check nothing.
    EXPECT_GE(languages, 3);
}

}  // namespace
}  // namespace Quorvane::Common
