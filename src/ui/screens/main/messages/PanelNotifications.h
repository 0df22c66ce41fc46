#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "app/GameController.h"
#include "common/logging/Logger.h"
#include "model/Notification.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelNotifications.h"

namespace Quorvane::KVT {

class GameCamera;
class GameConfig;
class GameManager;
class TextAnimator;
class Tutorial;

// The dialog that shows one message at a time or asks for a decision. Its text types itself; only then the
// buttons appear.
class PanelNotifications : public AbstractKVTPanel, public views::PanelNotifications {
public:
    using Callback = std::function<void()>;
    using Message = std::shared_ptr<Notification>;
    // The click handler gets the position of the chosen option.
    using OnClick = std::function<void(int selectedOption)>;

    bool IsNotificationVisible() const { return goNotification && goNotification->isActive(); }
    void SetIsNotificationVisible(bool isVisible);

    void ShowGenericNotification(const Message& notification, OnClick onClick);
    // All texts are translated ones.
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          bool isRTL, NotificationIconType icon, Callback buttonOKCallback);
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          bool isRTL, Callback buttonYesCallback, Callback buttonNoCallback);
    // Stays open for the next page of the notification.
    void Dismiss(const Message& notification);

protected:
    void OnInitOnce() override;
    void OnUpdate() override;

private:
    struct Option {
        std::string text;
        Callback call;
    };
    struct Content {
        std::string title, text, image;
        bool isRTL = false;
        NotificationIconType icon = NotificationIconType::Info;
        NotificationStyle style = NotificationStyle::Info;
    };
    void Show(const Content& content, const std::vector<Option>& options, const Message& notification);
    void SetStyle(NotificationStyle style);
    void SetOptionalImage(const std::string& imageName);
    void FitText();  // a long one scrolls
    void InitializeButton(KVTButtonContainer& button, const Option& option, bool isRTL,
                          const Message& notification);
    void EnableButtons(std::size_t count);
    NotificationStyle StyleOf(const Notification& notification) const;
    std::vector<Option> OptionsOf(const Message& notification, const OnClick& onClick) const;

    static inline const Common::Logger log_{"Quorvane.KVT.PanelNotifications"};
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Tutorial> tutorial_;

    std::vector<KVTButtonContainer*> buttons_;  // for decisions
    engine::Ref<TextAnimator> currentTextAnimator_;
    engine::Ref<engine::Image> currentImage_;
    FrameRate frameRateOnShow_ = FrameRate::Default;
    Callback backButtonAction_;
};

}  // namespace Quorvane::KVT
