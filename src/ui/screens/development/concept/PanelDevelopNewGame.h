/*
 * Connects the two pages of the concept screen with one game. Two controllers divide the
 * navigation: menuController_ switches between the form and its lists, pagesController_ between
 * the form and the graphics page, and OnBack asks them in that order. The button handlers change
 * the game, and the Update and Show methods draw from it. The panel therefore stores none of the
 * choices itself, only its controls in slot order and some details of the display.
 */
#pragma once

#include <array>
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
class UI;
class WidgetTargetAudienceToggle;
struct GameGenreType;
// A declaration is enough here, because IsLocked and Choose only take pointers to its members.
struct LockedSettingsType;

// Defines the next game: topic, genre, platforms and more on the first page, its graphics on the second.
class PanelDevelopNewGame final : public AbstractKVTPanel, public views::PanelDevelopNewGame {
public:
    using EnterParams = UIModalEnterParams;
    // Sets the length of buttonsPickPlatform_ and has to agree with the buttons that
    // CollectControls puts there. As a bound for DisableItems it means all slots.
    static constexpr std::size_t maxPlatformCount = 3;

    // One of these five colours the hint text, chosen by rating from great to terrible. By default
    // great and good share one green, bad and terrible one red, so only the wording and the mood
    // can tell such neighbours apart.
    engine::Color colorGreatCombo{0, 1, 0, 1}, colorGoodCombo{0, 1, 0, 1};
    engine::Color colorOkayCombo = engine::Color::fromHex(0xFFEB04);
    engine::Color colorBadCombo{1, 0, 0, 1}, colorTerribleCombo{1, 0, 0, 1};

    REFLECT_DERIVED(PanelDevelopNewGame, AbstractKVTPanel, colorGreatCombo, colorGoodCombo, colorOkayCombo,
                    colorBadCombo, colorTerribleCombo);

    void OnButtonClose() override;
    double _updateGameDefinitionCost();  // shows it and returns it

    void update() override;

protected:
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnGUICustom() override;

private:
    void CollectControls();
    void BindForm();
    void BindPages();
    void BindPicks();

    // --- choices
    void OnButtonGameSize(std::size_t size);
    void OnButtonTargetAudience(std::size_t audience);
    void OnButtonToggleMMO();
    void OnButtonPickTopic();
    void OnButtonChangeToGenreSelection(std::size_t slot);
    void OnButtonChangeToPlatformSelection(std::size_t slot);
    void OnButtonPickEngine();
    // For lists that fill a single field, where the button id makes no difference and is 0.
    void OnButtonChangeSubPanel(AbstractSubPanel& list) { OnButtonChangeSubPanelMulti(list, 0); }
    void OnButtonChangeSubPanelMulti(AbstractSubPanel& list, std::size_t buttonId);
    bool IsLocked(bool LockedSettingsType::*setting) const;
    // Defined in the source file, which is enough because its callers are there too.
    template <class Change>
    void Choose(bool LockedSettingsType::*setting, KVTButtonContainer& button, Change change);

    // --- what shows
    void UpdateUnlockedElements();
    void ArrangeForm();
    void UpdateUI();
    void ShowPicks();
    void ShowGenre(ConceptPick& pick, const GameGenreType* genre);
    void ShowToggles();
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
    void UpdateName();
    void GameNameInputFocused(double seconds);

    // Gives a mutable game from a const method, because the game belongs to the company and not to
    // the panel. Writing through the reference changes the company's game directly.
    Game& CurrentGame() const;

    engine::Inject<Achievements> achievements_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<GameStatusBar> gameStatusBar_;
    engine::Inject<General> general_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<UI> ui_;

    ControllerForSubMenus menuController_;
    ControllerForPages pagesController_;
    EnterParams enterParams_;
    std::vector<engine::Ref<KVTToggleContainer>> buttonsGameSize_;
    std::vector<engine::Ref<WidgetTargetAudienceToggle>> togglesTargetAudience_;
    std::array<engine::Ref<ConceptPick>, 2> buttonsPickGenre_;
    std::array<engine::Ref<ButtonSelectPlatform>, maxPlatformCount> buttonsPickPlatform_;
    engine::Vec2 arrangedFor_;  // the size of the sheet
    int shownWarnings_ = 0;
    // Starts as false, so the first press of the debug button switches to the early form, whatever
    // the company has unlocked.
    bool debugIsEarlyGame_ = false;
    static inline const Common::Logger log_{"Quorvane.KVT.PanelDevelopNewGame"};
};

}  // namespace Quorvane::KVT
