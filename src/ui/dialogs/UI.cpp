#include "ui/dialogs/UI.h"

#include "app/helpers/NumberTexts.h"
#include "content/Names.h"
#include "events/ThankYouLetter.h"

// Shorthands for screens. The rules cannot see UI and call these functions where they are defined.
namespace Quorvane::KVT {

std::string UI::getShortNumberString(double value) { return NumberTexts::getShortNumberString(value); }
std::string UI::getLongNumberString(double value) { return NumberTexts::getLongNumberString(value); }
std::string UI::getPercentNumberString(double percent) {
    return NumberTexts::getPercentNumberString(percent);
}

std::string UI::getRandomMaleFirstName() { return engine::service<Names>().randomMaleFirstName(); }
std::string UI::getRandomFemaleFirstName() { return engine::service<Names>().randomFemaleFirstName(); }

UI::Message UI::getThanksForPurchasingNotification(const std::string& playerName) {
    return writeThankYouLetter(playerName);
}

}  // namespace Quorvane::KVT
