// The pages around the game, with a company at hand.
#include <chrono>
#include <cmath>

#include "Shots.h"
#include "app/root/Application.h"
#include "content/Achievements.h"
#include "engine/services/Configuration.h"
#include "events/Tutorial.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/screens/main/saves/WidgetPopupShareMenu.h"

namespace {

using namespace Quorvane::KVT;

// The higher the number, the older the company; 0 is the automatic slot.
SaveGameData sampleSlot(int number) {
    const char* names[] = {"Moonlit Games", "Moonlit Games", "Owl & Sons", "Copper Kite",
                           "Paper Boat Interactive"};
    SaveGameData game;
    game.slot = number ? std::to_string(number) : "auto";
    game.companyName = names[number];
    game.level = std::max(number, 1);
    game.currentWeek = 37 + 90 * number * number;
    game.cash = number == 2 ? -87500 : 70000 * std::pow(7, number);
    game.fans = 420 + 61500 * number * number;
    game.pirateMode = number == 2;
    game.saveTime = Date::instant() - std::chrono::hours(1 + 20 * number * number);
    return game;
}

class Visitor {
public:
    explicit Visitor(Player& player) : player_(player) {}

    void foundCompany() {
        player_.start();
        player_.untilState("GameStateCreateNewCompany");
        player_.readNotes();
        tap("buttonNextBody", "founding");
        tap("toggleSettings", "advanced");
        tap("buttonGameLength", "career-length");
        tap("popupGameLength/buttonDefault");
        tap("buttonPirateMode", "pirate-mode");
        tap("popupPirateMode/buttonOnOff");
        player_.foundCompany("Moonlit Games");
    }
    // The menu over the office at its longest, by the developer's shortcuts.
    void visitOffice() {
        GameController::Instance()->isDebugUIEnabled = true;
        player_.driver.wait(0.5);
        player_.look("developer-menu");
        for (const char* tool : {"Research All", "Research Flags", "Close Debug Menu"}) {
            player_.driver.tap(*player_.driver.seekText(tool));
            player_.driver.frames(3);
        }
        player_.openCommands("Develop New Game...");
        player_.driver.press(engine::Key::Back);
    }
    void visitPages() {
        const std::pair<const char*, double> scores[] = {{"Moonlit Games", 8111900},
                                                         {"Copper Kite", 12450300},
                                                         {"Paper Boat Interactive", 5230100},
                                                         {"Owl & Sons", 940500}};
        GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        player_.driver.wait(1);
        player_.look("menu");
        tap("buttonNewsletter", "no-service");
        page("buttonHighscore", "no-scores");
        for (const auto& [name, score] : scores) engine::service<DataStore>().setScore(name, name, score);
        auto& achievements = engine::service<Achievements>();
        for (const char* id : {"goodCombo", "engine100k", "gold", "fullHouse"})
            if (const auto* earned = achievements.getWidthId(id)) achievements.activate(*earned);
        engine::service<GameManager>().checkAchievements();
        player_.driver.wait(30);  // until their banners have gone
        for (const char* name : {"Highscore", "Achievements", "Help", "Credits", "Settings"})
            page(std::string("button") + name, name);
        tap("buttonSettings");
        page("buttonLanguage", "language");
        page("buttonNotificationSettings", "messages");
        tap("buttonPrivacy", "privacy");
        tap("PanelPromptYesNo/buttonYes", "opted-out");
        player_.driver.press(engine::Key::Back);
        tap("buttonHelp");
        player_.driver.wait(1);
        player_.driver.tap(*player_.driver.seekText(KVTExtensions::localize("Stage 2")));
        player_.driver.wait(0.5);
        player_.look("help-text");
        player_.driver.press(engine::Key::Back);
        engine::service<GameManager>().company->tutorialMessagesShown.clear();
        for (const TutorialMessage& message : engine::service<Tutorial>().m.getAll())
            engine::service<GameManager>().company->tutorialMessagesShown.push_back(message.id);
        tap("buttonHelp");
        player_.driver.wait(2);
        player_.look("help-all");
        player_.driver.tap(*player_.driver.seekText(KVTExtensions::localize("Hints")));
        tap("buttonNextHint", "help-tutorial");
        player_.driver.press(engine::Key::Back);
    }
    void visitSaves() {
        tap("buttonLoad", "load");
        tap("layoutContent/buttonSettings", "slot-without-service");
        player_.driver.press(engine::Key::Back);
        player_.driver.press(engine::Key::Back);
        engine::service<engine::Configuration>().serviceAddress =
            "https://service.invalid";  // nothing is sent
        GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        player_.driver.wait(0.7);
        tap("buttonNewsletter", "newsletter");
        player_.driver.press(engine::Key::Back);
        tap("buttonLoad");
        tap("layoutContent/buttonSettings", "slot");
        tap("buttonDelete", "slot-deletion");
        tap("PanelPromptYesNo/buttonNo");
        tap("layoutContent/buttonSettings");
        tap("buttonShare", "upload");
        auto& popup = *player_.driver.find("widgetPopupShareMenu").get<WidgetPopupShareMenu>();
        popup.ShowCode("K7QX2M");
        player_.look("upload-code");
        tap("widgetPopupShareMenu/buttonClose/button");
        player_.driver.frames(5);
        tap("WidgetEmptySaveSlot", "free-slot");
        tap("buttonGetSharedGame", "download");
        popup.ShowDownload({}, sampleSlot(3), sampleSlot(2));
        player_.look("download-replace");
        tap("widgetPopupShareMenu/buttonClose/button");
        engine::service<DataStore>().saveToSlotAsync("2", "{\"company\":{}}", {}, {});
        engine::service<GameManager>().openLoadView();
        engine::service<GameManager>().leaveAndLoad("2");
        player_.driver.wait(1.5);
        player_.look("load-failed");
        tap("PanelPromptYesNo/buttonYes");
        auto& view = engine::service<PanelSaveGamesView>();
        view.showLoadView({sampleSlot(0), sampleSlot(1), sampleSlot(2), sampleSlot(3), sampleSlot(4)});
        player_.driver.wait(0.7);
        player_.look("load-full");
        SaveGameData elsewhere = sampleSlot(2), here = sampleSlot(3);
        elsewhere.isInCloud = true;
        here.slot = SaveSlots::latestOf(here.slot);
        view.showSaveGameMismatch(elsewhere, here, {}, {}, {}, false);
        player_.driver.wait(0.7);
        player_.look("load-two-copies");
        view.showStates(sampleSlot(2), sampleSlot(3), {}, {}, {});
        player_.driver.wait(0.7);
        player_.look("load-two-states");
    }

private:
    void tap(std::string_view path, std::string_view picture = {}) {
        player_.driver.tap(path);
        player_.driver.wait(0.7);
        if (!picture.empty()) player_.look(picture);
    }
    void page(std::string_view button, std::string_view picture) {
        tap(button);
        player_.driver.wait(1);
        player_.look(picture);
        player_.driver.press(engine::Key::Back);
        player_.driver.wait(0.3);
    }

    Player& player_;
};

const Subject menuSubject(Subject::Way, "menu", "[FOLDER]", "the pages around the game",
                          [](const Studio& studio) {
                              engine::Host host(studio.options());
                              StartApplication();
                              Player player(host, studio.album("menu"));
                              player.driver.frames(5);
                              studio.speak();
                              walk(player, [&] {
                                  Visitor visitor(player);
                                  visitor.foundCompany();
                                  visitor.visitOffice();
                                  visitor.visitPages();
                                  visitor.visitSaves();
                              });
                          });

}  // namespace
