// The pages around the game, with a company at hand.
#include <cstdio>
#include <filesystem>

#include "Shots.h"
#include "app/root/Application.h"
#include "content/Achievements.h"
#include "engine/services/Configuration.h"
#include "model/persistence/DataStore.h"

namespace {

using namespace Quorvane::KVT;

class Visitor {
public:
    explicit Visitor(Player& player) : player_(player) {}

    void foundCompany() {
        player_.start();
        player_.untilState("GameStateCreateNewCompany");
        player_.readNotes();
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
        page("buttonHighscore", "no-scores");
        for (const auto& [name, score] : scores) engine::service<DataStore>().setScore(name, name, score);
        for (const char* name : {"Highscore", "Achievements", "Help", "Credits", "Settings"})
            page(std::string("button") + name, name);
        tap("buttonSettings");
        page("buttonLanguage", "language");
        page("buttonNotificationSettings", "messages");
        tap("buttonPrivacy", "privacy");
        player_.driver.press(engine::Key::Back);
        player_.driver.press(engine::Key::Back);
        tap("buttonHelp");
        player_.driver.wait(1);
        player_.driver.tap(*player_.driver.seekText(KVTExtensions::localize("Stage 2")));
        player_.driver.wait(0.5);
        player_.look("help-text");
        player_.driver.press(engine::Key::Back);
        tap("buttonNewsletter", "newsletter");
        player_.driver.press(engine::Key::Back);
    }
    void visitSaves() {
        tap("buttonLoad", "load");
        tap("layoutContent/buttonSettings", "slot-without-service");
        player_.driver.press(engine::Key::Back);
        engine::service<engine::Configuration>().serviceAddress = "https://service.invalid";
        tap("buttonLoad");
        tap("layoutContent/buttonSettings", "slot");
        tap("buttonShare", "upload");
        tap("widgetPopupShareMenu/buttonClose/button");
        player_.driver.frames(5);
        tap("WidgetEmptySaveSlot", "free-slot");
        tap("buttonGetSharedGame", "download");
        tap("widgetPopupShareMenu/buttonClose/button");
        engine::service<DataStore>().saveToSlotAsync("2", "{\"company\":{}}", {}, {});
        engine::service<GameManager>().openLoadView();
        engine::service<GameManager>().loadGame("2");
        player_.driver.wait(1.5);
        player_.look("load-failed");
        tap("PanelPromptYesNo/buttonNo");
        player_.driver.press(engine::Key::Back);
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
                              engine::HostOptions options = studio.options();
                              // Opens the sharing pages; nothing is sent.
                              options.configuration.serviceAddress = "https://service.invalid";
                              engine::Host host(std::move(options));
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
