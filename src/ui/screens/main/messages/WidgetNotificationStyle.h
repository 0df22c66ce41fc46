#pragma once

#include <algorithm>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"
#include "model/Notification.h"

namespace engine {
class Image;
}

namespace Quorvane::KVT {

class TextAnimator;

// What the dialog shows for notifications of one style. It may bring its own text and picture.
class WidgetNotificationStyle final : public Common::CachedComponentsBehaviour {
public:
    NotificationStyle notificationStyle = NotificationStyle::Info;
    engine::Ref<engine::Image> band, image;
    engine::Ref<TextAnimator> textAnimator;
    REFLECT(WidgetNotificationStyle, notificationStyle, band, image, textAnimator);

    bool IsTextValid() const { return bool(textAnimator); }
    bool IsImageValid() const { return bool(image); }
};

// The decoration of a side entry for notifications of one style.
class WidgetSideNotificationStyle final : public Common::CachedComponentsBehaviour {
public:
    NotificationStyle notificationStyle = NotificationStyle::Info;
    REFLECT(WidgetSideNotificationStyle, notificationStyle);
};

// Hides the widget of each style, and reports the styles for which the scene has none.
template <class Widget>
void HideStyleWidgets(const std::vector<Widget*>& widgets, const Common::Logger& log) {
    for (int number = 0; number <= int(NotificationStyle::RateApp); ++number) {
        const auto style = NotificationStyle(number);
        const auto widget = std::ranges::find(widgets, style, &Widget::notificationStyle);
        if (widget != widgets.end())
            (*widget)->SetIsEnabled(false);
        else
            log.Error("No style widget defined for " + std::string(engine::nameOf(style)));
    }
}

}  // namespace Quorvane::KVT
