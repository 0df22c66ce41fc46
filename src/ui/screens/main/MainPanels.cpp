#include "ui/screens/main/MainPanels.h"

#include "app/GameController.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"

namespace Quorvane::KVT {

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

void MainPanels::spawnSideNotification(const Message& notification) { side_->Spawn(notification); }
void MainPanels::clearSideNotifications() { side_->Clear(); }
SaveDataSideNotification MainPanels::saveSideNotifications() const { return side_->Save(); }
void MainPanels::loadSideNotifications(const SaveDataSideNotification& data) { side_->Load(data); }

}  // namespace Quorvane::KVT
