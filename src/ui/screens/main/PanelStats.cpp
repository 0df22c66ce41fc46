/*
 * Writes the company's season, cash and fans into the status pills and chooses which of two cash
 * pills is on show. The flag isOffsetForCloseButton_ records that choice, so that a shake reaches
 * the visible one.
 */
#include "ui/screens/main/PanelStats.h"

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "simulation/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/KVTTextContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

static std::string seasonText(const Date& date) {
    const std::string seasons[] = {localize("Winter, year {0}"), localize("Spring, year {0}"),
                                   localize("Summer, year {0}"), localize("Autumn, year {0}")};
    // Months count from 1: March gives 2 / 3 = 0, winter; April gives 3 / 3 = 1, spring; December
    // gives 11 / 3 = 3, autumn.
    return format(seasons[(date.month - 1) / 3 % 4], date.year);
}

void PanelStats::updateStatusBar(const Company& company) {
    const engine::Color owed{1, 0.45f, 0.45f}, owned{1, 1, 1};
    pillSeason->SetText(seasonText(company.getCurrentDate()));
    // Both pills get the amount, so switching between them needs no refresh. A balance of exactly
    // 0 still has the colour of owned money.
    for (KVTTextContainer* cash : {pillCash.get(), pillPurse.get()}) {
        cash->SetText(UI::getShortNumberString(company.cash));
        cash->SetTextColor(company.cash < 0 ? owed : owned);
    }
    pillFans->SetText(UI::getShortNumberString(double(company.fans)));
}

void PanelStats::SetIsOffsetForCloseButton(bool isOffset) {
    isOffsetForCloseButton_ = isOffset;
    rowDock->object().setActive(!isOffset);
    pillPurse->SetIsEnabled(isOffset);
}

void PanelStats::ShakeCashWidget() {
    KVTTextContainer& cash = isOffsetForCloseButton_ ? *pillPurse : *pillCash;
    IEnumeratorExtensions::Shake(cash, cash.object(), gameConfig_->buttonShakeDuration);
}

void PanelStats::resetStatusBar() {
    if (gameManager_->company) updateStatusBar(*gameManager_->company);
}

}  // namespace Quorvane::KVT
