#include "mutate/RunningGame.h"

#include <memory>

#include "app/root/Application.h"
#include "content/missions/Missions.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SettingsGameplay.h"
#include "model/ports/ISaveViews.h"
#include "ui/screens/main/office/OfficeCommands.h"

namespace Mutate {

using namespace Quorvane::KVT;

engine::HostOptions hurriedHost(const std::filesystem::path& dataFolder) {
    constexpr double secondsPerFrame = 0.2;
    auto options = engine::HostOptions::unattended(dataFolder);
    options.time = std::make_unique<engine::SteppedTime>(secondsPerFrame);
    return options;
}

RunningGame::RunningGame(const std::filesystem::path& dataFolder) : host_(hurriedHost(dataFolder)) {
    constexpr int noTutorials = 2;
    StartApplication();
    engine::service<SettingsGameplay>().setTutorialMode(noTutorials);
    player_.untilLoaded();
}

RunningGame::Refusal RunningGame::load(const std::string& slot) {
    bool isLoaded = false;
    Refusal refusal;
    const auto loaded = [&] {
        engine::service<ISaveViews>().OnLoaded();
        isLoaded = true;
    };
    gameManager_->reload(
        slot, loaded, [&](const std::string& reason) { refusal = reason; }, true);
    player_.driver.until(
        "the load", [&] { return isLoaded || refusal; }, 60);
    return refusal;
}

RunningGame::Refusal RunningGame::fetch(const std::string& text) {
    bool isStored = false;
    Refusal refusal;
    auto& slots = engine::service<SaveSlots>();
    slots.overwriteSaveSlot(
        "2", slots.summaryOf("2"), {"{}", text}, false, [&] { isStored = true; },
        [&](const std::string& reason) { refusal = reason; });
    player_.driver.until(
        "the import", [&] { return isStored || refusal; }, 60);
    return refusal ? refusal : load("2");
}

std::string RunningGame::saveText() const {
    return gameManager_->GetCurrentGamePersistableDataString(gameManager_->getCurrentGamePersistableData());
}

bool RunningGame::isInOffice() const {
    return Player::isIn("GameStateMain") && !gameManager_->isGamePaused();
}

void RunningGame::play(double weeks) {
    constexpr int patience = 300;  // answers without a step of the game's time
    constexpr double weeksOfPatience = 20;
    const double end = gameManager_->getCurrentWeekFractional() + weeks;
    int waited = 0, attempt = 0;
    while (!isBankrupt() && (gameManager_->getCurrentWeekFractional() < end || !isInOffice())) {
        const double before = gameManager_->gameTime;
        attempt = isInOffice() ? 0 : attempt + 1;
        answer(attempt);
        player_.driver.frames(2);
        waited = gameManager_->gameTime == before ? waited + 1 : 0;
        const std::string state = GameController::Instance()->FsmSystem()->CurrentStateName();
        if (waited > patience) throw engine::DriverError("time stands still in " + state);
        if (gameManager_->getCurrentWeekFractional() > end + weeksOfPatience)
            throw engine::DriverError("time runs, but there is no way out of " + state);
    }
}

void RunningGame::visit(std::string_view command) {
    if (isBankrupt()) return;
    const OfficeCommands commands;
    for (const MenuCommand& entry : commands.Primary(nullptr))
        if (entry.isOffered && entry.caption == command) entry.action();
    wait(1.5);
    if (!Player::isIn("GameStateMain")) player_.driver.press(engine::Key::Back);
    play(0.1);
}

bool RunningGame::tap(std::string_view path) try {
    engine::Object* const object = player_.driver.seek(path);
    if (object) player_.driver.tap(*object);
    return object;
} catch (const engine::DriverError&) {
    return false;  // something lies over it
}

// A stage of a larger game doesn't start before somebody is responsible for each of its missions.
void RunningGame::assignStaff() {
    const Company& company = *gameManager_->company;
    if (!company.currentGame || !company.currentGame->isStaffResponsibilityEnabled()) return;
    for (const auto& mission : engine::service<Missions>().DevMissions()) {
        std::string& responsible = company.currentGame->flags.featureResponsibility[mission->id];
        if (!company.ExistsStaffWithId(responsible)) responsible = company.staff.front()->id;
    }
}

void RunningGame::answer(int attempt) {
    constexpr int attemptsPerBackKey = 8;
    assignStaff();
    if (isInOffice()) return void(tap("PanelMain/buttonFinishGame") || tap("WidgetSideNotification/button"));
    if ((attempt + 1) % attemptsPerBackKey == 0) return player_.driver.press(engine::Key::Back);
    for (const char* button :
         {"PanelTutorial/buttonContinue", "PanelNotifications/buttonOnly", "layoutButtons/KVTButtonContainer",
          "columnAnswers/KVTButtonContainer", "buttonConfirm", "buttonTake"})
        if (tap(button)) return;
    player_.driver.tapAt({667, 20});  // hurries whatever is being counted up
}

}  // namespace Mutate
