#include "engine/services/Locale.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Locale, WritesNumbersByLanguage) {
    struct {
        const char *locale, *grouped, *plain, *separator;
    } const cases[] = {
        {"en", "1,234,567.50", "1234567.5", "."},
        {"de", "1.234.567,50", "1234567,5", ","},
        {"fr-FR", "1\u202F234\u202F567,50", "1234567,5", ","},
        {"ar-KW", "1,234,567.50", "1234567.5", "."},
    };
    for (const auto& c : cases) {
        const Locale locale(c.locale);
        EXPECT_EQ(locale.grouped(1234567.5, 2), c.grouped) << c.locale;
        EXPECT_EQ(locale.plain(1234567.5), c.plain) << c.locale;
        EXPECT_EQ(locale.decimalSeparator(), c.separator) << c.locale;
    }
    EXPECT_EQ(Locale("es").grouped(1234, 0), "1.234");  // Spanish prose would leave the point out
    EXPECT_EQ(Locale().grouped(-0.001, 2), "0.00");
    EXPECT_EQ(Locale().plain(-7.5), "-7.5");
    EXPECT_EQ(Locale().plain(0.1), "0.1");
}

TEST(Locale, ChangesCaseByLanguage) {
    EXPECT_EQ(Locale().lower("ŌKAMI Pong"), "ōkami pong");
    EXPECT_EQ(Locale("tr").upper("mini"), "MİNİ");
    EXPECT_EQ(Locale("de").upper("groß"), "GROSS");
}

TEST(Locale, TellsHowLongAgo) {
    const std::pair<double, const char*> cases[] = {{0.4, "now"},
                                                    {59, "59 seconds ago"},
                                                    {60, "1 minute ago"},
                                                    {3 * 3600, "3 hours ago"},
                                                    {2 * 86400 - 1, "1 day ago"},
                                                    {45 * 86400, "1 month ago"},
                                                    {800 * 86400, "2 years ago"},
                                                    {-100, "now"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(Locale().timeAgo(seconds), text);
    EXPECT_EQ(Locale("de-AT").timeAgo(7200), "vor 2 Stunden");
}

}  // namespace
}  // namespace engine
