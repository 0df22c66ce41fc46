/*
 * Shows one letter at a time and passes the player's answer to the handler that came with it.
 * ShowGenericNotification fills the existing buttons and stores the handler; Answer closes the
 * letter and uses the handler up.
 */
#include "ui/screens/main/PanelNotifications.h"

#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "common/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Notification.h"
#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

void PanelNotifications::ShowGenericNotification(const std::shared_ptr<Notification>& notification,
                                                 OnClick onClick) {
    onClick_ = std::move(onClick);
    Common::SetTranslatedText(*textTitle, notification->header);
    Common::SetTranslatedText(*textLetter, notification->text);
    std::vector<std::string> answers = notification->options;
    // A letter without options still needs a button to close it, which then reports option 0.
    if (answers.empty()) answers.push_back(KVTExtensions::localize("Put it away"));
    std::size_t next = 0;
    for (const auto& child : columnAnswers->object().children()) {
        auto* button = child->template get<KVTButtonContainer>();
        button->SetIsEnabled(next < answers.size());
        if (next >= answers.size()) continue;
        button->SetText(answers[next]);
        button->SetCallback([this, option = int(next)] { Answer(option); });
        ++next;
    }
    goNotification->setActive(true);
}

// The answer may open the next letter, so this one closes first.
void PanelNotifications::Answer(int option) {
    goNotification->setActive(false);
    // The handler is taken out before the call, because a letter opened from within it stores its
    // own handler in onClick_.
    if (const OnClick onClick = std::exchange(onClick_, {})) onClick(option);
}

}  // namespace Quorvane::KVT
