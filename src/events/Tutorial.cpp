#include "events/Tutorial.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/data/DataFile.h"
#include "engine/services/Assets.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void Tutorial::Initialize() {
    static constexpr auto file = "data/messages/tutorial.json";
    english_ = readDataFile<TutorialMessages>(file, engine::Assets().text(file).value_or(""));
    gameController_->OnInitializeLoca.add<&Tutorial::OnInitializeLoca>(this);
    OnInitializeLoca();
}

void Tutorial::OnInitializeLoca() {
    m = english_;
    engine::forEachMember(m, [](std::string_view, TutorialMessage& message) {
        message.heading = localize(message.heading, "heading");
        message.msg = KVTExtensions::format(localize(message.msg, message.comment), getClickVerb());
    });
}

std::string Tutorial::getClickVerb() { return localize("tap", "verb"); }

std::vector<TutorialMessage> Tutorial::getAllShownMessages(const Company* company) const {
    std::vector<TutorialMessage> shown;
    if (!company) return shown;
    const auto all = m.getAll();
    for (const std::string& id : company->tutorialMessagesShown) {
        const auto message = std::ranges::find(all, id, &TutorialMessage::id);
        if (message != all.end())
            shown.push_back(*message);
        else
            log_.Error("Failed to find tutorial message for id " + id);
    }
    return shown;
}

std::string Tutorial::screenOf(std::string_view id) const {
    const auto all = english_.getAll();
    const auto lesson = std::ranges::find(all, id, &TutorialMessage::id);
    if (lesson == all.end()) return {};
    return lesson->screen.empty() ? std::string(GameStateMain::staticStateName) : lesson->screen;
}

// --- what to show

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

void Tutorial::showMessage(const TutorialMessage& message, double delay, std::string_view image) {
    if (!shouldShowMessage(message.id)) return;
    const bool isOverlay = message.tutorialStyle == TutorialStyle::Overlay;
    const auto notification =
        write({.header = isOverlay ? message.heading : localize("Tutorial"),
               .text = message.msg,
               .icon = NotificationIconType::Tutorial,
               .image = std::string(image),
               .weeks = delay,
               .isMandatory = message.tutorialStyle != TutorialStyle::SideNotification});
    notification->id = message.id;
    notification->isOverlayTutorial = isOverlay;
    gameManager_->company->notifications.push_back(notification);
    setMessageShown(message.id);
}

void Tutorial::hiringStaff(double weeks) {
    if (!shouldShowMessage(m.hireStaff.id)) return;
    showMessage(m.hireStaff, weeks);
    media_->createLevel2OfficeStory();
}

void Tutorial::firstGameFinished(double delay) {
    showMessage(m.firstGameFinished, delay);
    if (gameManager_->company->flags.pirateMode) showMessage(m.pirateMode, delay + 1);
}

}  // namespace Quorvane::KVT
