/*
 * Keeps a queue of letters and opens them from the front, one by one. Spawn and Load change the
 * queue and refresh the button, whose tap leads to ReadNext. A mandatory letter at the front takes
 * the same path from OnUpdate without a tap.
 */
#include "ui/screens/main/PanelSideNotifications.h"

#include "app/helpers/KVTExtensions.h"
#include "model/Notification.h"
#include "simulation/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/PanelMain.h"
#include "ui/screens/main/PanelNotifications.h"
#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

void PanelSideNotifications::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonPost->SetCallback([this] { ReadNext(); });
    ShowCount();
}

void PanelSideNotifications::Load(const SaveDataSideNotification& data) {
    messages_ = data;
    ShowCount();
}

void PanelSideNotifications::Spawn(const std::shared_ptr<Notification>& notification) {
    messages_.delayedNotifications.push_back(notification);
    ShowCount();
}

void PanelSideNotifications::ShowCount() {
    const std::size_t count = messages_.delayedNotifications.size();
    buttonPost->SetIsEnabled(count > 0);
    buttonPost->SetText(KVTExtensions::format(KVTExtensions::localize("Post ({0})"), count));
}

// Registered letters don't wait for the player.
void PanelSideNotifications::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    const auto& letters = messages_.delayedNotifications;
    // ReadNext may decline while something else is open; the letter then stays in front and the
    // next update tries again.
    if (!letters.empty() && letters.front()->isMandatory) ReadNext();
}

void PanelSideNotifications::ReadNext() {
    auto& letters = messages_.delayedNotifications;
    if (letters.empty() || !panelMain_->IsVisible() || panelMain_->isMenuOpen() ||
        panelNotifications_->IsNotificationVisible())
        return;
    // A copy of the pointer keeps the letter alive after its entry is erased.
    const auto letter = letters.front();
    letters.erase(letters.begin());
    ShowCount();
    gameManager_->pause(true);
    ui_->showGenericNotification(letter, {});
}

}  // namespace Quorvane::KVT
