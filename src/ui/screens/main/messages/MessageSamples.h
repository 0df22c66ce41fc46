#pragma once

#include <memory>
#include <vector>

#include "engine/core/Services.h"
#include "model/Notification.h"
#include "model/persistence/SaveDataCompany.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class PanelNotifications;
class PanelSideNotifications;

// A page of the developer menu: samples of the dialog, the side stack and the tutorial, and a browser of all
// stories and events.
class MessageSamples {
public:
    using Message = std::shared_ptr<Notification>;

    void Draw();
    // Every page of every dated story and decision event. The running company is not touched.
    static std::vector<Message> CollectPages();

private:
    void DrawStyles();
    void DrawBrowser();
    void DrawIconPicker();
    void DrawSideStack();
    void ShowStyle(NotificationStyle style);
    void Browse(int step);
    Message SpawnSample(bool isMandatory);

    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<PanelSideNotifications> panelSideNotifications_;

    std::vector<Message> debugNotifications_;
    int currentNotification_ = 0;
    NotificationIconType debugIconType_ = NotificationIconType::Info;
    SaveDataSideNotification savedStack_;
};

}  // namespace Quorvane::KVT
