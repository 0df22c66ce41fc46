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
struct Story {
    std::string id;
    Date date;
    bool ignoreGameLengthModifier = false;
    std::optional<Date> until;  // what the text announces, in the words that {0} stands for
    std::string header = "Industry News", text, comment;
    std::string image;
    NotificationIconType icon = NotificationIconType::IndustryNews;
    NotificationCategory category = NotificationCategory::PlatformNews;
    bool isMandatory = false;
    std::string flag;  // of the company; set when the story was read

    REFLECT(Story, id, date, ignoreGameLengthModifier, until, header, text, comment, image, icon, category,
            isMandatory, flag);
};

void checkData(const std::vector<Story>& stories, DataCheck& check);

}  // namespace Quorvane::KVT
