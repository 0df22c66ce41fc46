#include "ui/screens/development/console/SubPanelConsoleMain.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/console/PanelConsole.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void SubPanelConsoleMain::OnInit() {
    sliderBudget->changed.add(this, [this](float) { UpdateButtonConfirm(); });
    buttonNext->SetCallback([this] { OnButtonNext(); });
}

void SubPanelConsoleMain::Populate() {
    currentConsole_.reset();
    inputConsoleName->SetText(localize("Console Name"));
    sliderBudget->setValue(0);
    textLowest->text = NumberTexts::getShortNumberString(getConsoleBudgetCost(0));
    textHighest->text = NumberTexts::getShortNumberString(MAX_QA_BUDGET);
    widgetSelectionList_.Populate(*itemTemplate, *scrollBodies->content,
                                  getUnusedCustomConsoles(*gameManager_->company), 0,
                                  [this](SelectionItemConsole& item) { OnItemSelected(item); });
    UpdateButtonConfirm();
}

float SubPanelConsoleMain::SliderBudgetValue() const { return sliderBudget->value() * 100; }

void SubPanelConsoleMain::OnItemSelected(SelectionItemConsole& item) {
    currentConsole_ = item.Content();
    UpdateButtonConfirm();
}

void SubPanelConsoleMain::UpdateButtonConfirm() {
    const double cost = panelConsole_->updateConsoleCost();
    buttonNext->SetIsInteractable(cost <= gameManager_->company->cash && currentConsole_);
    textBudget->text = NumberTexts::getShortNumberString(getConsoleBudgetCost(SliderBudgetValue() / 100));
    imageConsole->picture = currentConsole_ ? gameConfig_->GetPlatformIcon(currentConsole_->GetSpriteName())
                                            : gameConfig_->GetIconByName("veiled_console");
}

void SubPanelConsoleMain::OnButtonNext() {
    buttonNext->IsInteractable() ? panelConsole_->ChangeToNextPage() : buttonNext->Shake();
}

void SubPanelConsoleMain::OnButtonDone() {
    sound_->click();
    const double cost = panelConsole_->updateConsoleCost();
    if (!panelConsole_->buttonConfirm->IsInteractable()) return panelConsole_->buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this, cost] { StartProject(cost); });
}

void SubPanelConsoleMain::StartProject(double cost) {
    Company& company = *gameManager_->company;
    const std::string& name = inputConsoleName->Text();
    company.adjustCash(-cost, KVTExtensions::format(localize("{0} costs"), name));
    gameManager_->startProject(planConsole(company, name, *currentConsole_, double(sliderBudget->value()),
                                           gameController->selectedConsoleFeatures));
    panelConsole_->OnButtonClose();
}

}  // namespace Quorvane::KVT
