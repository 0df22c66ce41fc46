/*
 * Runs a chooser with two pages: a grid of research items sorted by category, and a list of
 * topics. A tap on the topic entry of the grid opens the list; the topic picked there becomes the
 * panel's last selected item, and on return to the grid the entry is redrawn from it. The pages
 * share no other state than that selection and SelectionItemNewTopic, which remembers the entry to
 * redraw. Confirming starts the research and then closes the panel.
 */
#include "ui/screens/development/grid/PanelResearch.h"

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "content/research/Research.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"

namespace Quorvane::KVT {

using KVTExtensions::filter;
using KVTExtensions::localize;

void PanelResearch::OnInitOnce() {
    AbstractScrollableCategoryGridPanel::OnInitOnce();
    menuController_.Initialize({pageGrid, topics}, *this);
    menuController_.OnSubPanelChanged.add<&PanelResearch::MenuControllerOnSubPanelChanged>(this);
    topics->GetSelectedTopic = [this] { return GetLastSelectedItemAsTopic(); };
    topics->OnTopicPicked = [this](const Topic& topic) { SelectTopic(topic); };
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBack(); });
}

void PanelResearch::OnInitializeLoca() {
    AbstractScrollableCategoryGridPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Start Research", "button"));
}

void PanelResearch::OnEnter(const std::any& onEnterParams) {
    // Dropped before ChangeToStart, so that a page change reported from there can't make
    // ShowSelectedTopic write to an entry of the last visit.
    SelectionItemNewTopic = nullptr;
    menuController_.ChangeToStart();
    AbstractScrollableCategoryGridPanel::OnEnter(onEnterParams);
    ShowResearcher();
}

void PanelResearch::ShowResearcher() {
    const auto member = gameManager->company->getStaffById(gameManager->uiSettings.selectedChar);
    imageResearcher->picture = member ? gameConfig->GetFace(*member) : nullptr;
    Common::SetTranslatedText(
        *textQuestion,
        member ? KVTExtensions::format(localize("What should {0} research?"), member->name) : "");
}

void PanelResearch::OnBack() {
    // Back on the topic page only returns to the grid; on the grid it gets the usual handling of
    // the base panel.
    menuController_.GetIsInStartPanel() ? AbstractKVTPanel::OnBack() : OnButtonBack();
}

// Running research is not offered again, but another topic always is.
PanelResearch::Items PanelResearch::GetFilteredResearchItems() const {
    return filter(gameManager->company->availableResearch, [this](const Item& item) {
        return item == research->ResearchTopicItem ||
               !KVTExtensions::findById(gameManager->currentResearches, item->id);
    });
}

void PanelResearch::OnPopulate() {
    const Items items = GetFilteredResearchItems();
    // A copy, because General is put in front and the shared order must stay as it is. Items of a
    // category that is not in this list don't appear in the grid.
    std::vector<ResearchCategory> categoryOrder = Research::categoryOrder;
    categoryOrder.insert(categoryOrder.begin(), ResearchCategory::General);
    for (const ResearchCategory category : categoryOrder)
        PopulateCategory(
            filter(items, [&](const Item& item) { return research->GetCategory(item.get()) == category; }),
            category);
}

// --- selection

void PanelResearch::OnItemSelected(SelectionItemResearch& item) {
    // The topic entry bypasses the base class: a tap on it selects nothing yet. ShowSelectedTopic
    // marks it as selected once a topic has been picked.
    if (!item.IsNewTopic()) return AbstractScrollableCategoryGridPanel::OnItemSelected(item);
    SelectionItemNewTopic = item;
    menuController_.ChangeToSubPanel(topics.get(), 0);
}

void PanelResearch::OnItemDeselected(SelectionItemResearch& item) {
    AbstractScrollableCategoryGridPanel::OnItemDeselected(item);
    ShowSelectedTopic();
}

PanelResearch::Topic PanelResearch::GetLastSelectedItemAsTopic() const {
    // The last selection can also be an item of the grid or nothing; both give null here.
    const Topic* topic = std::get_if<Topic>(&lastSelectedItem);
    return topic ? *topic : nullptr;
}

void PanelResearch::SelectTopic(const Topic& topic) {
    log_.Info("Selected topic: " + topic->id);
    // The topic must not be null, since its id has just been read for the log.
    SetLastSelectedItem(topic == GetLastSelectedItemAsTopic() ? Selection() : topic);
}

void PanelResearch::ShowSelectedTopic() {
    // Null until the topic entry has been tapped during this visit; before that there is nothing
    // to redraw.
    if (!SelectionItemNewTopic) return;
    const Topic topic = GetLastSelectedItemAsTopic();
    SelectionItemNewTopic->SetIsSelected(topic != nullptr);
    // Without a topic the entry shows its own content again instead of the name and icon of a
    // topic that was deselected.
    if (!topic) return SelectionItemNewTopic->ShowContent();
    SelectionItemNewTopic->SetText(topic->NameLocalized());
    SelectionItemNewTopic->SetIcon(gameConfig->GetTopicIconSprite(topic.get()));
}

void PanelResearch::MenuControllerOnSubPanelChanged(AbstractSubPanelController& controller) {
    PanelHeader()->SetIsButtonBackEnabled(!controller.GetIsInStartPanel());
    if (controller.GetIsInStartPanel()) ShowSelectedTopic();
}

void PanelResearch::OnButtonBack() {
    sound->click();
    menuController_.ChangeToStart();
}

void PanelResearch::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] {
        StartResearch();
        OnButtonClose();
    });
}

}  // namespace Quorvane::KVT
