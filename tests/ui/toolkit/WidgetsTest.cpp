#include <limits>
#include <map>

#include "app/Sound.h"
#include "content/Knowledge.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "model/staff/LevelCalculator.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "support/InLanguage.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/controls/WidgetDragButton.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetLabs.h"
#include "ui/toolkit/hud/WidgetLabsButton.h"
#include "ui/toolkit/hud/WidgetSaleBars.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/widgets/WidgetDevelopmentSlider.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"
#include "ui/toolkit/widgets/WidgetGameComplete.h"
#include "ui/toolkit/widgets/WidgetReviewItem.h"
#include "ui/toolkit/widgets/WidgetStarsRating.h"

namespace Quorvane::KVT {
namespace {

struct HeardSound : Sound {
    void playSoundOnce(std::string_view name, double, double) override { ++count[std::string(name)]; }
    std::map<std::string, int> count;
};

struct ToolkitWidgetsTest : HostTest {
    ToolkitWidgetsTest() {
        screen.makeRect();
        screen.add<engine::Canvas>().order = 1000;
        engine::services().instance<Sound>("heard", std::shared_ptr<Sound>(&sound, [](Sound*) {}));
    }
    template <class Widget>
    Widget& show(std::string_view scene, engine::Vec2 position = {}) {
        Widget& widget = engine::scenes().make<Widget>(scene, screen);
        widget.object().rect()->anchoredPosition = position;
        return widget;
    }

    BusyOffice office{host, 3};
    engine::Object& screen = root.addChild("screen");
    HeardSound& sound = root.addChild("sound").add<HeardSound>();
};

TEST_F(ToolkitWidgetsTest, ReviewsEndWithTheirStars) {
    struct Case {
        int score;
        std::string stars;
        int soundsOfStars;
        bool isRecord;
    };
    for (const Case& expected : {Case{10, "*****", 5, true}, Case{9, "****'", 4, false},
                                 Case{2, "*....", 1, false}, Case{1, "'....", 1, false}}) {
        for (const float pace : {1.f, std::numeric_limits<float>::infinity()}) {
            sound.count.clear();
            auto& card = show<WidgetReviewItem>("WidgetReviewItem");
            card.DoAnimate({"Pixel Post", expected.score, "Fun!"}, [pace] { return pace; });
            driver.wait(4);
            std::string stars;
            for (const WidgetRatingStar* star : card.stars->Stars())
                stars += star->goFull->isActive() ? '*' : star->goHalf->isActive() ? '\'' : '.';
            EXPECT_EQ(stars, expected.stars);
            EXPECT_EQ(card.textScore->text, std::to_string(expected.score));
            EXPECT_EQ(card.goHighscoreIcon->object().isActive(), expected.isRecord);
            EXPECT_EQ(sound.count["reviewStar"], expected.soundsOfStars);
            EXPECT_EQ(sound.count["reviewTack"] > 0, pace == 1) << "a hurried card doesn't roll";
            card.object().destroy();
        }
    }
}

TEST_F(ToolkitWidgetsTest, ALevelBarStartsOverWithANewLevel) {
    auto& row = show<WidgetGameCompleteStaff>("WidgetGameCompleteStaff");
    row.ApplyLevelProgressItem({nullptr, "Ida", 3, 60, 0, 4, 80, ""});
    row.AnimateProgress(1.4f, {});
    driver.wait(1);
    EXPECT_NEAR(row.imageProgressBar->Fill(), 0.4f, 1e-5f);
    EXPECT_TRUE(row.goLevelUpContainer->isActive());
    EXPECT_EQ(row.textLevelUp->text, "Lvl. 4");
    EXPECT_EQ(sound.count["levelUp"], 1);
}

TEST_F(ToolkitWidgetsTest, SlidersShareOutTheWholeTime) {
    auto& step = show<WidgetDevelopmentStep>("WidgetDevelopmentStep");
    const auto ends = [&] {
        return std::to_string(int(step.time1->Fill() * 100 + 0.5f)) + " " +
               std::to_string(int(step.time2->Fill() * 100 + 0.5f));
    };
    int changes = 0;
    step.OnSliderValueChanged.add(&step, [&] { ++changes; });
    step.SetSliderValues({100, 0, 0});
    EXPECT_EQ(ends(), "80 90");
    EXPECT_GT(changes, 0);
    step.SetSliderValues({0, 0, 0});
    EXPECT_EQ(ends(), "33 67");
    step.SetSliderValues({10, 20});
    EXPECT_EQ(ends(), "33 67") << "takes three values only";

    office.manager->uiSettings.stage1SliderValues = {30, 60};
    office.developGame();
    step.Populate(office.missions->Stage1Missions);
    EXPECT_NEAR(step.GetSliderValues()[2], 0.333f, 0.001f) << "an old save may lack a value";
}

TEST_F(ToolkitWidgetsTest, AGuessedHintEndsInTheLanguagesQuestionMark) {
    Game& game = office.developGame();
    const StageMission& mission = *office.missions->Stage1Missions.front();
    game.topic = engine::service<Topics>().topics.front();
    engine::service<Knowledge>().setMissionWeightingKnowledge(office.company(), mission, game);
    auto& slider = show<WidgetDevelopmentSlider>("WidgetDevelopmentSlider");
    const InLanguage arabic(InLanguage::Language::Arabic);
    slider.Populate(mission, 30);
    EXPECT_EQ(slider.textHint->text, "+++");
    game.topic = engine::service<Topics>().topics.back();
    slider.Populate(mission, 30);
    EXPECT_EQ(slider.textHint->text, "+++؟");
}

TEST_F(ToolkitWidgetsTest, FlapsCountUpwardsToTheLastTarget) {
    auto& display = show<OldNumberDisplay>("OldNumberDisplay");
    const auto shown = [&] {
        std::string text;
        for (const OldNumberDigit* digit : display.object().all<OldNumberDigit>())
            text += digit->back->TextComponent()->text;
        return text;
    };
    const auto count = [&](int target) {
        engine::routines().start(display.LerpTowardsDisplay(target, [] { return 0.1f; }));
    };
    EXPECT_EQ(shown(), "0000000000");
    display.SetDisplay(990);
    count(1005);
    driver.wait(1);
    EXPECT_EQ(shown(), "0000001005");
    EXPECT_GE(sound.count["flipflap"], 2);
    EXPECT_LE(sound.count["flipflap"], 5) << "the flaps share one sound";

    count(9999);
    driver.wait(0.15);
    count(10000);
    driver.wait(2);
    EXPECT_EQ(shown(), "0000010000");
}

SalesCard saleOf(const Game& game, std::vector<double> log) {
    SalesCard sale;
    sale.id = game.id;
    sale.title = game.title;
    sale.unitsSold = 100;
    sale.unitPrice = 7;
    sale.nextSalesCash = 700;
    sale.salesCashLog = std::move(log);
    return sale;
}

struct SalesCardsTest : ToolkitWidgetsTest {
    SalesCardsTest() {
        for (const char* id : {"first", "second"}) {
            const auto game = std::make_shared<Game>(office.company());
            game->id = game->title = id;
            game->topic = engine::service<Topics>().topics.front();
            game->genre = engine::service<GameGenre>().Action;
            office.company().gameLog.push_back(game);
            column.addLoadedSalesCard(saleOf(*game, {4, 2}));
        }
        driver.wait(1);
        cards = column.object().all<WidgetSaleStatistics>();
    }
    void pull(int card, float share) {
        driver.dragBy("saleCard" + std::to_string(card),
                      {-share * (cards[0]->openWidth - cards[0]->closedWidth), 0});
        driver.wait(1);
    }

    WidgetGameSalesContainer& column = show<WidgetGameSalesContainer>("WidgetGameSalesContainer");
    std::vector<WidgetSaleStatistics*> cards;
};

TEST_F(SalesCardsTest, OneCardAtATimeOpensByATapOrAPull) {
    for (int i : {0, 1}) cards[std::size_t(i)]->buttonOpen->object().name = "saleCard" + std::to_string(i);
    const auto open = [&] { return std::to_string(cards[0]->IsOpen()) + std::to_string(cards[1]->IsOpen()); };
    driver.tap("saleCard0");
    driver.wait(1);
    EXPECT_EQ(open(), "10");
    driver.tap("saleCard1");
    driver.wait(1);
    EXPECT_EQ(open(), "01");
    pull(0, 0.4f);
    EXPECT_EQ(open(), "00");
    pull(0, 0.7f);
    EXPECT_EQ(open(), "10");
    pull(0, -0.7f);
    EXPECT_EQ(open(), "00");
}

TEST_F(SalesCardsTest, TheWeekGrowsWithTheGamesTime) {
    const Game& game = *office.company().gameLog.front();
    const WidgetSaleBars& bars = *cards[0]->saleBars;
    column.updateSalesCard(saleOf(game, {4, 2, 8}));
    EXPECT_EQ(bars.Weeks().size(), 3u);
    office.manager->pause(false);
    driver.wait(10);
    EXPECT_LT(bars.Progress(4), 0.1f) << "the game is paused";
    office.manager->resume(false);
    driver.until("the week is over", [&] { return bars.Progress(4) == 1; });
    driver.frames(4);
    EXPECT_EQ(cards[0]->textUnits->text, "Units: 200");
    column.removeSalesCard("first", true);
    column.updateSalesCard(saleOf(game, {4, 2}));  // while it slides out
    driver.wait(1);
    EXPECT_EQ(column.SalesWidgetsCount(), 1);
    column.addLoadedSalesCard(saleOf(game, {4, 2}));
    EXPECT_EQ(column.GetWidget("first"), cards[0]) << "comes from the pool";
    EXPECT_EQ(bars.Weeks().size(), 2u);
}

// Sales that fall for longer than a card remembers must not look as if they rose.
TEST_F(SalesCardsTest, ARestartChangesNoBar) {
    const Game& game = *office.company().gameLog.front();
    std::vector<double> log{4, 2};
    for (double sales = 500; sales > 100; sales -= 10) {
        log.push_back(sales);
        if (log.size() > SalesCard::maxWeeks) log.erase(log.begin());
        column.updateSalesCard(saleOf(game, log));
    }
    const auto shown = cards[0]->saleBars->Weeks();
    EXPECT_EQ(shown.size(), SalesCard::maxWeeks);
    column.removeSalesCard("first", false);
    column.addLoadedSalesCard(saleOf(game, log));
    EXPECT_EQ(cards[0]->saleBars->Weeks(), shown);
}

TEST_F(SalesCardsTest, ARestoredCardShowsTheUpkeepOfItsOwnWeeks) {
    column.clearSalesCards();
    SalesCard sale = saleOf(*office.company().gameLog.front(), {100, 50});
    sale.maintenanceLog = {90, 80, 20, 10};
    column.addLoadedSalesCard(sale);
    const std::vector<WidgetSaleBars::Week> weeks{{1, 0.2f}, {0.5f, 0.1f}};
    EXPECT_EQ(column.GetWidget("first")->saleBars->Weeks(), weeks);
}

TEST_F(SalesCardsTest, ARestoredCardGoesOnCountingWithinTheWeek) {
    column.clearSalesCards();
    office.manager->gameTime = 2.5 * GameManager::millisecondsPerWeek;
    column.addLoadedSalesCard(saleOf(*office.company().gameLog.front(), {4, 2}));
    EXPECT_EQ(column.GetWidget("first")->textUnits->text, "Units: 150");
}

TEST_F(SalesCardsTest, TheFirstUpkeepIsComparedWithAllSalesNotWithTheRoyalties) {
    column.clearSalesCards();
    SalesCard sale = saleOf(*office.company().gameLog.front(), {700});
    sale.unitsSold = 0;
    sale.royaltyRate = 0.1;
    sale.nextMaintenance = 280;
    column.addInitialSalesCard(sale);
    EXPECT_FLOAT_EQ(column.GetWidget("first")->saleBars->Weeks().at(0).second, 0.04f);
}

TEST_F(SalesCardsTest, AnOnlineGameStaysOnTheMarketForAPackThatIsMadeForIt) {
    column.clearSalesCards();
    Game& game = *office.company().gameLog.front();
    game.flags.mmo = true;
    column.addLoadedSalesCard(saleOf(game, {4, 2}));
    WidgetSaleStatistics& card = *column.GetWidget("first");
    EXPECT_TRUE(card.buttonTakeOffMarket->IsInteractable());
    card.buttonOpen->object().name = "open";
    driver.tap("open");
    Game& pack = office.developGame();
    pack.flags.isExtensionPack = true;
    pack.sequelTo = game.id;
    driver.wait(1);
    EXPECT_FALSE(card.buttonTakeOffMarket->IsInteractable());
}

TEST_F(ToolkitWidgetsTest, ATypedNameCannotBreakAMessageIntoPages) {
    auto& field = show<KVTInputFieldRichText>("NameField");
    driver.frames(2);
    driver.tap(field.object());
    driver.type("Alpha{n}<b>Beta <3 ");
    driver.press(engine::Key::Enter);
    EXPECT_EQ(field.Text(), "Alpha(n)<b›Beta <3");
    for (const bool isOwn : {false, true}) {
        field.SetText("Name", isOwn);
        driver.tap(field.object());
        EXPECT_EQ(field.Text(), isOwn ? "Name" : "") << "only a preset is cleared";
        driver.press(engine::Key::Enter);
    }
}

TEST_F(ToolkitWidgetsTest, ThePencilBesideANameBeginsItsEditing) {
    auto& field = show<KVTInputFieldRichText>("NameField");
    field.SetText("Please Do Not Feed the Dinosaur", true);
    driver.frames(2);
    driver.tapAt(field.object().findPath("pencil")->worldPosition() + engine::Vec2{0, 5});
    EXPECT_TRUE(field.InputField()->isFocused());
    driver.type("!");
    EXPECT_EQ(field.Text(), "Please Do Not Feed the Dinosaur!") << "behind its second line";
}

TEST_F(ToolkitWidgetsTest, ALaboratorysSliderSetsItsBudget) {
    Company& company = office.company();
    company.currentLevel = 4;
    company.flags.hwLabUnlocked = true;
    company.flags.hwBudget = 0.3;
    auto& labs = show<WidgetLabs>("WidgetLabs");
    labs.setupHwCrew();
    labs.setupRndCrew();
    EXPECT_TRUE(labs.hwStatusCard->IsEnabled());
    EXPECT_FALSE(labs.rndStatusCard->IsEnabled()) << "is still locked";
    EXPECT_EQ(company.flags.hwBudget, 0.3) << "only the player changes it";
    EXPECT_FALSE(labs.hwStatusCard->sliderBudget->object().isActive());
    labs._zoneChanged(0, true);
    driver.wait(0.5);
    EXPECT_TRUE(labs.hwStatusCard->sliderBudget->object().isActive());
    labs.hwStatusCard->sliderBudget->setValue(0.75f);
    EXPECT_EQ(company.flags.hwBudget, 0.75);
    EXPECT_EQ(company.flags.rndBudget, 1);
}

TEST_F(ToolkitWidgetsTest, AConsoleKeepsItsNameInEveryLanguage) {
    auto& button = *show<WidgetLabs>("WidgetLabs").hwStatusCard;
    const InLanguage german(InLanguage::Language::German);
    ResearchItem project;
    project.name = "Legend";
    project.id = ResearchItem::customConsoleId;
    button.ShowProject(&project);
    EXPECT_EQ(button.textProjectTitle->text, "Legend");
    project.id = "AAA";
    button.ShowProject(&project);
    EXPECT_EQ(button.textProjectTitle->text, "Legende") << "the name of an achievement";
}

TEST_F(ToolkitWidgetsTest, ALaboratorysCardFollowsTheLanguageWhileTheGameStands) {
    office.company().currentLevel = 4;
    office.company().flags.hwLabUnlocked = true;
    const auto project = office.manager->currentHwProject = std::make_shared<ResearchItem>();
    project->name = "Legend";
    project->id = "AAA";
    auto& labs = show<WidgetLabs>("WidgetLabs");
    labs.setupHwCrew();
    office.manager->pause(true);
    driver.frames(1);
    GameController::Instance()->SetLanguageKVT("de");
    EXPECT_EQ(labs.hwStatusCard->textProjectTitle->text, "Legende");
    GameController::Instance()->SetLanguageKVT("en");
}

struct StaffSlotsTest : ToolkitWidgetsTest {
    StaffSlotsTest() {
        float x = -450;
        for (const char* name : {"ida", "kofi", "left", "right"}) {
            StaffSlot& slot = show<StaffSlot>("StaffSlot", {x += 180, 0});
            slot.object().name = name;
            slots.push_back(&slot);
        }
        for (int i : {0, 1}) {
            slots[std::size_t(i)]->isStaffWidget = true;
            slots[std::size_t(i)]->isAcceptingOtherStaffItems = false;
            slots[std::size_t(i)]->AssignToSlot(std::to_string(i + 1));
        }
        for (int i : {2, 3}) slots[std::size_t(i)]->OnDropped.add(&screen, [this] { ++drops; });
        driver.frames(2);
    }
    std::string after(std::string_view from, std::string_view to) {
        driver.drag(from, to);
        driver.frames(2);
        std::string text;
        for (StaffSlot* slot : slots) text += slot->IsOccupied() ? slot->StaffId() : "-";
        return text;
    }

    std::vector<StaffSlot*> slots;
    int drops = 0;
};

TEST_F(StaffSlotsTest, FacesGoWhereTheyAreDropped) {
    EXPECT_EQ(after("ida", "left"), "121-") << "the tile keeps its face";
    EXPECT_EQ(after("kofi", "right"), "1212");
    EXPECT_EQ(after("left", "right"), "1221") << "they change places";
    EXPECT_EQ(after("ida", "left"), "1211") << "a face from a tile replaces the one there";
    EXPECT_EQ(drops, 4);
    EXPECT_EQ(after("left", "kofi"), "1211") << "tiles take nobody";
    driver.dragBy("left", {0, 300});
    driver.dragBy("ida", {0, 300});
    EXPECT_EQ(after("right", "right"), "1211");
    slots[3]->Clear();
    EXPECT_EQ(after("left", "right"), "12-1");
    EXPECT_EQ(after("left", "right"), "12-1") << "there is nobody to drag";
}

TEST_F(StaffSlotsTest, ASlotIsFreeWhileItsFaceIsAway) {
    auto& input = engine::interface().input;
    const engine::Vec2 away = slots[2]->object().worldPosition() + engine::Vec2{0, 200};
    after("ida", "left");
    input.press(slots[2]->object().worldPosition());
    driver.frames(2);
    input.move(away);
    driver.frames(2);
    EXPECT_TRUE(driver.seek("left/widgetEmpty") && !driver.seek("left/nameText"));
    input.release(away);
    driver.frames(2);
    EXPECT_TRUE(!driver.seek("left/widgetEmpty") && driver.seek("left/nameText"));
}

TEST_F(StaffSlotsTest, AScreenThatClosesEndsTheDrag) {
    auto& input = engine::interface().input;
    const engine::Vec2 start = slots[0]->object().worldPosition();
    input.press(start);
    driver.frames(2);
    input.move(start + engine::Vec2{60, 60});
    driver.frames(2);
    screen.setActive(false);
    driver.frames(2);
    input.release(start);
    screen.setActive(true);
    driver.frames(2);
    EXPECT_EQ(after("kofi", "left"), "122-") << "another drag can begin";
}

}  // namespace
}  // namespace Quorvane::KVT
