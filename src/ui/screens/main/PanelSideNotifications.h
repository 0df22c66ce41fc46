#pragma once

#include "model/persistence/SaveDataCompany.h"
#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelSideNotifications.h"

namespace Quorvane::KVT {

class GameManager;
class PanelMain;
class PanelNotifications;
class UI;

// The post tray: letters wait here until the player reads them, the oldest first.
class PanelSideNotifications : public AbstractKVTPanel, public views::PanelSideNotifications {
public:
    virtual SaveDataSideNotification Save() const { return messages_; }
    virtual void Load(const SaveDataSideNotification& data);
    virtual void Clear() { Load({}); }
    virtual void Spawn(const std::shared_ptr<Notification>& notification);
    bool IsNotificationPending() const { return false; }  // a letter opens at once

protected:
    void OnInitOnce() override;
    void OnInitializeLoca() override { ShowCount(); }
    void OnUpdate() override;

private:
    void ShowCount();
    void ReadNext();

    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<UI> ui_;
    SaveDataSideNotification messages_;
};

}  // namespace Quorvane::KVT
