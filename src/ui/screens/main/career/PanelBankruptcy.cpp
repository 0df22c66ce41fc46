/*
 * Tells the story of a bankruptcy page by page and ends with a choice between restarting the level
 * and starting a new game. OnEnter writes all pages into notifications_, and ShowCurrentPage shows
 * the one at currentPage_ with animated text. The buttons stay off until that text is complete.
 * Confirm turns the pages and, on the last, restarts; both ways out pass through Leave.
 */
#include "ui/screens/main/career/PanelBankruptcy.h"

#include "app/Analytics.h"
#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/ButtonBehaviours.h"
#include "ui/toolkit/controls/TextAnimator.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

void PanelBankruptcy::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    buttonNewGame->SetCallback([this] { OnButtonNewGame(); });
}

void PanelBankruptcy::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    // The exchange reads the old flag and sets it in one step: false on the first visit, true when
    // the player returns to a bankruptcy already under way.
    const bool isBack = std::exchange(gameController->IsBankrupt, true);  // from the main menu
    notifications_ = WritePages();
    // A returning player keeps the page reached before, and its text is completed at once below.
    if (!isBack) currentPage_ = 0;
    ShowCurrentPage();
    if (isBack) textAnimator->FinishAnimation();
}

void PanelBankruptcy::OnLeave() {
    AbstractKVTPanel::OnLeave();
    textAnimator->FinishAnimation();
}

void PanelBankruptcy::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    timeInCurrentPage_ += engine::clock().deltaTime;
    if (engine::interface().input.wentDown(engine::Key::Enter)) textAnimator->SkipText();
}

void PanelBankruptcy::OnUserClick(int) {
    constexpr float graceSeconds = 0.1f;  // the tap that turned the page must not skip its text
    if (timeInCurrentPage_ > graceSeconds) textAnimator->SkipText();
}

// --- pages

PanelBankruptcy::Pages PanelBankruptcy::WritePages() {
    const auto end = write({.header = localize("Game Over", "heading"),
                            .text = localize("Unfortunately you are bankrupt."),
                            .buttons = {":-("},
                            .icon = NotificationIconType::Bankruptcy});
    const auto choice = decisionNotifications_->gameOver->getNotification(*gameManager_->company, nullptr);
    // The closing choice takes over the icon of the first page.
    choice->iconType = end->iconType;
    // The order matters: the first page has the piggy bank, and the choice must come last because
    // Confirm on the last page means restart.
    return KVTExtensions::concat(KVTExtensions::concat(Pages{end}, Notification::split(WriteNews())),
                                 Notification::split(choice));
}

std::shared_ptr<Notification> PanelBankruptcy::WriteNews() const {
    const Company& company = *gameManager_->company;
    constexpr int yearOfStynga = 15;
    // The buyer depends on the game's calendar: year 14 still gives the first name, year 15 the
    // second.
    const std::string buyer =
        company.getCurrentDate().year < yearOfStynga ? "Electronic Mass Productions" : "Stynga";
    std::string text = format(
        localize(
            "We have just got confirmation that {0}, which has been in financial trouble lately, has gone "
            "bankrupt.\nIt appears that {1}, a behemoth in the gaming industry, has purchased the remains "
            "of the company."),
        company.name, buyer);
    // The statement about released titles makes sense just for a company that has released some,
    // so an empty log leaves it out.
    if (!company.gameLog.empty())
        text +=
            std::string(Notification::pageBreak) +
            format(localize("A spokesperson of {0} said, 'We are very excited to have acquired the rights to "
                            "all of {1} previously released titles.'\n\nHearing this news, many fans of {1} "
                            "have expressed their disappointment."),
                   buyer, company.name);
    return write({.header = localize("Breaking News", "heading"),
                  .text = text,
                  .icon = NotificationIconType::IndustryNews});
}

void PanelBankruptcy::ShowCurrentPage() {
    timeInCurrentPage_ = 0;
    const Notification& page = *notifications_[currentPage_];
    Common::SetTranslatedText(*textTitle, page.header);
    imageIcon->picture = gameConfig_->GetSpriteForNotificationItem(page.iconType);
    areaPiggyBank->setActive(currentPage_ == 0);
    // The buttons must go off before WriteText, whose callback turns them on again; the other way
    // round, a text that completes at once would leave them off.
    EnableButtons(false);
    textAnimator->SetRTL(Common::AbstractTextLocalizer::IsRightToLeft);
    textAnimator->WriteText(page.text, [this] { EnableButtons(true); });
}

void PanelBankruptcy::EnableButtons(bool value) {
    const Notification& page = *notifications_[currentPage_];
    // Two or more options make a choice: the first labels Confirm, the second the new game button.
    // Other pages have Confirm alone.
    const bool isChoice = page.options.size() > 1;
    buttonConfirm->SetIsEnabled(value);
    // On a choice the Enter key doesn't press Confirm, so a key meant to skip the text can't
    // restart the level.
    buttonConfirm->object().get<EnterClicks>()->setEnabled(!isChoice);
    buttonNewGame->SetIsEnabled(value && isChoice);
    const std::string caption = isChoice ? page.options[0] : page.ButtonTextProperty();
    buttonConfirm->SetText(caption == Notification::tagDefaultButtonOK ? localize("OK") : caption);
    if (isChoice) buttonNewGame->SetText(page.options[1]);
}

// --- buttons

void PanelBankruptcy::OnButtonConfirm() {
    // With 4 pages, indexes 0 to 2 move on and index 3 restarts, so currentPage_ stays within the
    // list.
    if (currentPage_ + 1 == notifications_.size()) return OnButtonRestartLevel();
    ++currentPage_;
    ShowCurrentPage();
}

// The company stays bankrupt until another game has taken its place.
void PanelBankruptcy::Leave(bool restarts) {
    analytics_->tagEvent("Restart level?", {{"decision", restarts ? "True" : "False"}});
    EnableButtons(false);
}

void PanelBankruptcy::OnButtonRestartLevel() {
    Leave(true);
    // The main state is requested before the level restarts, without a fade.
    ChangeStateNoFade(GameStateMain::staticStateName);
    gameManager_->restartLevel();
}

// The welcome state starts the new game, so that this sheet doesn't stay behind its first messages.
void PanelBankruptcy::OnButtonNewGame() {
    Leave(false);
    ChangeStateNoFade(GameStateWelcomeNewGame::staticStateName);
}

}  // namespace Quorvane::KVT
