/*
 * Runs a grid screen from entry to close. OnEnter() takes over the notification and callback,
 * clears the old blocks and lets the subclass add new ones through OnPopulate().
 * SetLastSelectedItem() stores a research item, a topic or nothing, which switches the confirm
 * button and tells StartResearch() what to start. Closing settles the notification before the
 * state changes.
 */
#include "ui/screens/development/grid/CategoryGridPanel.h"

#include <utility>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "common/extensions/CommonExtensions.h"
#include "content/research/Research.h"
#include "engine/ui/Interface.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/selection/SelectionList.h"

namespace Quorvane::KVT {

void CategoryGridPanel::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    grid_ = object().find<CategoryGrid>();
}

void CategoryGridPanel::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    auto enterParams = Unpack<UIModalEnterParams>(onEnterParams);
    notification = std::move(enterParams.notification);
    callback = std::move(enterParams.callback);
    SetLastSelectedItem({});
    engine::interface().layOut();  // the size of the items depends on the size of the grid
    // AddBlock() appends, so blocks left from the last visit would otherwise stand before the new
    // ones.
    Grid().Clear(Entries());
    OnPopulate();
}

void CategoryGridPanel::OnLeave() {
    AbstractKVTPanel::OnLeave();
    Entries().StopAllCoroutines();
}

CategoryGrid::Block& CategoryGridPanel::AddBlock(ResearchCategory category, std::size_t itemCount) {
    auto& block = Grid().AddBlock(research->GetCategoryDisplayName(category).value_or(""),
                                  gameConfig->GetSVGForResearchCategory(category), itemCount);
    // Grid().AddBlock() gets only the title and icon, so the category is set here for FindBlock()
    // to match.
    block.category = category;
    return block;
}

void CategoryGridPanel::SetLastSelectedItem(Selection selection) {
    lastSelectedItem = std::move(selection);
    SetButtonConfirmActive(HasSelection());
}

void CategoryGridPanel::SetButtonConfirmActive(bool value) {
    if (containerButtonConfirm) containerButtonConfirm->setActive(value);
}

void CategoryGridPanel::StartResearch() {
    // With nothing selected, neither branch applies and no work starts.
    if (const Item* item = std::get_if<Item>(&lastSelectedItem))
        gameManager->doResearch(**item, isTraining ? "training" : "research");
    else if (const Topic* topic = std::get_if<Topic>(&lastSelectedItem))
        gameManager->researchTopic(**topic);
}

void CategoryGridPanel::FinishNotification() {
    Common::CommonExtensions::RemoveSafe(gameManager->company->activeNotifications, notification);
    // The member is emptied before the call, so the callback can't run twice, and a new one set
    // while it runs isn't wiped afterwards.
    Common::CommonExtensions::InvokeSafe(std::exchange(callback, nullptr));
}

void CategoryGridPanel::OnButtonClose() {
    sound->click();
    // A missing notification is only logged; the screen closes all the same.
    if (!notification)
        log_.Error(
            "notification == null. Make sure this field is properly assigned to the calling notification "
            "that opened this panel.");
    FinishNotification();
    ChangeStateNoFade(GameStateMain::staticStateName);
}

}  // namespace Quorvane::KVT
