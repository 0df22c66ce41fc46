/*
 * Checks how a message is split into pages, how its stored actions reach a company, and what
 * follows from its icon, options and text. Calls such as adjustCash and setFlag on a message only
 * record an action; the company changes when applyActions runs.
 */
#include "model/Notification.h"

#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

using NotificationTest = CompanyFixture;

TEST_F(NotificationTest, SplitsIntoPagesThatFollowOneAnother) {
    const auto whole = std::make_shared<Notification>("Claims", "a{n}b{n}c");
    whole->buttonText = {"1", "2", "3"};
    whole->options = {"Pay", "Refuse"};
    whole->sourceId = "claims";
    whole->adjustCash(-100, "lawyer");
    const auto pages = Notification::split(whole);
    ASSERT_EQ(pages.size(), 3u);
    for (std::size_t i = 0; i < 3; ++i) {
        EXPECT_EQ(pages[i]->text, std::string(1, "abc"[i]));
        EXPECT_EQ(pages[i]->buttonText, std::vector{std::to_string(i + 1)});
        EXPECT_EQ(pages[i]->isFirstPage, i == 0);
        // Options, like the source id below, belong to the last page alone, so the choice comes at
        // the end of the text.
        EXPECT_EQ(pages[i]->options.size(), i == 2 ? 2u : 0u);
        EXPECT_EQ(pages[i]->sourceId, i == 2 ? "claims" : "");
        EXPECT_EQ(pages[i]->multiPageNext, i < 2 ? pages[i + 1] : nullptr);
        // Run on each page, so that an action copied to several would take the 100 more than once.
        pages[i]->applyActions(company());
    }
    EXPECT_EQ(company().cash, -100) << "paid once, not once a page";
}

TEST_F(NotificationTest, PagesBeyondTheButtonsKeepThemAll) {
    const auto whole = std::make_shared<Notification>("", "a{n}b");
    whole->buttonText = {"Next"};
    // One button cannot be dealt out over two pages, so the second page gets the whole list.
    EXPECT_EQ(Notification::split(whole)[1]->buttonText, whole->buttonText);
    whole->text = "one page";
    // Without a break the very same object comes back, not a copy.
    EXPECT_EQ(Notification::split(whole)[0], whole);
}

TEST_F(NotificationTest, ActionsChangeTheCompany) {
    company().fans = 300;
    company().flags.bailoutAmount = 9;
    Notification message;
    // The first two are rounded to 2 and 4, then the loss is cut so that the change ends at -300,
    // all the fans there were.
    for (double fans : {2.5, 3.5, -500.0}) message.adjustFans(fans);
    // A key may stand for more than a bool: the first sets the amount back to 0. The last is named
    // twice but has one follow-up.
    for (const char* key :
         {"bailoutAmount", "contractsEnabled", "playSystemAAccounced", "playSystemAAccounced"})
        message.setFlag(key, true);
    message.adjustHype(4);  // nothing to adjust without a game
    message.applyActions(company());
    EXPECT_EQ(company().fansChange, -300);
    EXPECT_EQ(company().flags.bailoutAmount, 0);
    EXPECT_TRUE(company().flags.contractsEnabled);
    EXPECT_EQ(tutorial->shown, std::vector<std::string>{"contractsUnlocked"});
    EXPECT_EQ(media->followUps, 1);
}

TEST_F(NotificationTest, RoundsHalfAFanToTheEvenNumber) {
    const std::pair<double, double> cases[] = {{2.5, 2}, {3.5, 4}};
    for (const auto& [amount, change] : cases) {
        company().fansChange = 0;
        Notification message;
        message.adjustFans(amount);
        message.applyActions(company());
        EXPECT_EQ(company().fansChange, change);
    }
}

TEST(Notification, ItsCategoryFollowsFromOptionsAndIcon) {
    Notification message;
    // A category set by hand wins over options, and options win over the icon.
    message.iconType = NotificationIconType::Unlock;
    EXPECT_EQ(message.GetEffectiveCategory(), NotificationCategory::NewResearchAvailable);
    message.options = {"Yes", "No"};
    EXPECT_EQ(message.GetEffectiveCategory(), NotificationCategory::Events);
    EXPECT_EQ(message.GetDefaultOption(), 1);
    message.category = NotificationCategory::SalesReports;
    EXPECT_EQ(message.GetEffectiveCategory(), NotificationCategory::SalesReports);
    EXPECT_EQ(Notification::GetStyleFromIcon(NotificationIconType::Research), NotificationStyle::Info);
    EXPECT_EQ(Notification::GetStyleFromIcon(NotificationIconType::TopicResearch),
              NotificationStyle::Research);
}

TEST(NotificationText, IsCutBetweenCharacters) {
    // Twenty characters remain, which are 23 bytes in UTF-8, so the cut goes by characters.
    EXPECT_EQ(Notification("News", "Größer, schöner, weiter").ToString(),
              "Notification(id: , header: News, text: Größer, schöner, wei, isMandatory: False)");
}

}  // namespace
}  // namespace Quorvane::KVT
