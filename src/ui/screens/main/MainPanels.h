#pragma once

#include "engine/core/Services.h"
#include "model/ports/IPanels.h"

namespace Quorvane::KVT {

class GameController;
class PanelAchievements;
class PanelLoading;
class PanelMain;
class PanelNotifications;
class PanelPromptYesNo;
class PanelSaveGamesView;
class PanelSideNotifications;
class PanelTutorial;
class UI;

// Passes each request on to the panel that shows it, and knows what is open.
class MainPanels : public IPanels {
public:
    bool isOfficeFree() const override;
    bool isMessageOpen() const override;
    float officeBlur() const override;
    bool isScreenFree() const;    // nothing lies over the current screen, whichever it is, and it stays
    bool isSaveViewFree() const;  // the same for the saved games, which lie over a screen themselves

    void openScreen(std::string_view gameState, const std::any& parameter) override;
    void showDialog(const Message& page, OnClick onClick) override;
    void showTutorial(const std::vector<Message>& pages) override;
    void showAchievements(const std::vector<const AchievementType*>& achievements) override;

    void clearMessages() override;
    void spawnSideNotification(const Message& notification) override;
    std::vector<Message> unreadLessons() const override;
    SaveDataSideNotification saveSideNotifications() const override;
    void loadSideNotifications(const SaveDataSideNotification& data) override;

private:
    engine::Inject<GameController> gameController_;
    engine::Inject<PanelAchievements> achievements_;
    engine::Inject<PanelLoading> loading_;
    engine::Inject<PanelMain> office_;
    engine::Inject<PanelNotifications> dialog_;
    engine::Inject<PanelPromptYesNo> question_;
    engine::Inject<PanelSaveGamesView> saves_;
    engine::Inject<PanelSideNotifications> side_;
    engine::Inject<PanelTutorial> tutorial_;
    engine::Inject<UI> ui_;
};

}  // namespace Quorvane::KVT
