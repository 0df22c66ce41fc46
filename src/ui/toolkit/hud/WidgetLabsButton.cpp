#include "ui/toolkit/hud/WidgetLabsButton.h"

#include <cmath>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/ResearchItem.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/TouchWrapper.h"

namespace Quorvane::KVT {

void WidgetLabsButton::awake() {
    object().get<engine::Button>()->clicked.add(this, [this] {
        if (OnClick) OnClick();
    });
    sliderBudget->changed.add<&WidgetLabsButton::OnSlider>(this);
    containerBudgetHint->object().setActive(false);
    Inspect(false);
}

void WidgetLabsButton::ShowProject(const ResearchItem* project) {
    containerProject->object().setActive(project);
    imageProjectProgress->SetIsEnabled(project);
    if (!project) return;
    imageProjectProgress->SetFill(float(project->progress));
    const engine::Picture* icon = gameConfig_->GetProjectIcon(project->iconUri);
    projectIcon->picture = icon ? icon : gameConfig_->GetPlatformIcon(project->iconUri);
    Common::SetTranslatedText(*textProjectTitle, project->name);
    textProjectCounter->SetText(
        UI::getLongNumberString(std::floor(project->startPoints - project->remainingPoints)));
}

void WidgetLabsButton::ShowBudget(double share, double costPerMonth) {
    const std::string cost = KVTExtensions::format(KVTExtensions::localize("{0} per month"),
                                                   UI::getShortNumberString(costPerMonth));
    Common::SetTranslatedText(*textBudget, cost);
    Common::SetTranslatedText(*textBudgetHint, cost);
    // What is less than a percent away may be the player's own finer choice.
    if (KVTExtensions::RoundToInt(share * 100) == KVTExtensions::RoundToInt(sliderBudget->value() * 100))
        return;
    isShowing_ = true;
    sliderBudget->setValue(float(share));
    isShowing_ = false;
}

void WidgetLabsButton::OnSlider(float value) {
    if (isShowing_) return;
    containerBudgetHint->object().setActive(true);
    if (OnBudgetChanged) OnBudgetChanged(value);
}

void WidgetLabsButton::Inspect(bool isLarge) { containerBudget->setActive(isLarge); }

void WidgetLabsButton::update() {
    if (!TouchWrapper::IsTouching()) containerBudgetHint->object().setActive(false);
}

}  // namespace Quorvane::KVT
