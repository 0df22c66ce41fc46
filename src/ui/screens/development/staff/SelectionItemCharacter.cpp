#include "ui/screens/development/staff/SelectionItemCharacter.h"

#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"

namespace Quorvane::KVT {

void SelectionItemCharacter::OnSetContent(const std::shared_ptr<Character>& member,
                                          const std::any& setContentParams) {
    const bool isPlayer = member.get() == gameManager_->company->PlayerCharacter();
    widgetCharacterStats->ApplyCharacter(
        member, isPlayer ? FireAction() : std::any_cast<const EnterParams&>(setContentParams).fireAction);
    widgetCharacterStats->SetSalary(member.get());
}

}  // namespace Quorvane::KVT
