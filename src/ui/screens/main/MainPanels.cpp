#include "ui/screens/main/MainPanels.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {

// Time also runs behind the greeting of a new company, since its first messages come with the first ticks.
bool MainPanels::isOfficeFree() const {
    const std::string screen = gameController_->FsmSystem()->CurrentStateName();
    const bool isOffice = screen == GameStateMain::staticStateName && !office_->isMenuOpen();
    return (isOffice || screen == GameStateWelcomeNewGame::staticStateName) && isScreenFree();
}

bool MainPanels::isMessageOpen() const {
    return dialog_->IsNotificationVisible() || side_->IsNotificationPending();
}

float MainPanels::officeBlur() const {
    constexpr float behindMenu = 0.3f;  // the people stay recognisable
    const Common::FSMSystem* machine = gameController_->FsmSystem();
    const bool isCovered = CoverOf(machine ? machine->CurrentState() : nullptr) != Cover::None;
    if (isCovered || isMessageOpen() || saves_->IsVisible()) return 1;
    return office_->isMenuOpen() ? behindMenu : 0;
}

bool MainPanels::isScreenFree() const { return isSaveViewFree() && !saves_->IsVisible(); }

bool MainPanels::isSaveViewFree() const {
    return !gameController_->FsmSystem()->IsChangePending() && !isMessageOpen() && !tutorial_->IsVisible() &&
           !question_->IsNotificationVisible() && !loading_->IsVisible();
}

void MainPanels::openScreen(std::string_view gameState, const std::any& parameter) {
    gameController_->ChangeStateNoFade(gameState, parameter);
}

void MainPanels::showDialog(const Message& page, OnClick onClick) {
    dialog_->ShowGenericNotification(page, std::move(onClick));
}

void MainPanels::showTutorial(const std::vector<Message>& pages) { tutorial_->ShowMessageDelayed(pages); }

void MainPanels::showAchievements(const std::vector<const AchievementType*>& achievements) {
    achievements_->ShowAchievements(achievements);
}

void MainPanels::clearMessages() {
    ui_->forgetOpenMessage();
    side_->Clear();
    tutorial_->DropPendingMessages();
}

void MainPanels::spawnSideNotification(const Message& notification) { side_->Spawn(notification); }
std::vector<IPanels::Message> MainPanels::unreadLessons() const {
    return KVTExtensions::filter(tutorial_->UnreadPages(),
                                 [](const auto& page) { return page->isOverlayTutorial; });
}

// An open message comes back to the side, where it opens by itself.
SaveDataSideNotification MainPanels::saveSideNotifications() const {
    SaveDataSideNotification waiting = side_->Save();
    if (const Message& open = ui_->openMessage()) {
        const Message& again =
            waiting.delayedNotifications.emplace_back(std::make_shared<Notification>(*open));
        again->isMandatory = true;
    }
    return waiting;
}

void MainPanels::loadSideNotifications(const SaveDataSideNotification& data) { side_->Load(data); }

}  // namespace Quorvane::KVT
