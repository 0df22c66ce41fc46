/*
 * Checks the small helpers for lists, numbers, texts, mail addresses, random choices and scene
 * objects, mostly at their edges: empty lists, reversed limits, broken input. The first tests call
 * plain functions, while the last two build an engine and step it, because objects are removed in
 * the course of frames.
 */
#include <gtest/gtest.h>

#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "common/extensions/RandomTools.h"
#include "common/extensions/StringExtensions.h"
#include "common/util/EMailValidator.h"
#include "common/util/scene/DestroyInSecondsQuorvane.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"

namespace Quorvane::Common {
namespace {

using Words = std::vector<std::string>;
using engine::Vec2;

TEST(Extensions, HandleLists) {
    using namespace CommonExtensions;
    const Words letters = {"a", "b", "c"};
    // An index outside the list is moved to the nearest end: -5 reads the first entry and 7 the
    // last. An empty list has no end to move to and gives a default value.
    EXPECT_EQ(GetElementSafe(letters, -5), "a");
    EXPECT_EQ(GetElementSafe(letters, 7), "c");
    EXPECT_EQ(GetElementSafe(Words(), 0), "");
    EXPECT_EQ(ToString({"a", "", "b"}, ", "), "a, , b");
    std::vector<int> numbers = {3, 1, 3, 2, 1};
    EXPECT_EQ(ToString(numbers, "-"), "3-1-3-2-1");
    EXPECT_THROW(Swap(numbers, 0, 5), std::out_of_range);
    // The first of equal entries stays in its place, so 3, 1, 3, 2, 1 becomes 3, 1, 2.
    RemoveDuplicates(numbers);
    EXPECT_EQ(numbers, (std::vector<int>{3, 1, 2}));
    EXPECT_FALSE(AddIfNotContains(numbers, 2));
    RemoveSafe(numbers, 3);
    RemoveSafe(numbers, 9);
    EXPECT_EQ(numbers, (std::vector<int>{1, 2}));
}

TEST(Extensions, HandleNumbersAndPoints) {
    using namespace MathHelpers;
    // The lower limit 10 lies above the upper limit 0, and the upper one is compared first: 5
    // exceeds 0 and gives 0, while -1 does not and is raised to 10.
    EXPECT_EQ(Clamp(5, 10, 0), 0);
    EXPECT_EQ(Clamp(-1, 10, 0), 10);
    EXPECT_EQ(MedianSlow({3, 1, 2}), 2);
    // With an even count the result is the mean of the two middle values, here 2 and 3.
    EXPECT_EQ(MedianSlow({4, 1, 3, 2}), 2.5f);
    // The second point is 8 away and is pulled back along the line to a distance of 2. Equal
    // points have no direction and give the point itself, even with a negative distance.
    EXPECT_EQ(GetConstrainedPosition({1, 1}, {1, 9}, 2), Vec2(1, 3));
    EXPECT_EQ(GetConstrainedPosition({1, 1}, {1, 1}, -1), Vec2(1, 1));
    EXPECT_EQ(ClosestPointOnLine({0, 0}, {4, 0}, {3, 5}), Vec2(3, 0));
    // The foot of the perpendicular would be at x = 9, past the end of the segment, so the end
    // point is the answer.
    EXPECT_EQ(ClosestPointOnLine({0, 0}, {4, 0}, {9, 5}), Vec2(4, 0));
}

TEST(Extensions, TakeTextsApart) {
    using namespace StringExtensions;
    EXPECT_TRUE(IsNullOrWhiteSpace(" \t\u3000\u00a0"));
    // The two references are halves of a surrogate pair and have to be joined into one character
    // before they are written as UTF-8.
    EXPECT_EQ(DecodeHtmlChars("&#xD83D;&#xDE42;"), "\U0001F642");
    EXPECT_EQ(ToTimeString(1.25f, "ss.fff"), "01.250");
    EXPECT_EQ(SplitCamelCase("fooBar"), (Words{"foo", "Bar"}));
    EXPECT_EQ(SplitCamelCase("ABC"), (Words{"A", "B", "C"}));
    EXPECT_EQ(DecodeHtmlChars("&#x41;BC and &#xE9;"), "ABC and \u00e9");
    EXPECT_EQ(DecodeHtmlChars("&#xyz; &#x41"), "yz; 41") << "broken references lose their marker";
}

TEST(Extensions, KnowAddressesByTheirForm) {
    // One line break at the end is accepted, two are not; a last part of two digits passes, but a
    // letter mixed with a digit fails.
    for (const char* valid :
         {"a@b.cd", "first.last_x-y@one.two-three.info", "a@[10.20.30.40]", "a@b.cd\n", "a@b.12"})
        EXPECT_TRUE(EMailValidator::IsValidEmailAddress(valid)) << valid;
    for (const char* invalid :
         {"", "a", "@b.cd", "a@", "a@@b.cd", "a@b.cd@e.fg", "a@b", "a@b.museum", "a+b@c.de", "\u00e4@b.cd",
          "a@.cd", "a@b..cd", "a@[10.20.40]", "a@b.cd\n\n", "a@b.c1"})
        EXPECT_FALSE(EMailValidator::IsValidEmailAddress(invalid)) << invalid;
}

TEST(Extensions, DrawLots) {
    using namespace RandomTools;
    const auto shuffled = [] {
        SetSeed(7);
        std::vector<int> numbers = {1, 2, 3, 4, 5, 6, 7, 8};
        Shuffle(numbers);
        return numbers;
    };
    EXPECT_EQ(shuffled(), shuffled());
    EXPECT_TRUE(std::ranges::is_permutation(shuffled(), std::vector<int>{1, 2, 3, 4, 5, 6, 7, 8}));
    EXPECT_EQ(GetRandomElement(Words{"a", "a"}, "a"), "a");
    EXPECT_EQ(GetRandomElement(Words{"a"}, "a"), "");
    // The upper end is excluded, so without the last value 0 only 1 is left. The range from 5 to 6
    // holds nothing but 5, which is then repeated.
    EXPECT_EQ(RangeNotSameTwice(0, 2, 0), 1);
    EXPECT_EQ(RangeNotSameTwice(5, 6, 5), 5);
    EXPECT_FALSE(ThrowCoin(0));
    EXPECT_TRUE(ThrowCoin(1));
}

TEST(Extensions, SnapAScrollViewToATarget) {
    engine::Engine engine;
    engine.services.single<engine::Interface>("Interface");
    engine::Object& view = engine.world.root().addChild("view");
    engine::Object& content = view.addChild("content");
    engine::Object& target = content.addChild("target");
    view.makeRect();
    content.makeRect();
    auto& scrollView = view.add<engine::ScrollView>();
    view.transform.position = {100, 0};
    content.transform.position = {0, -20};
    // Positions are relative to the parent. Seen from the view, the content is at y = -20 and the
    // target at -20 - 300 = -320; the difference of 300 becomes the anchored position.
    target.transform.position = {0, -300};
    EngineExtensions::SnapTo(scrollView, content, target);
    EXPECT_EQ(content.rect()->anchoredPosition, Vec2(0, 300));
    EngineExtensions::DestroyAllChildren(content);
    engine.frame();
    EXPECT_TRUE(content.children().empty());
}

TEST(Extensions, RemoveWhatHasHadItsTimeOrIsHidden) {
    engine::Engine engine(std::make_unique<engine::SteppedTime>(0.25));
    engine::Object& root = engine.world.root();
    root.addChild("spark").add<DestroyInSecondsQuorvane>().seconds = 0.5f;
    engine::Object& hidden = root.addChild("hidden");
    hidden.add<DestroyInSecondsQuorvane>();
    // Each frame lasts 0.25 seconds. Both objects outlive the first, one is left after the second,
    // when hidden is switched off, and none after the fifth, at 1.25 seconds.
    engine.frame();
    EXPECT_EQ(root.children().size(), 2u);
    hidden.setActive(false);
    engine.frame();
    EXPECT_EQ(root.children().size(), 1u);
    for (int i = 0; i < 3; ++i) engine.frame();
    EXPECT_TRUE(root.children().empty());
}

}  // namespace
}  // namespace Quorvane::Common
