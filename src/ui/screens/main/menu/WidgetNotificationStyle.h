#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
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

}  // namespace Quorvane::KVT
