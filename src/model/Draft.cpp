#include "model/Draft.h"

namespace Quorvane::KVT {

std::shared_ptr<Notification> write(const Draft& draft) {
    const auto message = std::make_shared<Notification>(draft.header, draft.text);
    if (!draft.buttons.empty()) message->buttonText = draft.buttons;
    message->options = draft.options;
    message->sourceId = draft.source;
    message->iconType = draft.icon;
    message->image = draft.image;
    message->category = draft.category;
    message->weeksUntilFired = draft.weeks;
    message->isMandatory = draft.isMandatory;
    message->isGameInterview = draft.isGameInterview;
    message->isStoryAlert = !draft.alert.empty();
    message->previewTextLocaKey = message->isStoryAlert ? draft.alert : draft.preview;
    return message;
}

std::shared_ptr<Notification> writeCommand(std::string_view tag, double weeks) {
    return write({.header = std::string(tag), .buttons = {""}, .weeks = weeks});
}

}  // namespace Quorvane::KVT
