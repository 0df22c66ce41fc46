#include "ui/screens/development/staff/SelectionItemApplicant.h"

#include "ui/dialogs/ApplicantData.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"

namespace Quorvane::KVT {

void SelectionItemApplicant::OnSetContent(const std::shared_ptr<ApplicantData>& applicant, const std::any&) {
    widgetCharacterStats->ApplyCharacter(*applicant);
    widgetCharacterStats->SetSalary(applicant->salary);
}

}  // namespace Quorvane::KVT
