#include "ui/screens/main/office/PanelStats.h"

#include <cmath>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/DeveloperGui.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/layout/GameCanvas.h"
#include "ui/toolkit/layout/ScreenFrame.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

void PanelStats::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    updateFans(123);
    SetCurrentDate({1, 4, 2});
    updateCash(11000);
    SetWeekProgress(2);
    SetIsOffsetForCloseButton(false);
}

void PanelStats::OnInitializeLoca() {
    RefreshDisplay();
    updateCash(cash_);
    SetCurrentDate(date_);
}

void PanelStats::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (gameManager_->company) ShowCompany(*gameManager_->company);
    // Over the office it keeps to the corner of the screen, above a sheet to the line of the title.
    const bool isAboveSheet = CoverOf(State()) == Cover::Sheet;
    transformFullSize->rect()->largestParent = isAboveSheet ? ScreenFrame::largest : engine::Vec2{};
    Canvas()->order =
        int(panelNotifications_->IsNotificationVisible() ? Layer::StatusOverLetter : Layer::Status);
}

// --- figures

void PanelStats::ShowCompany(const Company& company) {
    if (company.cash != cash_) updateCash(company.cash);
    if (company.fans != fans_) updateFans(company.fans);
    if (const Date date = company.getCurrentDate(); date != date_) SetCurrentDate(date);
    const double part = company.currentWeek - std::floor(company.currentWeek);
    SetWeekProgress(part <= 0.25 ? 0 : part <= 0.5 ? 1 : part <= 0.75 ? 2 : 3);
}

void PanelStats::updateCash(double cash) {
    cash_ = cash;
    pillCash->SetText(NumberTexts::getShortNumberString(cash));
    pillCash->SetTextColor(CashColor());
}

void PanelStats::updateFans(std::int64_t fans) {
    fans_ = fans;
    RefreshDisplay();
}

void PanelStats::RefreshDisplay() {
    const double fans = double(fans_);
    pillFans->SetText(isSmallDisplayMode_ ? NumberTexts::getShortNumberString(fans)
                                          : NumberTexts::getFansString(fans));
}

void PanelStats::SetCurrentDate(const Date& date) {
    date_ = date;
    Common::SetTranslatedText(*textDate, date_.Text());
}

void PanelStats::SetWeekProgress(int lastDot) {
    const auto& dots = goDots->object().children();
    for (int i = 0; i < int(dots.size()); ++i)
        dots[std::size_t(i)]->children().front()->setActive(i <= lastDot);
}

void PanelStats::ShakeCashWidget() {
    const float duration = gameConfig_->buttonShakeDuration;
    IEnumeratorExtensions::Blink(
        duration, [this] { pillCash->SetTextColor(colorCashNegative); },
        [self = engine::Ref(this)] {
            if (self) self->pillCash->SetTextColor(self->CashColor());
        });
    IEnumeratorExtensions::Shake(*pillCash, pillCash->object(), duration);
}

// --- places

void PanelStats::SetIsOffsetForCloseButton(bool isOffset) {
    isOffsetForCloseButton_ = isOffset;
    engine::Object& place = isOffset ? *transformContentPanel : *transformFullSize;
    gridStats->object().setParent(place);
    SetIsSmallDisplayMode(isOffset);
    panelGameStats_->SetIsOffsetForContentPanel(isOffset);
}

void PanelStats::SetIsSmallDisplayMode(bool isSmall) {
    isSmallDisplayMode_ = isSmall;
    goDots->object().setActive(!isSmall);
    gridStats->cell.x = isSmall ? sizeDisplaySmall : sizeDisplayNormal;
    RefreshDisplay();
}

void PanelStats::SetIsFansUIEnabled(bool isEnabled) { pillFans->SetIsEnabled(isEnabled); }
bool PanelStats::IsFansUIEnabled() const { return pillFans->object().isActiveSelf(); }

void PanelStats::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({-200, 0}, 200, [this] {
        gui_->label(NumberTexts::getFansString(double(fans_)) + " " + date_.Text());
        gui_->label("Cash " + NumberTexts::getLongNumberString(cash_));
        if (gui_->button("Toggle Fans UI")) SetIsFansUIEnabled(!IsFansUIEnabled());
        if (gui_->button("Toggle Position Offset")) SetIsOffsetForCloseButton(!isOffsetForCloseButton_);
    });
}

}  // namespace Quorvane::KVT
