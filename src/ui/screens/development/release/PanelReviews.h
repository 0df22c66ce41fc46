#pragma once

#include <vector>

#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelReviews.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Game;
class GameConfig;
class GameManager;
class WidgetReviewItem;

// Turns over the reviews of a new game, one by one. Each tap beside the cards hurries them up.
class PanelReviews final : public AbstractKVTPanel, public views::PanelReviews {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnBack() override;
    void OnUserClick(int clickCount) override;
    void OnGUICustom() override;

private:
    void ResetAnimation();
    engine::Routine DoAnimate();
    void SetAnimationSpeed(float speed);
    std::vector<WidgetReviewItem*> Cards() const;
    void OnButtonConfirm();
    engine::Routine Leave();
    bool AskForRating();
    std::shared_ptr<Game> LastGame() const;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Common::DeveloperGui> gui_;

    UIModalEnterParams enterParams_;
    engine::RoutineId leaving_;
    float animationSpeedMod_ = 1;
    bool allowAppRatingDialogue_ = true;
};

}  // namespace Quorvane::KVT
