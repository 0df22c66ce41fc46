#pragma once

#include <algorithm>
#include <string>

#include "common/CachedComponentsBehaviour.h"
#include "common/Logger.h"
#include "engine/data/Reflect.h"
#include "model/Notification.h"

namespace engine {
class Image;
}

namespace Quorvane::KVT {

class TextAnimator;

// What the dialog shows for notifications of one style. It may bring its own text and picture.
class WidgetNotificationStyle : public Common::CachedComponentsBehaviour {
public:
    NotificationStyle notificationStyle = NotificationStyle::Info;
    engine::Ref<engine::Image> image;
    engine::Ref<TextAnimator> textAnimator;
    REFLECT(WidgetNotificationStyle, notificationStyle, image, textAnimator);
};

// How an entry at the side looks for notifications of one style.
class WidgetSideNotificationStyle : public Common::CachedComponentsBehaviour {
public:
    NotificationStyle notificationStyle = NotificationStyle::Info;
    REFLECT(WidgetSideNotificationStyle, notificationStyle);
};

// Each style needs a widget below the given object.
template <class StyleWidget>
void reportMissingStyles(const engine::Object& styles, const Common::Logger& log) {
    const auto widgets = styles.all<StyleWidget>();
    for (int i = 0; i <= int(NotificationStyle::RateApp); ++i)
        if (std::ranges::find(widgets, NotificationStyle(i), &StyleWidget::notificationStyle) ==
            widgets.end())
            log.Error("No style widget defined for " + std::string(engine::nameOf(NotificationStyle(i))));
}

}  // namespace Quorvane::KVT
