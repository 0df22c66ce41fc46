#include "ui/screens/development/grid/PanelResearch.h"

#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/TopicType.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/concept/SubPanelGameConcept.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelResearch::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    itemFadeDelay = 0.02f;
    menuController_.Initialize({pageGrid, topics}, *this);
    menuController_.OnSubPanelChanged.add<&PanelResearch::OnSubPanelChanged>(this);
    topics->GetSelectedTopic = [this] { return selectedTopic_; };
    topics->OnTopicPicked = [this](const Topic& topic) { SelectTopic(topic); };
    buttonConfirm->SetCallback(
        [this] { KVTButtonContainer::LockInvokeUnlock([this] { OnButtonConfirm(); }); });
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBack(); });
}

void PanelResearch::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Start Research", "button"));
}

void PanelResearch::OnEnter(const std::any& onEnterParams) {
    Choose(nullptr, nullptr);
    menuController_.ChangeToStart();
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
}

void PanelResearch::OnBack() { menuController_.GetIsInStartPanel() ? OnButtonClose() : OnButtonBack(); }

// What runs already is not offered again, but there is always another topic.
void PanelResearch::OnPopulate() {
    itemNewTopic_ = nullptr;
    const auto items =
        KVTExtensions::filter(gameManager->company->availableResearch, [this](const auto& item) {
            return item == research_->ResearchTopicItem ||
                   !KVTExtensions::findById(gameManager->currentResearches, item->id);
        });
    std::vector<ResearchCategory> categories = Research::categoryOrder;
    categories.insert(categories.begin(), ResearchCategory::General);
    for (const ResearchCategory category : categories)
        PopulateCategory(
            KVTExtensions::filter(
                items, [&](const auto& item) { return research_->GetCategory(item.get()) == category; }),
            category);
}

// Choosing
// -----------------------------------------------------------------------------------------------------------

void PanelResearch::Choose(std::shared_ptr<ResearchItem> item, Topic topic) {
    selectedItem_ = std::move(item);
    selectedTopic_ = std::move(topic);
    containerButtonConfirm->setActive(selectedItem_ || selectedTopic_);
}

void PanelResearch::OnItemSelected(SelectionItemResearch& item) {
    if (item.Content() != research_->ResearchTopicItem) return Choose(item.Content(), nullptr);
    itemNewTopic_ = item;
    menuController_.ChangeToSubPanel(topics.get(), 0);
}
void PanelResearch::OnItemDeselected(SelectionItemResearch& item) {
    if (itemNewTopic_ == &item) item.SetText(localize(item.Content()->name));
    Choose(nullptr, nullptr);
}

void PanelResearch::SelectTopic(const Topic& topic) {
    Choose(nullptr, topic == selectedTopic_ ? nullptr : topic);
}

void PanelResearch::OnSubPanelChanged(AbstractSubPanelController&) {
    const bool isGrid = menuController_.GetIsInStartPanel();
    PanelHeader()->SetIsButtonBackEnabled(!isGrid);
    if (!isGrid || !itemNewTopic_) return;
    itemNewTopic_->SetText(selectedTopic_ ? selectedTopic_->NameLocalized()
                                          : localize(research_->ResearchTopicItem->name));
    itemNewTopic_->SetIsSelected(selectedTopic_ != nullptr);
}

void PanelResearch::OnButtonBack() {
    sound->click();
    menuController_.ChangeToStart();
}

void PanelResearch::OnButtonConfirm() {
    if (selectedItem_) gameManager->doResearch(*selectedItem_, "research");
    if (selectedTopic_) gameManager->researchTopic(*selectedTopic_);
    OnButtonClose();
}

}  // namespace Quorvane::KVT
