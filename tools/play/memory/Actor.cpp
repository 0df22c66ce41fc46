#include "play/memory/Actor.h"

#include <algorithm>

#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "ui/screens/main/saves/ShareGameController.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace elephant {

using Quorvane::KVT::GameController;
using Quorvane::KVT::SaveGameData;
using Quorvane::KVT::SaveSlots;
using Quorvane::KVT::WidgetSaveSlot;

std::function<void()> Actor::tap(std::string path) {
    return [this, path = std::move(path)] { computer_.driver().tap(path); };
}

std::function<void()> Actor::goBackTo(std::string path) {
    return [this, path = std::move(path)] {
        computer_.choice = Computer::Choice::Earlier;
        computer_.driver().tap(path);
    };
}

Actions Actor::possible() {
    Actions actions;
    const auto isSeen = [this](const char* path) { return computer_.driver().seek(path) != nullptr; };
    addMishaps(actions);
    if (isSeen("PanelPromptYesNo/goNotification")) {
        actions.push_back({"yes", 6, [this] { answerYes(); }});
        actions.push_back({"no", 3, [this] { answerNo(); }});
    } else if (isSeen("widgetSaveSettings")) {
        actions.push_back({"delete", 5, tap("widgetSaveSettings/buttonDelete")});
        actions.push_back({"popup-close", 2, tap("widgetSaveSettings/buttonClose/button")});
    } else if (isSeen("goSlotsMismatch")) {
        const bool isCloud = isSeen("textsCloud");
        const auto choose = [=, this](const char* tile) {
            return [=, this] {
                using enum Computer::Choice;
                computer_.choice = isCloud ? BetweenAll : None;
                computer_.driver().tap(tile);
            };
        };
        actions.push_back({"left", 5, choose("widgetSlotMismatchCloud/button")});
        actions.push_back({"right", 5, choose("widgetSlotMismatchLocal/button")});
        actions.push_back({"back", 2, [this] { computer_.driver().press(engine::Key::Back); }});
    } else if (isSeen("goSlots")) {
        addTiles(actions);
    } else {
        addScreen(actions);
    }
    return actions;
}

// --- what happens to the computer

void Actor::addMishaps(Actions& actions) {
    if (mayFillDisk && !computer_.isDiskFull())
        actions.push_back({"disk-full", 0.3, [this] { computer_.setDiskFull(true); }});
    if (computer_.isDiskFull())
        actions.push_back({"disk-room", 1.2, [this] { computer_.setDiskFull(false); }});
    if (mayTurnClock) actions.push_back({"clock-back", 0.3, [this] { computer_.setClockBack(3); }});
}

// --- the saved games

void Actor::addTiles(Actions& actions) {
    engine::Driver& driver = computer_.driver();
    const bool isLoad = driver.seek("PanelSaveGamesView/back");
    for (WidgetSaveSlot* tile : driver.find("PanelSaveGamesView/layoutContent").all<WidgetSaveSlot>()) {
        const SaveGameData shown = tile->Shown();
        const auto tapOn = [=, this](auto* button, bool isEarlier) {
            return [=, this, opens = isLoad && button == tile->button.get()] {
                if (isEarlier) computer_.lastPlayed = computer_.lastPlayedIn(shown.slot);
                opens ? tapToOpen(shown.uid, button->object()) : computer_.driver().tap(button->object());
                tapped_ = shown;
                if (isEarlier) computer_.choice = Computer::Choice::Earlier;
            };
        };
        const bool isEarlier = isLoad && shown.slot == SaveSlots::automatic;
        actions.push_back({"tile:" + shown.slot, 2, tapOn(tile->button.get(), isEarlier)});
        if (isLoad)
            actions.push_back({"settings:" + shown.slot, 0.35, tapOn(tile->buttonSettings.get(), false)});
    }
    if (isLoad)
        for (const std::string slot : SaveSlots::playerSlots)
            actions.push_back({"import:" + slot, 0.15, [=, this] { import(slot); }});
    if (driver.seek("PanelSaveGamesView/buttonClose"))
        actions.push_back({"view-close", 1.5, tap("PanelSaveGamesView/buttonClose")});
    actions.push_back({"back", 1, [this] { computer_.driver().press(engine::Key::Back); }});
}

void Actor::answerYes() {
    const bool deletes = computer_.driver().seekText("Do you really want to delete this save slot?");
    if (deletes || computer_.driver().seekText("Do you really want to overwrite this game?")) giveUp(tapped_);
    if (computer_.driver().seekText(
            "All that was played since then will be lost. Do you really want to load this game?")) {
        computer_.choice = Computer::Choice::Earlier;
        if (computer_.isDriveHere())
            computer_.lastPlayed = computer_.lastPlayedIn(tapped_.slot);
        else if (computer_.lastPlayed.uid.empty())
            computer_.lastPlayed = computer_.shownBy(tapped_);
    }
    computer_.driver().wait(0.6);
    computer_.driver().tap("PanelPromptYesNo/buttonYes");
}

void Actor::answerNo() {
    computer_.goesOnUnsaved =
        computer_.driver().seekText("Your game could not be saved. Is there enough free space?");
    computer_.driver().tap("PanelPromptYesNo/buttonNo");
}

// The state that a tile shows, and what led to it.
void Actor::giveUp(const SaveGameData& saveGame) {
    if (saveGame.slot == SaveSlots::automatic) return;
    if (saveGame.isReadable) computer_.memory.giveUp(computer_.shownBy(saveGame));
}

// Another player's game, fetched by its code.
void Actor::import(const std::string& slot) {
    auto& store = engine::service<Quorvane::KVT::DataStore>();
    const auto saves = Computer::manager().getSaveGames();
    std::string text = saves.empty() ? "" : store.getLocalSlot(saves.front().slot).value_or("");
    const std::string uid = State::of(text).uid;
    if (uid.empty()) return;
    const std::string foreign = "imported " + computer_.name + std::to_string(++companies_);
    for (std::size_t at = 0; (at = text.find(uid, at)) != text.npos; at += foreign.size())
        text.replace(at, uid.size(), foreign);
    const auto tile = std::ranges::find(saves, slot, &SaveGameData::slot);
    const auto replaced = tile == saves.end() ? std::nullopt : std::optional(*tile);
    if (replaced) giveUp(*replaced);
    computer_.expected.clear();
    Quorvane::KVT::SavegameBundle bundle;
    bundle.saveHeader = R"({"companyName":"x","saveTime":"2020-01-01T00:00:00Z"})";
    bundle.saveFile = bundle.levels[0] = text;
    engine::service<Quorvane::KVT::ShareGameController>().Import(slot, replaced, bundle, true);
    computer_.frames(2);  // like the tap with which a player begins it
}

// --- the other screens

void Actor::addScreen(Actions& actions) {
    const std::string screen = computer_.screen();
    const auto add = [&](const char* name, double weight, std::function<void()> run) {
        actions.push_back({name, weight, std::move(run)});
    };
    if (screen == "SplashScreen") {
        add("start", 5, [this] { goOn("PanelSplashScreen/buttonStart"); });
        add("menu", 3, tap("PanelSplashScreen/buttonMenu"));
    } else if (screen == "MainMenu") {
        const std::string go = "PanelMainMenu/buttonContinue";
        // It names no company: without a running one, it opens what any machine has played last.
        const bool isKnown = computer_.isInPlay() || !computer_.hasCloud;
        if (computer_.driver().seek(go))
            add("continue", 3, [=, this] {
                if (isKnown) return goOn(go);
                computer_.expected.clear();
                computer_.driver().tap(go);
            });
        add("new", 3, tap("PanelMainMenu/buttonNew"));
        add("save", 1.5, [this] { save(); });
        add("load", 5, tap("PanelMainMenu/buttonLoad"));
    } else if (screen == "CreateNewCompany") {
        add("found", 7, [this] { found(); });
        add("menu", 1.5, [this] { computer_.driver().press(engine::Key::Back); });
    } else if (screen == "Bankruptcy") {
        add("restart", 6, [this] {
            const std::string uid = Computer::manager().company->uid;
            goThroughBankruptcy("buttonConfirm");
            computer_.choice = Computer::Choice::Earlier;
            computer_.expected.push_back(uid);
        });
        add("startover", 6, [this] { goThroughBankruptcy("buttonNewGame"); });
    } else if (screen == "Main" && computer_.isInPlay()) {
        addOffice(actions);
    }
}

void Actor::goOn(const std::string& button) {
    const auto next = Computer::manager().getGameToContinue();
    const std::string uid = computer_.isInPlay() ? Computer::manager().company->uid : next ? next->uid : "";
    uid.empty() ? computer_.driver().tap(button) : tapToOpen(uid, computer_.driver().find(button));
}

void Actor::tapToOpen(const std::string& uid, engine::Object& button) try {
    computer_.expected.push_back(uid);
    computer_.driver().tap(button);
} catch (const engine::DriverError&) {  // something covers it
    if (!computer_.expected.empty()) computer_.expected.pop_back();
    throw;
}

void Actor::save() {
    computer_.driver().tap("PanelMainMenu/buttonSave");
    if (!Computer::manager().canSaveActualGame() || computer_.isDiskFull()) return;
    computer_.settle();
    computer_.promise("saved");
}

// Half of the players keep the default name.
void Actor::found() {
    engine::Driver& driver = computer_.driver();
    if (++companies_ % 2) {
        driver.tap("PanelCreateNewCompany/inputCompanyName");
        for (int i = 0; i < 20; ++i) driver.press(engine::Key::Backspace);
        driver.type("Studio " + std::to_string(companies_));
        driver.press(engine::Key::Enter);
        driver.frames(5);
    }
    driver.tap("PanelCreateNewCompany/buttonContinue");
}

void Actor::goThroughBankruptcy(const std::string& button) {
    engine::Driver& driver = computer_.driver();
    while (!driver.seek("PanelBankruptcy/buttonNewGame")) {
        driver.untilSeen("PanelBankruptcy/buttonConfirm");
        driver.wait(0.2);
        if (!driver.seek("PanelBankruptcy/buttonNewGame")) driver.tap("PanelBankruptcy/buttonConfirm");
        driver.frames(5);
    }
    driver.wait(0.7);
    driver.tap("PanelBankruptcy/" + button);
}

// --- the office

void Actor::addOffice(Actions& actions) {
    actions.push_back({"menu", 5, [this] { openMenu(); }});
    if (Computer::manager().isGamePaused()) return;
    actions.push_back({"play", 8, [this] { play(); }});
    actions.push_back({"autosave", 2.5, [this] {
                           Computer::manager().autoSave();
                           if (!computer_.isDiskFull()) computer_.promise("autosaved");
                       }});
    actions.push_back({"bankrupt", 0.7, [] {
                           Computer::manager().company->cash = -1e7;
                           GameController::Instance()->ChangeStateNoFade("GameStateBankruptcy");
                       }});
    if (Computer::manager().company->currentLevel > 2) return;
    actions.push_back(
        {"move", 0.4, [this] {
             auto& events = engine::service<Quorvane::KVT::DecisionNotifications>();
             auto& company = *Computer::manager().company;
             company.cash = 2e7;
             (company.currentLevel == 1 ? events.moveToLevel2 : events.moveToLevel3)->complete({0});
         }});
}

void Actor::openMenu() {
    for (int i = 0; i < 5 && computer_.screen() == "Main"; ++i) {
        computer_.driver().press(engine::Key::Back);
        computer_.driver().wait(0.4);
    }
}

// For a week and a half.
void Actor::play() {
    const auto company = Computer::manager().company;
    State::mark(*company, computer_.memory.countBout());
    company->cash = std::max(company->cash, 50000.0) + 1;
    const double end = company->currentWeek + 1.5;
    computer_.driver().until(
        "some weeks",
        [&] {
            computer_.player().answerOnce();
            return Computer::manager().company != company || company->currentWeek > end ||
                   computer_.screen() != "Main";
        },
        60);
}

}  // namespace elephant
