#include "ui/toolkit/controls/ButtonSpecialItem.h"

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void ButtonSpecialItem::SetContent(const std::shared_ptr<ResearchItem>& item) {
    if (!item) return log_.Warn("content == null");
    SetText(item->NameLocalized());
    textCosts->text =
        NumberTexts::getShortNumberString(GameConcept::getShare(*gameManager_->company->currentGame, *item));
}

}  // namespace Quorvane::KVT
