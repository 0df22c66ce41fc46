#include "app/root/Closing.h"

#include <memory>
#include <optional>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/Log.h"
#include "engine/services/Device.h"
#include "engine/services/GamesService.h"
#include "engine/ui/Interface.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SaveText.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

void runFramesUntil(const std::function<void()>& frame, const std::function<bool()>& condition) {
    constexpr double longestWait = 5;  // real seconds; moving into a new office takes two
    const double end = engine::clock().realTime + longestWait;
    while (!condition() && engine::clock().realTime <= end) frame();
}

bool isBetweenScreens() {
    return GameController::Instance()->FsmSystem()->IsChangePending() ||
           engine::service<UI>().isTransitionVisible() ||
           engine::service<PanelSideNotifications>().IsNotificationPending();
}

// A screen that has just closed does the rest of its work, such as starting the chosen contract, two frames
// later.
void letScreensSettle(const std::function<void()>& frame) {
    constexpr int calmFramesNeeded = 4;
    int calmFrames = 0;
    runFramesUntil(frame, [&] {
        calmFrames = isBetweenScreens() ? 0 : calmFrames + 1;
        return calmFrames > calmFramesNeeded;
    });
}

bool wouldLoadBack(GameManager& manager) {
    return engine::guarded("the game is not saved on closing",
                           [&] { fromSaveText(toSaveText(manager.getCurrentGamePersistableData())); });
}

bool save(GameManager& manager, const std::function<void()>& frame) {
    const auto isSaved = std::make_shared<std::optional<bool>>();  // may be told after the wait has given up
    manager.save(
        SaveSlots::automatic, [isSaved] { *isSaved = true; },
        [isSaved](const std::string&) { *isSaved = false; }, true, true);
    runFramesUntil(frame, [&] { return isSaved->has_value(); });
    return isSaved->value_or(false);
}

bool askToTryAgain(const std::function<void()>& frame) {
    std::optional<bool> answer;
    engine::service<engine::Device>().showWindow(true);
    engine::interface().input.blocker = {};
    engine::service<PanelPromptYesNo>().ShowNotification(
        localize("Save"), localize("Your game could not be saved. Is there enough free space?"), "",
        localize("Retry"), localize("Close anyway"), [&] { answer = true; }, [&] { answer = false; }, false);
    while (!answer) frame();
    return *answer;
}

}  // namespace

void SaveAtOnce() {
    GameManager& manager = engine::service<GameManager>();
    if (isBetweenScreens() || !manager.canSaveActualGame()) return;
    if (wouldLoadBack(manager)) manager.saveHere();
}

// Screens need no saving of their own: the command that opened one stays among the company's active
// notifications until it is answered, and opens it again after a load.
void SaveBeforeClosing(const std::function<void()>& frame, bool isSomebodyThere) {
    if (!GameController::Instance()->FsmSystem()) return;
    GameManager& manager = engine::service<GameManager>();
    engine::interface().input.blocker = [] { return true; };
    engine::interface().setFocus(nullptr);  // a name that is being typed counts
    engine::service<PanelLoading>().LeaveWait();
    SaveAtOnce();  // on logging out, nobody waits until the screens have settled
    engine::service<engine::Device>().showWindow(false);
    if (manager.IsValidCompany()) letScreensSettle(frame);
    if (manager.canSaveActualGame()) {
        manager.pause(true);
        while (wouldLoadBack(manager) && !save(manager, frame) && isSomebodyThere && askToTryAgain(frame)) {
        }
    }
    // The player may go on at another machine. A slow drive gets no more time after this.
    runFramesUntil(frame, [] {
        return !engine::service<DataStore>().isCloudBusy() &&
               !engine::service<engine::GamesService>().isBusy();
    });
}

}  // namespace Quorvane::KVT
