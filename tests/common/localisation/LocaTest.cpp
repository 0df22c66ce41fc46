/*
 * Checks how texts are looked up, filled in and listed in several languages, and how language
 * names map to codes. The language and its translations are static and outlive a test, so the
 * fixture loads a small German file first and restores English at the end. Tests write further
 * files with write() and have to reload before these take effect.
 */
#include "common/localisation/Loca.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/services/Assets.h"
#include "engine/services/Files.h"
#include "play/TemporaryFolder.h"

namespace Quorvane::Common {
namespace {

using enum ExtendedSystemLanguage;

struct LocaTest : testing::Test {
    LocaTest() {
        engine.services.instance("Assets", std::make_shared<engine::Assets>(std::vector{folder.path}));
        Loca::SupportedLanguages = {English, German, ChineseSimplified};
        // The entry "%10" translates to itself, so the test of replacements works on the bare
        // placeholder.
        write("german", R"("Yes":{"localizedText":"Ja"},"%10":{"localizedText":"%10"})");
        Loca::SwitchLanguageAndReloadFromDisk(German);
    }
    ~LocaTest() override {  // other tests expect English
        write("english", R"("Yes":{"localizedText":"Yes"})");
        Loca::SwitchLanguageAndReloadFromDisk(English);
    }
    void write(const std::string& language, const std::string& entries) {
        engine::Files(folder.path)
            .write("languages/translations_" + language + ".txt",
                   R"({"locaVersion":1,"locaData":{)" + entries + "}}");
    }

    TemporaryFolder folder;
    std::vector<std::string> reports;
    engine::ReportCapture capture{
        [this](engine::Severity, const std::string& text) { reports.push_back(text); }};
    engine::Engine engine;
};

TEST_F(LocaTest, ShowsTheEnglishTextWhereATranslationIsMissing) {
    EXPECT_EQ(Loca::Get("Yes"), "Ja");
    // Keys are compared with their case; an unknown key is itself the text shown.
    EXPECT_EQ(Loca::Get("yes"), "yes");
    EXPECT_EQ(Loca::GetWithDesignerTextAndComment("Quokka", "Quokka!", "a button"), "Quokka");
    EXPECT_EQ(Loca::GetWithComment("Quokka", "a command"), "Quokka");
    // The second call gave another comment for the same key, but the first one is kept.
    EXPECT_EQ(Loca::MissingTranslations().locaData.at("Quokka").comment, "a button");
}

TEST_F(LocaTest, ReplacesOnePlaceAfterTheOther) {
    const std::vector<std::string> letters = {"a", "b", "c", "d", "e", "f", "g", "h", "i", "j", "k"};
    // %1 is replaced before %10 is reached, which leaves "b" and the 0 instead of the eleventh
    // entry, "k".
    EXPECT_EQ(Loca::Get("%10", letters), "b0");
}

TEST_F(LocaTest, ABrokenOrMissingFileKeepsTheOldTranslations) {
    // No English file exists yet, so the German table stays in use.
    Loca::SwitchLanguageAndReloadFromDisk(English);
    EXPECT_EQ(Loca::Get("Yes"), "Ja");
    write("english", R"("Yes":{"localizedText":)");
    Loca::SwitchLanguageAndReloadFromDisk(English);
    EXPECT_EQ(Loca::Get("Yes"), "Ja");
    write("english", R"("No":{"localizedText":"No"})");
    Loca::SwitchLanguageAndReloadFromDisk(French);
    // The new table holds only "No", so "Yes" falls back to its key, which shows that the German
    // entries are gone.
    EXPECT_EQ(Loca::Get("Yes"), "Yes") << "what has no file of its own reads the English one";
}

TEST_F(LocaTest, ListsNamesAsTheLanguageDoes) {
    const std::vector<std::string> names{"PC", "G64", "TES"};
    EXPECT_EQ(Loca::ListOf(names), "PC, G64, TES");
    // Two names are shown and the rest is given as a number.
    EXPECT_EQ(Loca::ListOf(names, 2), "PC, G64 +1");
    EXPECT_EQ(Loca::ListInSentence(names), "PC, G64 und TES");
    Loca::SupportedLanguages.push_back(Arabic);
    Loca::CurrentLanguage = Arabic;
    // In Arabic each Latin name is wrapped in directional isolates, the comma is the Arabic one,
    // and a left-to-right mark keeps the plus before its figure. The Arabic word below needs no
    // isolates and follows its "and" without a space.
    EXPECT_EQ(Loca::ListOf(names, 2), "\u2068PC\u2069\u060c \u2068G64\u2069 \u200e+1");
    EXPECT_EQ(Loca::ListInSentence({"PC", "قط"}), "\u2068PC\u2069 وقط");
}

TEST_F(LocaTest, KeepsSignsBesideTheirFiguresAmongWordsReadFromTheRight) {
    Loca::SupportedLanguages.push_back(Arabic);
    write("arabic", R"("a":{"localizedText":"\u0633 {0}% -{1} 12.5%, 1-2 {n}"})");
    Loca::SwitchLanguageAndReloadFromDisk(Arabic);
    // A left-to-right mark goes before a figure with a percent sign and before a minus, also the
    // one inside 1-2. {n} has no sign beside it and stays as it was.
    EXPECT_EQ(Loca::Get("a"), "\u0633 \u200e{0}% \u200e-{1} \u200e12.5%, 1\u200e-2 {n}");
}

TEST_F(LocaTest, NamesTheFileOfALanguage) {
    Loca::CurrentLanguage = ChineseSimplified;
    EXPECT_EQ(Loca::LocaFileBaseName(), "languages/translations_chinesesimplified");
    Loca::SwitchLanguageAndReloadFromDisk("german");
    EXPECT_EQ(Loca::CurrentLanguage, ChineseSimplified) << "names of languages have capitals";
}

TEST(LanguageHelper, MapsLanguagesAndCodes) {
    using namespace LanguageHelper;
    // Codes do not lead back to the same language: Belarusian gives "by", while "be" is not known
    // and falls back to English.
    EXPECT_EQ(GetIsoCode(Belarusian), "by");
    EXPECT_EQ(GetExtendedSystemLanguage("be"), English);
    EXPECT_EQ(GetExtendedSystemLanguage("sh"), SerboCroatian);
    EXPECT_EQ(GetIsoCode(SerboCroatian), "hr");
    EXPECT_EQ(GetIsoCode(ChineseSimplified), "en");
    EXPECT_EQ(GetExtendedSystemLanguage("zh"), Chinese);
    EXPECT_EQ(GetIsoWithLocale(Italian), "en");
    EXPECT_EQ(GetIsoWithLocale(German), "de-AT");
    // Pins the number behind the name, which would shift if a language were inserted before it.
    EXPECT_EQ(int(Vietnamese), 39);
    EXPECT_EQ(engine::nameOf(Hugarian), "Hungarian");
}

}  // namespace
}  // namespace Quorvane::Common
