#pragma once

#include <string>

#include "common/logging/Logger.h"
#include "model/staff/Character.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelCreateNewCompany.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Achievements;
class Analytics;
class GameCamera;
class GameConfig;
class GameManager;
class Knowledge;
class PanelPromptYesNo;
class Resources;
class Tutorial;
class VisualsManager;
struct Names;

enum class GameLengthType { Fast_30, Default_35, Slow_42 };  // with the years they last

// Founds a company: its name, its founder and how long the career lasts. The choices of the last visit are
// kept, except for the sex and the length.
class PanelCreateNewCompany : public AbstractKVTPanel, public views::PanelCreateNewCompany {
public:
    static std::string GetGameLengthString(GameLengthType length);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnGUICustom() override;
    void OnLeave() override;
    void OnInitializeLoca() override;

private:
    // One of the numbered bodies or heads of a sex.
    struct Choice {
        int first, last;
        int current = first;
        void Move(int step);
    };
    struct Looks {
        Choice body, head;
    };

    Looks& CurrentLooks() { return sex_ == Sex::female ? femaleLooks_ : maleLooks_; }
    void setSex(Sex sex);
    void Change(Choice Looks::*part, int step);
    void OnButtonRandomize();
    void _updatePreview();
    void ShowPart(engine::Image& image, std::string_view key);

    void SetIsAdvancedOptionsVisible(bool isVisible);
    void SetGameLengthModifier(float modifier);
    void ChooseGameLength(float modifier);
    void OnButtonTogglePirateMode();
    void UpdateButtonPirateModeUI();

    void OnButtonContinue();
    void FoundCompany();
    void AskForKnowledge();
    void Continue();
    void ShowCompanyCreatedTutorials();
    void RewardName();

    static inline const Common::Logger log_{"Quorvane.KVT.PanelCreateNewCompany"};
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<Achievements> achievements_;
    engine::Inject<Analytics> analytics_;
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<Names> names_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<Resources> resources_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<VisualsManager> visualsManager_;

    std::string defaultCompanyName_;
    Sex sex_ = Sex::male;
    Looks maleLooks_{{1, 8}, {1, 8}}, femaleLooks_{{9, 12}, {9, 12}};
    float gameLengthModifier_ = 1;
    bool isAdvancedOptionsVisible_ = false;
    UIModalEnterParams enterParams_;
};

}  // namespace Quorvane::KVT
