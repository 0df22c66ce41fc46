#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "views/PanelDevelopNewGame.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Achievements;
class Game;
class GameConcept;
class GameConfig;
class GameManager;
class GameStatusBar;
class General;
class Knowledge;
class PanelGameStats;
class Platforms;
class UI;
class WidgetTargetAudienceToggle;
struct LockedSettingsType;

// Defines the next game: topic, genre, platforms and more on the first page, its looks on the second.
class PanelDevelopNewGame final : public AbstractKVTPanel, public views::PanelDevelopNewGame {
public:
    using EnterParams = UIModalEnterParams;

    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUpdate() override;
    void OnGUICustom() override;

private:
    using Toggles = std::vector<KVTToggleContainer*>;
    using Picks = std::vector<ConceptPick*>;

    void CollectToggles();
    void BindForm();
    void BindPages();
    void ChooseForm();
    void BindPicks();

    // --- choices
    void OnButtonGameSize(std::size_t size);
    void OnButtonTargetAudience(std::size_t audience);
    void OnButtonToggleMMO();
    void OnButtonPickTopic();
    void OnButtonChangeToGenreSelection(int place);
    void OnButtonChangeToPlatformSelection(int slot);
    void OpenList(AbstractSubPanel& list, int entryId);
    bool IsLocked(bool LockedSettingsType::*setting) const;
    template <class Change>
    void Choose(bool LockedSettingsType::*setting, KVTButtonContainer& button, Change change);

    // --- what shows
    void UpdateUnlockedElements();
    void UpdateUI();
    void ShowPicks();
    void ShowToggles();
    void _updateGameDefinitionCost();
    void updateHints();
    void SetGameConceptHeader();
    void UpdateIsButtonNextUnlocked();
    void MenuControllerOnSubPanelChanged(AbstractSubPanelController&);

    // --- pages
    void OnButtonNext();
    void OnButtonFeaturesBack();
    void OnButtonBackToForm();
    void IndicateMissingAssignments();
    void ShowCompatibilityWarning(const std::string& warning);
    void OnButtonStartDevelopment();
    void closeGameDefinition();
    void GameNameInputFocused(double seconds);

    Game& CurrentGame() const;

    engine::Inject<Achievements> achievements_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<GameStatusBar> gameStatusBar_;
    engine::Inject<General> general_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<UI> ui_;

    ControllerForSubMenus menuController_;
    ControllerForPages pagesController_;
    std::optional<EnterParams> enterParams_;
    Toggles buttonsGameSize_;
    std::vector<WidgetTargetAudienceToggle*> togglesTargetAudience_;
    // Of the form that shows.
    ConceptPick* topicButton_ = nullptr;
    Picks buttonsPickGenre_, buttonsPickPlatform_;
    int shownWarnings_ = 0;
    bool debugIsEarlyGame_ = false;
    static inline const Common::Logger log_{"Quorvane.KVT.PanelDevelopNewGame"};
};

}  // namespace Quorvane::KVT
