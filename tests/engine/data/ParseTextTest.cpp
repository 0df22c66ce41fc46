/*
 * Feeds texts to parseText through the names of a struct's members, the way attributes of a markup
 * file would be applied. setAttribute looks a member up by name and lets its type choose how the
 * text is read. One test checks the values that arrive, the other that a refused text returns
 * false and leaves the defaults standing.
 */
#include "engine/data/ParseText.h"

#include <gtest/gtest.h>

#include "engine/core/Math.h"

namespace engine {
namespace {

enum class Side { Left, Right };
ENUM_NAMES(Side, Left, Right);

struct Label {
    std::string text;
    float size = 12;
    bool wraps = false;
    Vec2 offset;
    Edges padding;
    Color color;
    Side side = Side::Left;
    REFLECT(Label, text, size, wraps, offset, padding, color, side);
};

bool setAttribute(Label& label, std::string_view attribute, std::string_view text) {
    bool set = false;
    // The lambda is generic because each member has its own type, and that type selects the
    // reading done by parseText. A name that matches no member never reaches parseText, so set
    // stays false.
    forEachMember(label, [&](std::string_view name, auto& value) {
        if (name == attribute) set = parseText(text, value);
    });
    return set;
}

TEST(ParseText, FillsMembersFromAttributes) {
    Label label;
    EXPECT_TRUE(setAttribute(label, "text", " a "));
    EXPECT_TRUE(setAttribute(label, "size", "14.5"));
    EXPECT_TRUE(setAttribute(label, "wraps", "true"));
    EXPECT_TRUE(setAttribute(label, "offset", "-3, 4.5"));
    EXPECT_TRUE(setAttribute(label, "padding", "1,2,3,4"));
    // The last two digits are the alpha: 0x33 is 51, and 51 / 255 = 0.2.
    EXPECT_TRUE(setAttribute(label, "color", "#FF000033"));
    EXPECT_TRUE(setAttribute(label, "side", "Right"));
    EXPECT_EQ(label.text, " a ");
    EXPECT_EQ(label.size, 14.5f);
    EXPECT_TRUE(label.wraps);
    EXPECT_EQ(label.offset, (Vec2{-3, 4.5}));
    EXPECT_EQ(label.padding, (Edges{1, 2, 3, 4}));
    EXPECT_EQ(label.color, (Color{1, 0, 0, 0.2f}));
    EXPECT_EQ(label.side, Side::Right);
    // A single number stands for all four edges and replaces the 1,2,3,4 read before.
    EXPECT_TRUE(setAttribute(label, "padding", "8"));
    EXPECT_EQ(label.padding, (Edges{8, 8, 8, 8}));
}

TEST(ParseText, RefusesWhatIsNoSuchValueAndLeavesTheMemberAlone) {
    const std::pair<const char*, const char*> cases[] = {
        {"size", ""},       {"size", "12px"},     {"size", "nan"},    {"wraps", "True"},
        {"offset", "1"},    {"offset", "1,2,3"},  {"padding", "1,2"}, {"color", "FF0000"},
        {"color", "#FF00"}, {"color", "#GG0000"}, {"side", "left"},   {"missing", "1"}};
    // One label goes through all the cases, so a refused text that still wrote something would
    // show in the checks after the loop.
    Label label;
    for (const auto& [attribute, text] : cases)
        EXPECT_FALSE(setAttribute(label, attribute, text)) << attribute << "=" << text;
    EXPECT_EQ(label.size, 12);
    EXPECT_EQ(label.offset, Vec2{});
    EXPECT_EQ(label.color, Color{});
}

}  // namespace
}  // namespace engine
