#include <algorithm>
#include <utility>

#include "content/research/Research.h"
#include "engine/ui/Controls.h"
#include "model/Notification.h"
#include "model/ProjectContract.h"
#include "play/BusyOffice.h"
#include "simulation/General.h"
#include "simulation/contracts/ProjectContracts.h"
#include "support/HostTest.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/development/contracts/SelectionItemContract.h"
#include "ui/screens/development/grid/CategoryGrid.h"
#include "ui/screens/development/grid/SelectionItemEngineFeature.h"

namespace Quorvane::KVT {
namespace {

// The company's screens off their usual path: with too little cash, too few items, or odd numbers.
struct BusinessScreensTest : HostTest {
    BusinessScreensTest() {
        office.finishStart();
        company().cash = 1e8;
        company().researchPoints = 1000;
        office.manager->uiSettings.selectedChar = "0";
    }

    Company& company() { return office.company(); }
    static UIModalEnterParams modal(const std::string& buttonText = "") {
        return {std::make_shared<Notification>("", "", buttonText), [] {}};
    }
    void open(std::string_view state, std::any params = modal()) {
        GameController::Instance()->ChangeStateNoFade(state, std::move(params));
        driver.wait(1);
    }
    void tap(std::string_view path) {
        driver.tap(path);
        driver.wait(0.6);
    }
    std::vector<WidgetCategoryTabButton*> tabsOf(const std::string& panel) {
        return driver.find(panel + "/tabs").all<WidgetCategoryTabButton>();
    }
    // One letter for each tab: Selected, enabled or disabled (-).
    std::string tabLooks(const std::string& panel) {
        std::string looks;
        for (auto* tab : tabsOf(panel))
            looks += !tab->IsInteractable() ? '-' : tab->object().findPath("chosen")->isActive() ? 'S' : 'e';
        return looks;
    }

    BusyOffice office{host, 4, 2};
    engine::Inject<Research> research;
};

TEST_F(BusinessScreensTest, EmptyCategoriesKeepADisabledTabInTheirPlace) {
    company().availableResearch = {research->stereo, research->saveGame};
    open("GameStateResearch");
    EXPECT_EQ(tabLooks("PanelResearch"), "-e-------e") << "nothing to scroll, so no tab is marked";
    open("GameStateTraining");
    EXPECT_EQ(tabLooks("PanelTraining").size(), 5u);
}

TEST_F(BusinessScreensTest, ATabScrollsToItsCategoryButNotPastTheEnd) {
    company().researchCompleted = research->getAllItems();
    open("GameStateCreateCustomEngine");
    const auto& view = *driver.find("PanelCreateCustomEngine/scrollView").get<engine::ScrollView>();
    const auto tabs = tabsOf("PanelCreateCustomEngine");
    driver.tap(tabs[2]->object());
    driver.wait(1);
    EXPECT_EQ(tabLooks("PanelCreateCustomEngine"), "eeSeeeeee");
    driver.tap(tabs.back()->object());
    driver.wait(1);
    EXPECT_NEAR(view.normalizedPosition().x, 1, 0.001);
    EXPECT_EQ(tabLooks("PanelCreateCustomEngine"), "eeeeeeeeS");
    driver.dragBy("PanelCreateCustomEngine/scrollView", {40, 0});
    driver.wait(1);
    EXPECT_EQ(tabLooks("PanelCreateCustomEngine").back(), 'e') << "after a scroll the first in view counts";
    driver.tap(tabs.front()->object());
    driver.wait(1);
    EXPECT_NEAR(view.normalizedPosition().x, 0, 0.001);
}

TEST_F(BusinessScreensTest, ADoubleClickIsOneChoice) {
    company().researchCompleted = {research->CustomEngine};
    const auto item = [this] {
        return driver.find("PanelCreateCustomEngine/item_000").get<SelectionItemEngineFeature>();
    };
    const auto doubleClick = [this] {
        for (int click = 0; click < 2; ++click) driver.tap("PanelCreateCustomEngine/item_000");
        driver.wait(0.6);
    };
    open("GameStateCreateCustomEngine");
    doubleClick();
    EXPECT_TRUE(item()->IsSelected());
    doubleClick();
    EXPECT_FALSE(item()->IsSelected());
    const std::string id = item()->Content()->id;
    GameController::Instance()->ChangeStateNoFade("GameStateMain");
    driver.wait(0.6);
    office.manager->uiSettings.selectedEngineParts = {id};
    open("GameStateCreateCustomEngine");
    EXPECT_TRUE(item()->IsSelected()) << "what code chooses after a double click is none";
}

TEST_F(BusinessScreensTest, SelectingAnotherItemDropsTheChosenTopic) {
    company().availableResearch = {research->ResearchTopicItem, research->CustomEngine};
    open("GameStateResearch");
    tap("PanelResearch/grid/item_000");
    driver.wait(2);
    const auto topic = engine::service<General>().getTopicsAvailableForResearch(company()).front();
    driver.tap(*driver.seekText(topic->NameLocalized()));
    driver.wait(0.6);
    EXPECT_FALSE(driver.seekText("New Topic"));
    tap("PanelResearch/grid/item_001");
    EXPECT_TRUE(driver.seekText("New Topic"));
    tap("PanelResearch/buttonConfirm");
    ASSERT_EQ(office.manager->currentResearches.size(), 1u);
    EXPECT_EQ(office.manager->currentResearches.front()->id, research->CustomEngine->id);
}

TEST_F(BusinessScreensTest, AConsoleWithoutAGraphicsGenerationIsRefusedAndNotPaidFor) {
    company().researchCompleted = {research->CustomEngine, research->surround};
    open("GameStateConsole");
    const double cash = company().cash;
    for (const char* path : {"pageMain/item_000", "PanelConsole/buttonNext", "PanelConsole/buttonConfirm"})
        tap(path);
    EXPECT_TRUE(driver.seek("PanelConsole/hintGraphics"));
    EXPECT_FALSE(office.manager->currentHwProject);
    EXPECT_EQ(company().cash, cash);
}

TEST_F(BusinessScreensTest, ALabProjectStartsWhileTheCompanyIsInDebt) {
    company().cash = -1000;
    open("GameStateProject", 2);
    tap("PanelProject/item_000");
    tap("PanelProject/buttonTake");
    EXPECT_TRUE(office.manager->currentRnDProject);
}

TEST_F(BusinessScreensTest, ALicenceBoughtOnADealUnlocksEveryDealForThatPlatform) {
    company().topics = engine::service<Topics>().topics;
    company().availablePlatforms = std::exchange(company().licencedPlatforms, {});
    office.manager->uiSettings.selectedContractType = "gameContract";
    auto& contracts = engine::service<ProjectContracts>();
    while (contracts.getAvailable(company(), "gameContract").size() < 3)
        contracts.getGenericContractsSettings(company(), "publisher").seed.reset();  // draws other deals
    open("GameStateContractWork");
    const auto cards = driver.find("PanelContractWork/items").all<SelectionItemContract>();
    ASSERT_GE(cards.size(), 2u);
    for (auto* card : cards) {
        card->Content()->platform = company().availablePlatforms.front()->id;
        card->SetContent(card->Content(), {});
    }
    driver.frames(2);
    EXPECT_FALSE(cards[1]->IsSelectable());
    EXPECT_TRUE(cards[0]->textPlatform->text.ends_with("(no license)"));
    tap("PanelContractWork/item_000/buttonBuyLicense");
    tap("PanelPromptYesNo/buttonYes");
    EXPECT_TRUE(cards[0]->IsSelected());
    EXPECT_FALSE(driver.seek("PanelContractWork/buttonBuyLicense"));
    tap("PanelContractWork/item_001");
    tap("PanelContractWork/buttonAccept");
    EXPECT_TRUE(office.manager->currentContract);
}

TEST_F(BusinessScreensTest, ATestChosenTwiceIsStoredAsNone) {
    open("GameStateFindStaff", 2);
    for (const char* path : {"rowTests", "rowTests", "PanelFindStaff/buttonConfirm"}) tap(path);
    ASSERT_TRUE(office.manager->uiSettings.findStaffData);
    EXPECT_FALSE(office.manager->uiSettings.findStaffData->tests);
}

TEST_F(BusinessScreensTest, EachFigureOfTheCrowdTakesOneRandomNumberOfTheCompany) {
    const struct {
        const char* visitors;
        int booth, draws;
    } cases[] = {{"600000", 3, 241}, {"20000", 1, 5}, {"0", 1, 0}, {"12abc", 2, 0}, {"nan", 4, 0}};
    for (const auto& [visitors, booth, draws] : cases) {
        company().seedRandom(1);
        for (int i = 0; i < draws; ++i) company().getRandom();
        const double expected = company().getRandom();

        company().conferenceStandFactor = company().booths[std::size_t(booth - 1)].standFactor;
        company().seedRandom(1);
        open("GameStateGameConvention", modal(visitors));
        driver.wait(15);
        EXPECT_EQ(company().getRandom(), expected) << visitors;
        const auto& figures = driver.find("PanelGameConvention/visitorsRect").children();
        EXPECT_EQ(std::ranges::count_if(figures, [](const auto& figure) { return figure->isActive(); }),
                  std::min(draws, 200))
            << visitors;
        tap("PanelGameConvention/buttonConfirm");
    }
}

}  // namespace
}  // namespace Quorvane::KVT
