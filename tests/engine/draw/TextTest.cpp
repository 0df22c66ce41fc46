/*
 * Checks how marked-up text is parsed, laid out, drawn and searched by point. RichText::parse
 * turns markup into plain letters and styled spans, TextLayout breaks them into lines, and Text
 * combines both with a box on the screen. Tests about appearance go through the fixture, which
 * draws a Text and measures its ink; tests about line breaks read the lines of a TextLayout
 * directly. Boxes count y upwards from the lower left, whereas the top of a layout line grows
 * downwards. Widths depend on the fonts, so most expectations compare one measurement with
 * another.
 */
#include <gtest/gtest.h>

#include "Pixels.h"
#include "engine/draw/TextLayout.h"

namespace engine {
namespace {

struct TextTest : testing::Test {
    Text make(const char* content, const TextStyle& style, const Rect& box) const {
        Text text;
        text.setStyle(style);
        text.setText(content);
        text.setBox(box);
        return text;
    }
    // Starts a new frame, so the ink belongs to this text alone. The frame stays readable
    // afterwards for tests that need single pixels.
    Rect draw(const Text& text, Color color = {}) {
        renderer.begin();
        text.draw(renderer, color);
        return inkOf(renderer.read());
    }

    Renderer renderer{300, 200};
};

TEST_F(TextTest, ReadsOnlyItsOwnTags) {
    // Defined first because texts below name this style. It holds two tags, so each use of it
    // yields two spans.
    RichText::defineStyle("END", "<b><color=#ff0000>");
    // Unknown tags stay as letters, but stray or unclosed known tags vanish, and so does a style
    // nobody defined. The marks ‹ and › in a tag come out as < and >, which lets a text show a
    // tag. An invalid byte becomes the three bytes of U+FFFD.
    const std::pair<const char*, const char*> cases[]{
        {"Pip & Nutmeg <3", "Pip & Nutmeg <3"},
        {"a < b and b > c", "a < b and b > c"},
        {"<b>bold</b> <foo>", "bold <foo>"},
        {"<size=45>9.50</size><color=green><b>+</b></color>", "9.50+"},
        {"Cost:<style=END> 5K</style>!", "Cost: 5K!"},
        {"</b>stray<b>", "stray"},
        {"<style=unknown>x</style>", "x"},
        {"Tray <b›4</b›", "Tray <b>4</b>"},
        {"bad \xff byte", "bad \xef\xbf\xbd byte"},
    };
    for (const auto& [text, plain] : cases) EXPECT_EQ(make(text, {}, {}).plainText(), plain);
    const RichText styled = RichText::parse("a<style=END>b<b>c</b>d</style>e");
    ASSERT_EQ(styled.spans.size(), 3u);
    // The plain text is "abcde". Both spans of the style cover "bcd", bytes 1 to 4, and come
    // before the inner bold span on "c", bytes 2 to 3.
    for (int i : {0, 1})
        EXPECT_EQ(std::pair(styled.spans[i].start, styled.spans[i].end), std::pair(1ul, 4ul));
    EXPECT_EQ(std::pair(styled.spans[2].start, styled.spans[2].end), std::pair(2ul, 3ul));
}

TEST_F(TextTest, StandsWhereItsAlignmentSays) {
    const Rect box{50, 40, 200, 120};
    for (int align = 0; align < 9; ++align) {
        const Rect ink = draw(make("HHH", {.size = 20, .align = Align(align)}, box));
        // The nine values run row by row from the upper left: the remainder by 3 picks the column,
        // the quotient the row. Value 5 is column 2 and row 1, the right edge at middle height.
        const float x[]{box.x, box.center().x, box.right()}, y[]{box.top(), box.center().y, box.y};
        const float inkX[]{ink.x, ink.center().x, ink.right()}, inkY[]{ink.top(), ink.center().y, ink.y};
        EXPECT_NEAR(inkX[align % 3], x[align % 3], 3) << align;
        EXPECT_NEAR(inkY[align / 3], y[align / 3], 8) << align;  // room above and below the capitals
    }
}

TEST_F(TextTest, ShowsColoursAndAlpha) {
    const Text text = make("<color=#00ff00>HHHH</color>", {.size = 60}, {0, 0, 300, 200});
    const Rect ink = draw(text, {1, 0, 0, .5});
    std::uint32_t strongest = 0;
    const Bitmap shown = renderer.read();
    // Edge pixels of letters are blended, so the strongest pixel of a row through the stems stands
    // for the full colour. Red has the highest bits, so any trace of it would win the comparison
    // and fail the check below.
    for (int x = int(ink.x); x < int(ink.right()); ++x)
        strongest = std::max(strongest, pixelAt(shown, x, int(ink.y) + 5));
    // The tag replaces the colour but the alpha of .5 still applies: 255 * .5 is about 128.
    EXPECT_NEAR(int(strongest >> 8), 128, 2);
    EXPECT_EQ(strongest & 0xff00ff, 0u);
    EXPECT_EQ(draw(text, {1, 1, 1, 0}), Rect{});
}

TEST_F(TextTest, WrapsCutsAndShrinks) {
    const char* words = "one two three four five six seven eight nine ten";
    // The height of one line is the unit in which lines() below counts.
    const float line = make("one", {.size = 20}, {}).preferredSize().y;
    // Gives the size of letters actually used and the number of lines, found by dividing the
    // preferred height by that of one line.
    const auto lines = [&](const TextStyle& style, Vec2 box) {
        const Text text = make(words, style, {0, 0, box.x, box.y});
        return std::pair(text.shownSize(), std::round(text.preferredSize(box.x).y / line));
    };
    EXPECT_EQ(lines({.size = 20}, {200, 0}).second, 3);
    EXPECT_EQ(lines({.size = 20, .wraps = false}, {200, 0}).second, 1);
    EXPECT_EQ(lines({.size = 20, .maxLines = 2}, {200, 0}).second, 2);

    const float shrunk = lines({.size = 40, .smallestSize = 10}, {200, 60}).first;
    EXPECT_GT(shrunk, 14);
    EXPECT_LT(shrunk, 25);
    // The smallest size is a hard floor: the text stays at 38 even where a box of this height led
    // to much smaller letters above.
    EXPECT_EQ(lines({.size = 40, .smallestSize = 38}, {200, 60}).first, 38);
    // Text that fits keeps its size; shrinking never starts from more than .size.
    EXPECT_EQ(lines({.size = 12, .smallestSize = 10}, {200, 60}).first, 12);
    // A single word is made smaller, not broken.
    EXPECT_LE(draw(make("Weiterentwicklung", {.size = 40, .smallestSize = 10}, {10, 0, 150, 150})).right(),
              161);

    // The shortened line must end inside the box, at 110, yet use most of its width.
    const Rect ink = draw(make(words, {.size = 20, .wraps = false, .hasEllipsis = true}, {10, 10, 100, 40}));
    EXPECT_LE(ink.right(), 110);
    EXPECT_GT(ink.right(), 80);
}

TEST_F(TextTest, NoTextAsksForLettersBeyondAnyScreen) {
    // The size in the tag is limited, so the height stays far below the million asked for.
    EXPECT_LT(make("<size=1000000>4</size>", {.size = 20}, {}).preferredSize().y, 1000);
}

TEST_F(TextTest, LongListsOfShortLinesShareTheWidth) {
    const TextStyle style{.size = 20, .hasColumns = true};
    const auto placesOf = [](const char* content, const TextStyle& from, float width) {
        std::vector<Vec2> places;
        const TextLayout layout(RichText::parse(content), from, {width, 0});
        for (const auto& line : layout.lines()) places.push_back({line.x, line.top});
        return places;
    };
    const char* list = "Heading\nA1\nB1\nC1\nA2\nB2\nC2\nA3\nB3";
    const auto fromLeft = placesOf(list, style, 130);
    for (const std::size_t row : {1u, 4u, 7u}) {
        EXPECT_EQ(fromLeft[row].x, fromLeft[0].x);
        EXPECT_GT(fromLeft[row].y, fromLeft[row - 1].y);
        EXPECT_EQ(fromLeft[row].y, fromLeft[row + 1].y);
        // Neighbouring columns start more than 24 apart.
        EXPECT_GT(fromLeft[row + 1].x, fromLeft[row].x + 24);
    }
    TextStyle mirrored = style;
    mirrored.align = Align::UpperRight;
    const auto fromRight = placesOf(list, mirrored, 130);
    // From the right the order is mirrored: the second entry stands to the left of the first, and
    // the third must still fit.
    EXPECT_LT(fromRight[2].x, fromRight[1].x - 24);
    EXPECT_GE(fromRight[3].x, 0);
    const auto wrapped = placesOf("A first line that needs two\nA1\nB1\nC1\nA2\nB2\nC2\nA3\nB3", style, 130);
    EXPECT_LT(wrapped[3].y, wrapped[4].y) << "a text with longer lines is no list";
}

TEST_F(TextTest, NoShortWordEndsAParagraphAlone) {
    const auto widthsOf = [](const char* content, float width) {
        std::vector<float> widths;
        const TextLayout layout(RichText::parse(content), {.size = 20}, {width, 0});
        for (const auto& line : layout.lines()) widths.push_back(line.width);
        return widths;
    };
    const char* text = "MMM MMM MMM MMM MMM I\nMMM MMM MMM MMM MMM";
    const float whole = widthsOf(text, 0)[1];
    // Five words fit in this width but the "I" does not. Instead of standing alone it takes a word
    // along, which makes its line wider than a fifth of the whole.
    const auto widths = widthsOf(text, whole + 1);
    ASSERT_EQ(widths.size(), 3u);
    EXPECT_GT(widths[1], whole / 5);
    EXPECT_LT(widths[1], widths[0]);
    EXPECT_EQ(widths[2], whole) << "other paragraphs keep their lines";
    // With a single word before it there is nothing to take along, so the "I" does get a line of
    // its own.
    EXPECT_EQ(widthsOf("MMMMMMMMMM I", widthsOf("MMMMMMMMMM", 0)[0] + 1).size(), 2u);
}

TEST_F(TextTest, GapsPartLongParagraphsButNoLists) {
    const auto topsOf = [](const char* content, float gap) {
        std::vector<float> tops;
        const TextLayout layout(RichText::parse(content), {.size = 20, .paragraphGap = gap}, {200, 0});
        for (const auto& line : layout.lines()) tops.push_back(line.top);
        return tops;
    };
    // Lays the text out without and with a gap of 10 and gives how far each line moved down.
    // Comparing the two removes the line heights from the result.
    const auto shiftsOf = [&](const char* content) {
        const auto close = topsOf(content, 0), parted = topsOf(content, 10);
        std::vector<int> shifts;
        for (std::size_t i = 0; i < close.size(); ++i)
            shifts.push_back(int(std::round(parted[i] - close[i])));
        return shifts;
    };
    using Shifts = std::vector<int>;
    // The second paragraph takes two lines, which both move by 10. The next gap moves A to 20, and
    // B moves no further, so no gap lies between those two.
    EXPECT_EQ(shiftsOf("Hi,\none two three four five six seven\nA\nB"), (Shifts{0, 10, 10, 20, 20}));
    // Four paragraphs on four lines: each one moves 10 more than the one above it.
    EXPECT_EQ(shiftsOf("A\nB\none two three four\nC"), (Shifts{0, 10, 20, 30})) << "even distances";
}

TEST_F(TextTest, HidesCharactersWithoutMovingTheOthers) {
    Text text = make("<b>M</b>\u00c4M MMM MMM", {.size = 30, .align = Align::MiddleLeft}, {0, 0, 150, 200});
    // Tags do not count and the two bytes of Ä are one character: 3 letters, a space, 3 letters, a
    // space and 3 letters make 11.
    EXPECT_EQ(text.characterCount(), 11);
    const Rect all = draw(text);
    text.setVisibleCharacters(0);
    EXPECT_EQ(draw(text), Rect{});
    text.setVisibleCharacters(2);
    const Rect two = draw(text);
    // The dots of the Ä are the highest ink and are among the first two characters, so left and
    // top must match the full text exactly. A layout made anew from two letters would stand
    // elsewhere.
    EXPECT_EQ(std::pair(two.x, two.top()), std::pair(all.x, all.top()));
    EXPECT_LT(two.right(), all.right() - 20);
    EXPECT_GT(two.y, all.center().y) << "the second line is still hidden";
    // -1 shows all characters again.
    text.setVisibleCharacters(-1);
    EXPECT_EQ(draw(text), all);
}

TEST_F(TextTest, FindsLinksAndCharactersUnderAPoint) {
    const Text text =
        make("see <link=terms>terms</link> or <link=help>help</link>", {.size = 20}, {20, 100, 250, 30});
    // The point halfway between the carets on both sides of a character, so that it lies within
    // the letter.
    const auto middleOf = [&](int character) {
        const Rect here = text.caret(character), next = text.caret(character + 1);
        return Vec2{(here.x + next.x) / 2, here.center().y};
    };
    // In "see terms or help" character 1 is in "see", 4 is the first of "terms" and 14 is in
    // "help". Links are numbered in the order of the text, and -1 means none.
    EXPECT_EQ(text.linkAt(middleOf(1)), -1);
    EXPECT_EQ(text.linkAt(middleOf(4)), 0);
    EXPECT_EQ(text.linkAt(middleOf(14)), 1);
    EXPECT_EQ(text.link(1), "help");
    // A point below the text, then one to the right of it but still within the box: neither may
    // count as the nearest link.
    EXPECT_EQ(text.linkAt({middleOf(4).x, 60}), -1);
    EXPECT_EQ(text.linkAt({260, middleOf(4).y}), -1);
    // Includes the place after the last character, so every caret position leads back to its own
    // index.
    for (int i = 0; i <= text.characterCount(); ++i) EXPECT_EQ(text.characterAt(text.caret(i).position()), i);
}

TEST_F(TextTest, TheCaretMovesToTheSideThatIsAskedFor) {
    using enum Text::Side;
    // The family is three people and two joiners: five code points that are shown and passed over
    // as one.
    const std::string arabic = "\u0633\u0637\u0631", family = "\U0001F468\u200D\U0001F469\u200D\U0001F467";
    const std::pair<std::string, int> cases[] = {
        {"abc", 3}, {arabic, 3}, {"ab " + arabic, 6}, {arabic + " ab 12", 9}, {"a" + family + "b", 3}};
    for (const auto& [letters, gaps] : cases) {
        const Text text = make(letters.c_str(), {.size = 20}, {0, 0, 200, 40});
        // A point far to the right finds the rightmost place. From there the loop steps left until
        // gapBeside returns the same place, which marks the end.
        int place = text.characterAt({1000, 20}), steps = 0;
        for (int next = 0; (next = text.gapBeside(place, Left)) != place; place = next, ++steps) {
            // Each step must go left on the screen, also where the direction of writing changes,
            // and a step right must undo it.
            EXPECT_LT(text.caret(next).x, text.caret(place).x) << letters;
            EXPECT_EQ(text.gapBeside(next, Right), place) << letters;
            EXPECT_EQ(text.characterAt(text.caret(next).position()), next) << letters;
        }
        EXPECT_EQ(steps, gaps) << letters;
    }
    const Text text = make(("a" + family).c_str(), {.size = 20}, {0, 0, 200, 40});
    // Before and After follow the order of the text, not the screen. The family fills 1 to 6, so
    // the caret jumps over it whole.
    EXPECT_EQ(text.gapBeside(6, Before), 1);
    EXPECT_EQ(text.gapBeside(1, After), 6);
}

TEST_F(TextTest, HasLettersForEveryLanguageOfTheGame) {
    for (const char* letters : {"é", "ß", "Ж", "ğ", "中", "あ", "한", "ب", "א", "ไ", "हि"})
        for (Font font : {Font::Body, Font::Heading}) {
            const TextLayout layout(RichText::parse(letters), {.font = font}, {});
            // Pango counts the characters for which no font has a glyph; none may be left in
            // either font.
            EXPECT_EQ(pango_layout_get_unknown_glyphs_count(layout.lines()[0].line->layout), 0) << letters;
        }
}

TEST_F(TextTest, OnlyParagraphsOfRightToLeftScriptsBeginAtTheRightEdge) {
    const auto leftEdge = [](const char* text) {
        return TextLayout(RichText::parse(text), {}, {300, 0}).lines()[0].x;
    };
    // A single paragraph stays at the left edge; two of them make the first one begin at the
    // right, beyond 200 of 300.
    EXPECT_EQ(leftEdge("\u0633\u0637\u0631"), 0);
    EXPECT_GT(leftEdge("\u0633\u0637\u0631\n\u0633\u0637\u0631"), 200);
    EXPECT_EQ(leftEdge("one\ntwo"), 0);
}

TEST_F(TextTest, ArabicLinesAreEquallyFarApartWhateverFontsTheyMix) {
    // The first and third lines mix Latin with Arabic, the second does not. Fonts of different
    // heights must not change the distance between baselines.
    const TextLayout layout(RichText::parse("\u0633 mBox 1.\n\u0633\u0637\u0631\n\u0633\u0637\u0631 b"),
                            {.isRightToLeft = true}, {300, 0});
    const auto& lines = layout.lines();
    EXPECT_FLOAT_EQ(lines[1].baseline - lines[0].baseline, lines[2].baseline - lines[1].baseline);
}

TEST_F(TextTest, ArabicTakesTheRoomOfLatin) {
    const auto height = [](const char* text) {
        return TextLayout(RichText::parse(text), {.isRightToLeft = true}, {}).size().y;
    };
    // The tenth is room for rounding.
    EXPECT_LE(height("\u0645\u062d\u0631\u0643 Kite\u060c 2"), height("Kite Engine 2") + .1f);
}

TEST_F(TextTest, TearsNoForeignNameInAnArabicParagraph) {
    const std::string word = "\u0633\u0637\u0631 ";
    // Adding one word at a time pushes the name across the end of the line, so some of the lengths
    // would tear it if it could be torn.
    for (int before = 0; before < 14; ++before) {
        std::string text;
        for (int i = 0; i < before; ++i) text += word;
        const std::size_t name = text.size();
        const TextLayout layout(RichText::parse(text + "Kite Engine " + word), {.isRightToLeft = true},
                                {400, 0});
        for (const auto& line : layout.lines())
            EXPECT_NE(line.line->start_index, int(name + 5)) << before << " words before it";
    }
}

TEST_F(TextTest, TearsNoHintApart) {
    const auto layOut = [](float width) { return TextLayout(RichText::parse("MMMM +++?"), {}, {width, 0}); };
    const float whole = layOut(0).size().x;
    // All widths are too narrow for the whole text, so it must break, and the only place allowed
    // is byte 5, before the first plus sign.
    for (float part = .6f; part < 1; part += .05f)
        EXPECT_EQ(layOut(part * whole).lines()[1].line->start_index, 5) << part;
}

TEST_F(TextTest, RunsFromTheRightWhenAsked) {
    const TextStyle style{.size = 20, .isRightToLeft = true};
    const Text text = make("abc, \u05d0\u05d1", style, {0, 0, 200, 40});
    // Character 0 is the "a" and 6 the last Hebrew letter: the Latin word comes first and so
    // stands further right.
    EXPECT_GT(text.caret(0).x, text.caret(6).x);
    const Text figure = make("-13K", style, {0, 0, 200, 40});
    EXPECT_LT(figure.caret(0).x, figure.caret(2).x) << "without such letters it keeps its order";
}

}  // namespace
}  // namespace engine
