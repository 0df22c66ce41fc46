#pragma once

#include <optional>
#include <string>
#include <vector>

#include "content/data/DataCheck.h"
#include "engine/data/Reflect.h"
#include "model/Date.h"
#include "model/Notification.h"

namespace Quorvane::KVT {

// News that every company reads in the week of its date.
struct MediaNotification {
    std::string id;
    Date date;
    bool ignoreGameLengthModifier = false;
    std::optional<Date> until;  // the date that the text announces; {0} becomes a phrase for it
    std::string header = "Industry News", text, comment;
    std::string image;
    NotificationIconType icon = NotificationIconType::IndustryNews;
    NotificationCategory category = NotificationCategory::Default;
    bool isMandatory = false;
    std::string flag;  // a company flag that is set when the story is closed

    REFLECT(MediaNotification, id, date, ignoreGameLengthModifier, until, header, text, comment, image, icon,
            category, isMandatory, flag);
};

void checkData(const std::vector<MediaNotification>& stories, DataCheck& check);

}  // namespace Quorvane::KVT
