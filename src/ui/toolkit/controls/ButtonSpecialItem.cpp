#include "ui/toolkit/controls/ButtonSpecialItem.h"

#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

void ButtonSpecialItem::SetContent(const std::shared_ptr<ResearchItem>& item) {
    if (!item) return log_.Warn("content == null");
    SetText(item->NameLocalized());
    textCosts->text = UI::getShortNumberString(item->getDevCost(*gameManager_->company->currentGame));
}

}  // namespace Quorvane::KVT
