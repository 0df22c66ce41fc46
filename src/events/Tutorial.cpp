#include "events/Tutorial.h"

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/data/DataFile.h"
#include "engine/services/Assets.h"
#include "events/Draft.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void checkData(const std::vector<TutorialMessage>& messages, DataCheck& check) {
    for (const TutorialMessage& message : messages) {
        check.id(message.id, message.id);
        check.expect(!message.header.empty(), message.id, "header", "is missing");
        check.expect(!message.text.empty(), message.id, "text", "is missing");
    }
}

std::string Tutorial::getClickVerb() { return localize("tap", "verb"); }

const std::vector<TutorialMessage>& Tutorial::getAll() {
    static constexpr auto file = "data/messages/tutorial.json";
    if (messages_.empty())
        messages_ =
            readDataFile<std::vector<TutorialMessage>>(file, engine::Assets().text(file).value_or(""));
    return messages_;
}

static TutorialMessage translate(TutorialMessage message) {
    message.header = localize(message.header, "heading");
    message.text = KVTExtensions::format(localize(message.text, message.comment), Tutorial::getClickVerb());
    return message;
}

TutorialMessage Tutorial::getTranslated(std::string_view id) {
    return translate(*std::ranges::find(getAll(), id, &TutorialMessage::id));
}

std::vector<TutorialMessage> Tutorial::getAllShownMessages(const Company* company) {
    std::vector<TutorialMessage> shown;
    if (!company) return shown;
    for (const std::string& id : company->tutorialMessagesShown) {
        const auto message = std::ranges::find(getAll(), id, &TutorialMessage::id);
        if (message != getAll().end())
            shown.push_back(translate(*message));
        else
            log_.Error("Failed to find tutorial message for id " + id);
    }
    return shown;
}

// What to show
// --------------------------------------------------------------------------------------------------

bool Tutorial::shouldShowMessage(std::string_view id) {
    if (gameFlags_->TUTORIAL_DISABLED) return false;
    const SettingsGameplay& settings = *settingsGameplay_;
    if (settings.isTutorialOff() || (!settings.alwaysShowTutorials() && settings.wasTutorialShown(id))) {
        setMessageShown(id);
        return false;
    }
    return !KVTExtensions::contains(gameManager_->company->tutorialMessagesShown, std::string(id));
}

void Tutorial::setMessageShown(std::string_view id) {
    Common::CommonExtensions::AddIfNotContains(gameManager_->company->tutorialMessagesShown, std::string(id));
    settingsGameplay_->setTutorialShown(id);
}

void Tutorial::showMessage(std::string_view id, double delay, std::string_view image) {
    if (!shouldShowMessage(id)) return;
    const TutorialMessage message = getTranslated(id);
    const auto notification = write({.header = message.isOverlay ? message.header : localize("Tutorial"),
                                     .text = message.text,
                                     .icon = NotificationIconType::Tutorial,
                                     .image = std::string(image),
                                     .weeks = delay,
                                     .isMandatory = true});
    notification->isOverlayTutorial = message.isOverlay;
    gameManager_->company->notifications.push_back(notification);
    setMessageShown(id);
}

void Tutorial::hiringStaff(double weeks) {
    if (!shouldShowMessage("hireStaff")) return;
    showMessage("hireStaff", weeks);
    media_->createLevel2OfficeStory();
}

void Tutorial::firstGameFinished(double delay) {
    showMessage("firstGameFinished", delay);
    if (gameManager_->company->flags.pirateMode) showMessage("pirateMode", delay + 1);
}

}  // namespace Quorvane::KVT
