#include "model/Company.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/PanelStats.h"

// What surrounds the office.
namespace Quorvane::KVT {

void UI::updateStatusBar(Company& company) {
    panelStats_->updateStatusBar(company);
    company.takeCashLog();
}

void UI::reset() { panelStats_->resetStatusBar(); }

}  // namespace Quorvane::KVT
