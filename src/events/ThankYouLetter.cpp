#include "events/ThankYouLetter.h"

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/PlatformShim.h"
#include "model/Draft.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

std::shared_ptr<Notification> writeThankYouLetter(const std::string& playerName) {
    const bool isNamed = !playerName.empty() && playerName != PlatformShim::getUserName();
    const auto letter = write(
        {.header = localize("Thank you", "heading"),
         .text = format(
             localize("To: {0}\nFrom: Maren and Ole, Corvalen Games\n\nHello {0}!\nYou have just finished "
                      "your first year as a boss. Nobody has run away, and nothing is on fire. That is "
                      "more than we can say of our own first year.{n}Thank you for buying Ludmora! We are "
                      "a small studio, and every single player helps us to make our next game.{n}Now back "
                      "to work! Your fans are waiting, and there are two more of them than a minute "
                      "ago.\n\nMaren and Ole Corvalen\nCorvalen Games\nwww.corvalen.example",
                      "{0} is the player's name, or 'you'"),
             isNamed ? playerName : localize("you")),
         .icon = NotificationIconType::ThankYou,
         .image = "./images/corvalen.png",
         .weeks = 1});
    letter->adjustFans(2);
    return letter;
}

}  // namespace Quorvane::KVT
