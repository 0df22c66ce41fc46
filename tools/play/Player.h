#pragma once

#include <filesystem>
#include <string_view>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/Engine.h"
#include "engine/host/Driver.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/TopicType.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/ClickLock.h"

// Plays the whole game by taps alone and can save screenshots as it goes.
class Player {
public:
    explicit Player(engine::Host& host, std::filesystem::path pictures = {})
        : driver(host), pictures_(std::move(pictures)) {}

    engine::Driver driver;

    void look(std::string_view name) {
        if (!pictures_.empty()) driver.shoot(pictures_, name);
    }
    void untilSeen(std::string_view path) {
        driver.untilArrived(path, [&] { return driver.seek(path) != nullptr; });
    }
    void untilState(std::string_view state) {
        driver.untilArrived(state, [&] { return isIn(state); });
    }

    void untilLoaded() {
        untilState("GameStateSplashScreen");
        driver.untilSeen("PanelSplashScreen/textTapToStart");
    }
    void start() {
        untilLoaded();
        look("splash");
        driver.tap("PanelSplashScreen/buttonStart");
    }
    void continueGame() {
        untilLoaded();
        look("splash");
        driver.tap("PanelSplashScreen/buttonStart");
        untilState("GameStateMain");
        driver.wait(2);
        readNotes();
        look("office");
    }
    void visitMenu() {
        Quorvane::KVT::GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        driver.untilSeen("PanelMainMenu/buttonContinue");
        readNotes();
        look("menu");
        driver.tap("PanelMainMenu/buttonSettings");
        driver.wait(0.5);
        look("settings");
        driver.tap("PanelMainMenu/buttonLanguage");
        driver.wait(1);
        look("language");
        driver.press(engine::Key::Back);
        driver.wait(0.4);  // each page rises
        driver.tap("PanelMainMenu/buttonNotificationSettings");
        driver.wait(0.5);
        look("notification-settings");
        driver.press(engine::Key::Back);
        driver.press(engine::Key::Back);
        driver.wait(0.4);
        driver.tap("PanelMainMenu/buttonLoad");
        driver.wait(0.5);
        look("load");
        driver.tap("layoutContent/buttonSettings");
        driver.wait(0.3);
        look("slot-settings");
        driver.tap("widgetSaveSettings/buttonClose/button");
        driver.tap("PanelSaveGamesView/buttonClose");
    }
    void answerOnce() {
        readNote();
        answerLetter();
    }
    bool isTold() const {
        return driver.seek("PanelTutorial") || driver.seek("PanelNotifications/goNotification");
    }
    void readNotes() {
        driver.wait(0.8);
        while (isTold()) {
            readNote();
            answerLetter();
            driver.wait(0.1);
        }
    }
    void foundCompany(std::string_view name) {
        untilState("GameStateCreateNewCompany");
        readNotes();
        driver.wait(0.5);
        look("new-company");
        driver.tap("PanelCreateNewCompany/toggleFemale");
        driver.tap("PanelCreateNewCompany/buttonNextHair");
        driver.tap("PanelCreateNewCompany/buttonNextBody");
        driver.tap("PanelCreateNewCompany/inputCompanyName");
        driver.type(name);
        driver.press(engine::Key::Enter);
        driver.frames(5);
        look("founder");
        driver.tap("PanelCreateNewCompany/buttonContinue");
        untilState("GameStateMain");
        driver.wait(2);
        readNotes();
        look("office");
    }

    // From the first idea to the reviews, answering any dialog that opens meanwhile.
    void makeGame() {
        startDevelopment("Simulation");
        makeStages();
        releaseGame();
    }
    void startDevelopment(const std::string& genre) {
        openConcept();
        chooseConcept(genre);
        driver.tap("buttonNext");
        driver.wait(0.6);
        confirm("PanelDevelopNewGame", "graphics");
    }
    void makeStages() {
        for (int stage = 0; stage < 3; ++stage) confirm("PanelDevelopmentStage", "stage");
    }
    void openConcept() {
        command("Develop New Game...");
        waitFor("buttonTopic");
        readNotes();
    }
    void chooseConcept(const std::string& genre) {
        const auto& company = *engine::service<Quorvane::KVT::GameManager>().company;
        choose("buttonTopic", company.topics.front()->NameLocalized());
        choose("buttonGenre", Quorvane::KVT::KVTExtensions::localize(genre, "genre"));
        choose("buttonPlatform", "PC");
        look("concept");
    }
    // The button may appear just after a letter has been answered, while all buttons are still locked.
    void finishGame() {
        waitFor("PanelMain/buttonFinishGame");
        driver.wait(1);  // the note about this button comes a moment after it
        readNotes();
        waitFor("Finish Game", [&] {
            const bool isCovered = driver.seek("PanelLoading") || driver.seek("notificationBackground") ||
                                   driver.seek("PanelNotifications/goNotification");
            return driver.seek("PanelMain/buttonFinishGame") && !isCovered && !areClicksLocked();
        });
        look("finished");
        driver.tap("PanelMain/buttonFinishGame");
    }
    void releaseGame() {
        finishGame();
        if (!pictures_.empty()) {
            waitFor("PanelGameComplete/goBonusDescription");
            driver.wait(1.6);
            look("release-bonus");
        }
        confirm("PanelGameComplete", "release");
        waitFor("PanelReviews/buttonConfirm");
        driver.wait(2);  // the last score is still rolling
        confirm("PanelReviews", "reviews");
        const auto& company = *engine::service<Quorvane::KVT::GameManager>().company;
        waitFor("the first sales", [&] { return company.gameLog.back()->unitsSold > 0; });
        readNotes();
        look("sales");
    }

    // What the office, or the person under the finger, has to offer; by its English name.
    void command(std::string_view name, engine::Vec2 place = {667, 480}) {
        openCommands(name, place);
        tapText(Quorvane::KVT::KVTExtensions::localize(name));
    }
    void openCommands(std::string_view name, engine::Vec2 place = {667, 480}) {
        const std::string text = Quorvane::KVT::KVTExtensions::localize(name);
        for (int i = 0; i < 10 && !driver.seekText(text); ++i) {
            readNotes();  // others may come before the menu is open
            driver.tapAt(place);
            driver.wait(0.8);
        }
        look("commands");
    }
    void tapText(const std::string& text) {
        waitFor(text, [&] { return driver.seekText(text) != nullptr; });
        while (driver.seek("PanelTutorial")) readNote();
        driver.tap(*driver.seekText(text));
    }
    // Opens a list and takes something from it. Buttons rest for a moment after each choice.
    void choose(std::string_view place, const std::string& text) {
        driver.tap(place);
        driver.wait(1.5);
        look("choose");
        tapText(text);
        driver.wait(0.6);
    }

    // From the end of the company to the day when it moved into this office.
    void restartLevel() {
        Quorvane::KVT::GameController::Instance()->ChangeStateNoFade("GameStateBankruptcy");
        untilState("GameStateBankruptcy");
        while (!isIn("GameStateMain")) {
            driver.untilSeen("PanelBankruptcy/buttonConfirm");
            driver.wait(0.2);
            look("bankruptcy");
            driver.tap("PanelBankruptcy/buttonConfirm");
            driver.frames(5);
        }
        driver.wait(2);
    }

    void waitFor(const std::string& path) {
        waitFor(path, [&] { return driver.seek(path) != nullptr; });
    }
    void waitFor(std::string_view what, const std::function<bool()>& condition) {
        const auto check = [&] {
            readNote();
            answerLetter();
            return condition();
        };
        driver.until(what, check, 120);
    }
    void confirm(const std::string& screen, std::string_view name) {
        waitFor(screen + "/buttonConfirm");
        readNotes();
        look(name);
        driver.tap(screen + "/buttonConfirm");
        driver.wait(0.6);
    }

    static bool isIn(std::string_view state) {
        const auto* controller = Quorvane::KVT::GameController::Instance();
        return controller->FsmSystem() && controller->FsmSystem()->CurrentStateName() == state;
    }

private:
    static bool areClicksLocked() {
        return engine::clock().realTime - engine::service<Quorvane::KVT::ClickLock>().since <
               engine::service<Quorvane::KVT::GameConfig>().buttonLockDurationAfterClick;
    }
    void readNote() {
        if (!driver.seek("PanelTutorial")) return;
        driver.wait(0.3);
        if (driver.seek("PanelTutorial/textTapToContinue")) look("note");  // not while it is being typed
        driver.tapAt({667, 375});
        driver.wait(0.1);
    }
    void answerLetter() {
        for (const std::string answers :
             {"buttonOnly", "layoutButtons/KVTButtonContainer", "columnAnswers/KVTButtonContainer"}) {
            const std::string answer = "PanelNotifications/" + answers;
            if (!driver.seek(answer)) continue;
            driver.wait(0.6);
            look("letter");
            driver.tap(answer);
            return driver.wait(0.2);
        }
    }

    const std::filesystem::path pictures_;
};
