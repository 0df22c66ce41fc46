#include "ui/toolkit/hud/WidgetLabsButton.h"

#include <algorithm>
#include <utility>
#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/ResearchItem.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/TouchWrapper.h"

namespace Quorvane::KVT {

void WidgetLabsButton::awake() {
    object().get<engine::Button>()->clicked.add(this, [this] {
        if (onClick_) onClick_();
    });
    sliderBudget->changed.add<&WidgetLabsButton::OnSlider>(this);
    containerBudgetHint->object().setActive(false);
    ApplySize();
}

void WidgetLabsButton::ShowProject(const ResearchItem* project) {
    emblem->object().setActive(!project);
    projectIcon->object().setActive(project);
    textProjectCounter->SetIsEnabled(project);
    imageProjectProgress->SetFill(project ? float(project->progress) : 0);
    Common::SetTranslatedText(*textProjectTitle, project ? project->NameLocalized() : "");
    if (!project) return;
    SetProjectIcon(project->iconUri);
    textProjectCounter->SetText(
        KVTExtensions::format("{0}", project->startPoints - project->remainingPoints));
}

void WidgetLabsButton::SetProjectIcon(const std::string& path) {
    if (std::exchange(shownIconUrl_, path) == path) return;
    const engine::Picture* icon = gameConfig_->GetProjectIcon(path);
    projectIcon->picture = icon ? icon : gameConfig_->GetPlatformIcon(path);
}

// --- the budget

void WidgetLabsButton::SetBudgetText(double costPerMonth) {
    if (std::exchange(shownBudget_, costPerMonth) != costPerMonth) InitializeLoca();
}

void WidgetLabsButton::InitializeLoca() {
    const std::string cost =
        KVTExtensions::format(KVTExtensions::localize("{0} per month"),
                              NumberTexts::getShortNumberString(shownBudget_.value_or(0)));
    Common::SetTranslatedText(*textBudget, cost);
    Common::SetTranslatedText(*textBudgetHint, cost);
}

void WidgetLabsButton::SetBudgetSliderValue(double percentage) {
    // A difference below one percent may be the player's own finer choice.
    if (KVTExtensions::RoundToInt(percentage) == KVTExtensions::RoundToInt(sliderBudget->value() * 100))
        return;
    isSettingSlider_ = true;
    sliderBudget->setValue(float(percentage / 100));
    isSettingSlider_ = false;
}

void WidgetLabsButton::OnSlider(float value) {
    if (isSettingSlider_) return;
    containerBudgetHint->object().setActive(true);
    if (onSlider_) onSlider_(double(value) * 100);
}

// --- growing

void WidgetLabsButton::Inspect(bool isLarge) {
    isLarge_ = isLarge;
    sliderBudget->setEnabled(isLarge);
}

void WidgetLabsButton::update() {
    if (!TouchWrapper::IsTouching()) containerBudgetHint->object().setActive(false);
    constexpr float duration = 0.25f;
    size_ = std::clamp(size_ + (isLarge_ ? 1 : -1) * engine::clock().deltaTime / duration, 0.f, 1.f);
    ApplySize();
}

void WidgetLabsButton::ApplySize() {
    constexpr float sliderHeight = 46, titleHeight = 24;
    const float eased = size_ * size_ * (3 - 2 * size_);
    containerLarge->setActive(size_ > 0);
    containerLarge->rect()->sizeDelta.y =
        eased * (sliderHeight + (textProjectTitle->text.empty() ? 0 : titleHeight));
    containerLarge->get<engine::CanvasGroup>()->alpha = std::max(0.f, 2 * eased - 1);
}

}  // namespace Quorvane::KVT
