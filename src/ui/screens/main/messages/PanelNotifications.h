#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "app/GameController.h"
#include "common/logging/Logger.h"
#include "model/Notification.h"
#include "ui/screens/main/messages/LetterCard.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelNotifications.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class TextAnimator;
class Tutorial;

// One button of the dialog.
struct NotificationButton {
    std::string Text;
    std::function<void()> OnNotificationButton;
};

// The dialog that shows one message at a time or asks for a decision. Its text types itself; only then the
// buttons appear.
class PanelNotifications final : public AbstractKVTPanel, public views::PanelNotifications {
public:
    using Callback = std::function<void()>;
    using Message = std::shared_ptr<Notification>;
    // The click handler gets the position of the chosen option.
    using OnClick = std::function<void(int selectedOption)>;

    bool IsNotificationVisible() const { return goNotification && goNotification->isActive(); }
    void SetIsNotificationVisible(bool isVisible);

    void ShowGenericNotification(const Message& notification, OnClick onClick);
    // The caller translates all texts.
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          bool isRTL, NotificationIconType icon, Callback buttonOKCallback);
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          bool isRTL, Callback buttonYesCallback, Callback buttonNoCallback);  // Yes is final
    void SetTitle(std::string_view title);
    void OnButtonSkipAnimation(bool skipInstantly);
    // Stays open for the next page of the notification.
    void Dismiss(const Message& notification);
    // Fills the hidden card for a message that will open next, and returns its place. The message at the side
    // grows into it, so the card then appears without a motion of its own.
    engine::Rect PrepareCard(const Message& notification, const engine::Object& space);

    void lateUpdate() override;

protected:
    void OnInitOnce() override;
    void OnUpdate() override;
    bool goesBack() override;

private:
    using Buttons = std::vector<NotificationButton>;
    struct Content {
        std::string title, text, image;
        bool isRTL = false;
        NotificationIconType icon = NotificationIconType::Info;
        NotificationStyle style = NotificationStyle::Info;
    };
    static Content ContentOf(const Notification& notification);
    void Show(const Content& content, const Buttons& buttons, const Message& notification);
    void Fill(const Content& content, std::size_t buttonCount, const Message& notification);
    void OnShowNotification(NotificationStyle style);
    void SetStyle(NotificationStyle style);
    void SetIcon(NotificationIconType iconType);
    void SetOptionalImage(const std::string& imageName);
    void ScrollToTypedLine();
    void InitializeButton(KVTButtonContainer& button, const NotificationButton& option, bool isRTL,
                          const Message& notification);
    void EnableButtons(std::size_t count);
    void DisableAllButtons() { EnableButtons(0); }
    static NotificationStyle StyleOf(const Notification& notification);
    static Buttons ButtonsOf(const Notification& notification, const OnClick& onClick);

    static inline const Common::Logger log_{"Quorvane.KVT.PanelNotifications"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Tutorial> tutorial_;

    std::vector<engine::Ref<KVTButtonContainer>> buttons_;  // for decisions
    LetterCard letterCard_{*this};
    Message prepared_;
    engine::Ref<TextAnimator> currentStyleTextAnimator_;
    engine::Ref<engine::Image> currentStyleImage_;
    FrameRate frameRateOnShow_ = FrameRate::Default;
    engine::Ref<KVTButtonContainer> backButton_;  // which the back key presses, too
};

}  // namespace Quorvane::KVT
