#include "ui/screens/development/offers/PanelGameConvention.h"

#include <algorithm>
#include <cmath>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/EngineExtensions.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphics.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"
#include "ui/toolkit/widgets/WidgetGameConventionStat.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

constexpr int ownConvention = 4;  // the booth there
constexpr int maxVisitors = 200;
constexpr unsigned clothes[] = {0x6B57A6, 0x8A5BA8, 0x4E6FB0, 0x3F8C9C, 0xB05A86, 0xC08458};

// In and out
// -----------------------------------------------------------------------------------------------------

void PanelGameConvention::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
}

const Booth* PanelGameConvention::BookedBooth() const {
    const Company& company = *gameManager_->company;
    const double factor = company.conferenceStandFactor.value_or(0);
    const auto booth = std::ranges::find_if(company.booths, [factor](const Booth& each) {
        return KVTExtensions::Approximately(each.standFactor, factor);
    });
    return booth == company.booths.end() ? nullptr : &*booth;
}

void PanelGameConvention::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    const auto* params = std::any_cast<UIModalEnterParams>(&onEnterParams);
    enterParams_ = params ? *params : UIModalEnterParams();
    animationSpeedMod_ = 1;
    HideResults();
    // The weekly step writes the number there.
    visitors_ = enterParams_.notification
                    ? std::strtod(enterParams_.notification->ButtonTextProperty().c_str(), nullptr)
                    : 0;
    Company& company = *gameManager_->company;
    bonus_ = sales_->processConferenceEffect(company, visitors_);

    const Booth* booth = BookedBooth();
    boothPicture->SetIsEnabled(booth);
    if (booth) boothPicture->Setup(*booth);
    boothId_ = booth ? booth->id : 1;
    PanelHeader()->SetTextNoLoca(boothId_ == ownConvention
                                     ? format(localize("{0} Convention", "heading"), company.name)
                                     : localize("Game Convention: G3", "heading"));
    EnableBackgroundPanels(false);
    startRoutine(Present());
}

void PanelGameConvention::HideResults() {
    numberDisplay->SetDisplay(0);
    buttonConfirm->SetIsEnabled(false);
    goContainerStats->object().setActive(false);
    for (const auto& line : {statHype, statFans, statSales}) line->SetIsEnabled(false);
}

void PanelGameConvention::OnLeave() {
    AbstractKVTPanel::OnLeave();
    Common::EngineExtensions::DestroyAllChildren(*boothPicture->visitorsRect);
    EnableBackgroundPanels(true);
    if (gameManager_->company)
        std::erase(gameManager_->company->activeNotifications, enterParams_.notification);
    gameManager_->resume(true);
    Common::CommonExtensions::InvokeSafeNoWarning(enterParams_.callback);
}

void PanelGameConvention::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (InputTools::IsBackDown() && gameController->GetIsBackButtonAllowed() && buttonConfirm->IsEnabled())
        OnButtonConfirm();
}

void PanelGameConvention::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] { ChangeStateNoFade(GameStateMain::staticStateName); });
}

// The presentation
// ----------------------------------------------------------------------------------------------------

void PanelGameConvention::OnUserClick(int) { animationSpeedMod_ = speedupAmmount; }

engine::Routine PanelGameConvention::Wait(float seconds) const {
    return IEnumeratorExtensions::WaitScaleable(seconds, [this] { return animationSpeedMod_; });
}

engine::Routine PanelGameConvention::Present() {
    engine::Routine pause = Wait(startAnimationDelay);
    co_await pause;
    startRoutine(CountBonus());
    startRoutine(SpawnVisitors());
    startRoutine(CountVisitors());
}

// Rushes upwards and settles.
engine::Routine PanelGameConvention::CountVisitors() {
    for (const double divisor : {20., 15., 10., 9., 6., 4., 2.2, 1.8, 1.2, 1.}) {
        startRoutine(numberDisplay->LerpTowardsDisplay(KVTExtensions::RoundToInt(visitors_ / divisor),
                                                       [this] { return flapSpeed; }));
        engine::Routine pause = Wait(visitorCountDelay);
        co_await pause;
    }
}

// The crowd fills the stand from the back to the front.
engine::Routine PanelGameConvention::SpawnVisitors() {
    if (visitors_ < 1) co_return;
    const int step = boothId_ == ownConvention ? 2000
                     : boothId_ == 3           ? 2500
                                               : 5000;  // that one figure stands for
    const int all = KVTExtensions::RoundToInt(visitors_) / step + 1, count = std::min(all, maxVisitors);
    const float pace = boothId_ == ownConvention ? 0.4f : boothId_ == 3 ? 0.5f : 1;
    const float delay = float(24000 / visitors_) * pace * float(all) / float(count);
    std::vector<WidgetConventionBooth::Visitor> crowd;
    for (int i = 0; i < count; ++i) crowd.push_back(boothPicture->GetRandomTransform());
    std::ranges::sort(crowd, std::greater(), [](const auto& visitor) { return visitor.position.y; });
    for (const WidgetConventionBooth::Visitor& visitor : crowd) {
        SpawnVisitor(visitor);
        engine::Routine pause = Wait(delay);
        co_await pause;
    }
}

void PanelGameConvention::SpawnVisitor(const WidgetConventionBooth::Visitor& visitor) {
    const float side = boothId_ == 3 ? -visitor.position.x : visitor.position.x;
    const std::string facing = side < -visitor.min ? "left" : side > visitor.min ? "right" : "front";
    const int look = KVTExtensions::pickRandom(std::vector{1, 2, 3, 4});
    auto& figure = engine::scenes().make<engine::Image>("ConventionVisitor", *boothPicture->visitorsRect);
    figure.picture = pictures_->find("images/visitors/visitor_" + facing + std::to_string(look));
    figure.color = engine::Color::fromHex(clothes[std::size_t(engine::randomValue() * 5.99f)]);
    figure.object().rect()->anchoredPosition = visitor.position;
    figure.object().transform.scale = {visitor.scale, visitor.scale};
    startRoutine(KVTExtensions::FromToLerpCoroutineGameTime(0, 1, 0.3f / animationSpeedMod_, 0,
                                                            [figure = engine::Ref(figure)](float alpha) {
                                                                if (figure) figure->color.a = alpha;
                                                            }));
}

engine::Routine PanelGameConvention::CountBonus() {
    engine::Routine pause = Wait(impactAnimationDelay);
    co_await pause;
    const double hype = gameManager_->ConvertHypePointsForDisplay(bonus_.hype);
    const std::array lines{statHype, statFans, statSales};
    const std::array values{hype, bonus_.fans, bonus_.salesPercent};
    const std::array labels{localize("Bonus Hype"), localize("New Fans"), localize("Bonus Sales")};
    for (std::size_t i = 0; i < lines.size(); ++i) {
        if (values[i] <= 0) continue;
        engine::Routine unveil = Wait(statsUnveilDelay);
        co_await unveil;
        goContainerStats->object().setActive(true);
        lines[i]->Setup(labels[i], "");
        startRoutine(CountBonus(lines[i], values[i], lines[i] == statSales));
    }
    engine::Routine end = Wait(2 * statsUnveilDelay);
    co_await end;
    buttonConfirm->SetIsEnabled(true);
}

engine::Routine PanelGameConvention::CountBonus(engine::Ref<WidgetGameConventionStat> line, double value,
                                                bool isPercentage) {
    const float duration = counterDuration - impactAnimationDelay;
    double before = 0;
    for (float elapsed = 0; elapsed < duration; co_await engine::nextFrame()) {
        elapsed += engine::clock().deltaTime * animationSpeedMod_;
        const double shown = std::floor(std::min(elapsed / duration, 1.f) * value);
        if (shown == before) continue;
        before = shown;
        line->SetIsEnabled(true);
        line->SetImpact("+" +
                        (isPercentage ? UI::getPercentNumberString(shown) : UI::getShortNumberString(shown)));
        line->Pulse(pulsePower, pulseSpeed);
    }
}

}  // namespace Quorvane::KVT
