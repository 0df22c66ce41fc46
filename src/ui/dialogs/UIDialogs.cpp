#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "content/PlatformShim.h"
#include "content/Platforms.h"
#include "events/Draft.h"
#include "events/RateAppController.h"
#include "model/Company.h"
#include "model/PlatformType.h"
#include "simulation/GameManager.h"
#include "simulation/KVT.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/PanelNotifications.h"

// Letters and questions.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

UI::Message UI::getThanksForPurchasingNotification(const std::string& playerName) {
    const bool isNamed = !playerName.empty() && playerName != PlatformShim::getUserName();
    const Message letter = write(
        {.header = localize("Thank you", "heading"),
         .text =
             format(localize(
                        "To: {0}\nFrom: Maren and Ole, Corvalen Games\n\nHello {0}!\nYou have just finished "
                        "your first year as a boss. Nobody has run away, and nothing is on fire. That is "
                        "more than we can say of our own first year.{n}Thank you for buying Ludmora! We are "
                        "a small studio, and every single player helps us to make our next game.{n}Now back "
                        "to work! Your fans are waiting, and there are two more of them than a minute ago.",
                        "{0} is the player's name, or 'you'"),
                    isNamed ? playerName : localize("you")) +
             "\n\nMaren and Ole Corvalen\nCorvalen Games",
         .icon = NotificationIconType::ThankYou,
         .image = "./images/corvalen.png",
         .weeks = 1});
    letter->adjustFans(2);
    return letter;
}

void UI::showPlatformReleaseNews(const Message& notification) {
    const auto& platforms = engine::services().get<Platforms>();
    const auto platform = KVTExtensions::findById(platforms.allPlatforms(), notification->text);
    if (!platform) return closeDialogOf(notification);
    panelNotifications_->ShowNotification(
        localize("News", "heading"),
        format(localize("Today the new game platform {0} by {1} has been released."), platform->name,
               platform->company),
        platforms.getPlatformImage(platform.get(), gameManager_->company->currentWeek), notification->isRTL,
        NotificationIconType::PlatformRelease, [=, this] { closeDialogOf(notification); });
}

// What players can do who want to do more than play.
void UI::showSupportUsOptionsWindow(const Message& notification) {
    panelNotifications_->ShowNotification(
        localize("Thank you", "heading"),
        localize("That is very kind of you! What helps us most is a good rating in the store. Shall we open "
                 "the page of Ludmora there?"),
        "./images/corvalen.png", notification->isRTL,
        [=, this] {
            engine::services().get<RateAppController>().UserAccept();
            closeDialogOf(notification);
        },
        [=, this] { closeDialogOf(notification); });
}

void UI::closeDialogOf(const Message& notification) {
    sound_->click();
    removeActive(notification);
    gameManager_->resume(true);
    kvt_->fire(*panelNotifications_, KVT::eventKeys::ui::dialogClose);
}

}  // namespace Quorvane::KVT
