/*
 * Shows an employee's name, skill points and workload around a slot that is the only holder of the
 * staff id here.
 */
#include "ui/toolkit/staff/WidgetStaff.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/staff/StaffSlot.h"

namespace Quorvane::KVT {

void WidgetStaff::Initialize(std::string_view staffId) {
    // The slot comes first, because UpdateUI() gets the member from it.
    staffSlot->AssignToSlot(staffId);
    UpdateUI();
}

void WidgetStaff::UpdateUI() {
    if (!gameManager_->company) return log_.Error("company == null");
    const auto member = staffSlot->GetCharacter();
    if (!member) return;
    staffSlot->UpdateFace();
    Common::SetTranslatedText(*textName, member->name);
    textName->shorterText = member->GetShortenedName();
    designPoints->SetText(std::to_string(member->getDesignSkillPoints()));
    technologyPoints->SetText(std::to_string(member->getTechnologySkillPoints()));
}

void WidgetStaff::SetWorkLoad(double share) {
    progressWorkLoad->SetFill(float(std::clamp(share, 0.0, 1.0)));
    // The bar is full at a share of 1, and only then does its colour begin to change. A share of
    // 1.25 gives a full bar halfway between the two colours and the text for 125; from 1.5 on the
    // colour is colorWorkLoadFull.
    progressWorkLoad->SetColor(
        engine::lerp(colorWorkLoadNone, colorWorkLoadFull, float(std::clamp((share - 1) * 2, 0.0, 1.0))));
    textWorkLoad->text = NumberTexts::getPercentNumberString(KVTExtensions::RoundToInt(share * 100));
}

}  // namespace Quorvane::KVT
