/*
 * Checks when the tutorial speaks and whether its messages all have an occasion and a text. A
 * message is remembered twice, by the company and by the settings of the installation, and the
 * mode decides whether the second memory keeps it quiet. found() changes only the company and
 * leaves the settings as they were, which is how the two are told apart. The checks of silence and
 * repetition go through finishFirstGame(), which counts the messages that one call adds.
 */
#include "events/Tutorial.h"

#include <functional>

#include "model/Company.h"
#include "model/Notification.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"

namespace Quorvane::KVT {
namespace {

struct TutorialTest : ApplicationTest {
    // The settings take the mode as a plain number, so the order of the names counts.
    enum Mode { OnlyNew, Always, Never };

    TutorialTest() { found(); }

    template <class T>
    static T& get() {
        return engine::service<T>();
    }
    Company& company() { return *get<GameManager>().company; }
    void found() { get<GameManager>().company = std::make_shared<Company>("Acme"); }
    // How many messages wait after the first release; both lists know them.
    std::size_t finishFirstGame() {
        // Measured as a difference, because earlier messages stay in the company's list.
        const std::size_t before = company().notifications.size();
        tutorial.firstGameFinished(1.4);
        return company().notifications.size() - before;
    }

    Tutorial& tutorial = get<Tutorial>();
    SettingsGameplay& settings = get<SettingsGameplay>();
};

TEST_F(TutorialTest, ExplainsOnceOnAnInstallationUnlessThePlayerWantsMore) {
    EXPECT_EQ(finishFirstGame(), 1u);
    EXPECT_EQ(finishFirstGame(), 0u);
    // The new company has not heard the message, but the installation has, and that is enough for
    // silence.
    found();
    EXPECT_EQ(finishFirstGame(), 0u);
    // Even a message held back is entered in the new company's list.
    EXPECT_EQ(company().tutorialMessagesShown, std::vector<std::string>{"firstGameFinished"});

    // Always overlooks what the installation has seen but not what the company has: the same
    // company still gets nothing, the next one gets its message.
    settings.setTutorialMode(Always);
    EXPECT_EQ(finishFirstGame(), 0u);
    found();
    EXPECT_EQ(finishFirstGame(), 1u);
}

TEST_F(TutorialTest, StaysSilentWhenAsked) {
    // Switched off by the flag, the tutorial does not mark the message as shown; under Never it is
    // silent too, but marks it.
    get<GameFlags>().TUTORIAL_DISABLED = true;
    EXPECT_EQ(finishFirstGame(), 0u);
    EXPECT_FALSE(settings.wasTutorialShown("firstGameFinished"));

    get<GameFlags>().TUTORIAL_DISABLED = false;
    settings.setTutorialMode(Never);
    EXPECT_EQ(finishFirstGame(), 0u);
    EXPECT_TRUE(settings.wasTutorialShown("firstGameFinished"));
}

TEST_F(TutorialTest, PiratesGetAWarningOfTheirOwn) {
    company().flags.pirateMode = true;
    // Stops here on a wrong count, since the next line reads the second message.
    ASSERT_EQ(finishFirstGame(), 2u);
    // One week more than the 1.4 that finishFirstGame() passes.
    EXPECT_DOUBLE_EQ(company().notifications[1]->weeksUntilFired, 2.4);
}

TEST_F(TutorialTest, FollowsTheLanguageThereAndBack) {
    untilScenesStand();
    // A copy, because the switch of language rewrites the messages in place.
    const TutorialMessage english = tutorial.m.createdCompany;
    controller().SetLanguageKVT("de");
    EXPECT_NE(tutorial.m.createdCompany.msg, english.msg);
    EXPECT_EQ(tutorial.m.createdCompany.msg.find("{0}"), std::string::npos);
    controller().SetLanguageKVT("en");
    EXPECT_EQ(tutorial.m.createdCompany, english);
}

TEST_F(TutorialTest, EveryOccasionHasItsMessage) {
    // Occasions without an argument come first, those that take a number follow below. A message
    // added to the tutorial without an occasion in these lists upsets the count after them.
    for (void (Tutorial::*explain)() : {&Tutorial::createdCompany,
                                        &Tutorial::createGame,
                                        &Tutorial::targetAudience,
                                        &Tutorial::gamePoints,
                                        &Tutorial::hypePoints,
                                        &Tutorial::gameReleased,
                                        &Tutorial::mmoOnSale,
                                        &Tutorial::researchMenu,
                                        &Tutorial::researchedCustomEngine,
                                        &Tutorial::researchedEnginePart,
                                        &Tutorial::creatingEngine,
                                        &Tutorial::firstEngine,
                                        &Tutorial::marketingUnlocked,
                                        &Tutorial::contracts,
                                        &Tutorial::publishers,
                                        &Tutorial::hireMoreStaff,
                                        &Tutorial::findStaff,
                                        &Tutorial::staffHired,
                                        &Tutorial::needsAHoliday,
                                        &Tutorial::training,
                                        &Tutorial::staffReachedLvl5,
                                        &Tutorial::boosts,
                                        &Tutorial::level2,
                                        &Tutorial::rndLabReady,
                                        &Tutorial::rndProjectStarted,
                                        &Tutorial::hwLabReady,
                                        &Tutorial::devConsole})
        std::invoke(explain, tutorial);
    for (void (Tutorial::*explain)(double) :
         {&Tutorial::marketing, &Tutorial::devPhases, &Tutorial::staffResponsibility,
          &Tutorial::additionalFeatures, &Tutorial::missionHints, &Tutorial::finishingPhase,
          &Tutorial::gameDevCompleted, &Tutorial::firstSales, &Tutorial::gameReportComplete,
          &Tutorial::contractsUnlocked, &Tutorial::pirateShareOffers, &Tutorial::designSpecialist,
          &Tutorial::rndLab, &Tutorial::consoleReleased})
        std::invoke(explain, tutorial, 1);
    tutorial.additionalSpecialists(10);
    // The rest belongs to other tests: hiring, the first game and pirates.
    EXPECT_EQ(tutorial.m.getAll().size(), company().notifications.size() + 3);
    for (const auto& message : company().notifications) {
        EXPECT_FALSE(message->text.empty() || message->text.find("{0}") != std::string::npos)
            << message->text;
        // Both sides are truth values: a message is an overlay exactly when its header is
        // something other than Tutorial.
        EXPECT_EQ(message->isOverlayTutorial, message->header != "Tutorial") << message->header;
    }
    EXPECT_EQ(tutorial.getAllShownMessages(&company()).size(), company().notifications.size());
}

}  // namespace
}  // namespace Quorvane::KVT
