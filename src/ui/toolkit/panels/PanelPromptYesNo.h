#pragma once

#include <functional>
#include <string>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelPromptYesNo.h"

namespace Quorvane::KVT {

// Asks a question that is answered with yes or no; the back key may say no, too. A new question replaces the
// one that shows.
class PanelPromptYesNo : public AbstractKVTPanel, public views::PanelPromptYesNo {
public:
    using Callback = std::function<void()>;

    // All texts are translated ones. Without captions the buttons say yes and no.
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          const std::string& captionYes, const std::string& captionNo, Callback onYes,
                          Callback onNo, bool allowDismissWithBackButton);
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          Callback onYes, Callback onNo, bool allowDismissWithBackButton);
    // For what can't be undone. The back key says no.
    void AskBeforeLoss(
        const std::string& title, const std::string& text, Callback onYes, Callback onNo = [] {});
    void SetTitle(const std::string& title);
    void Dismiss();
    bool IsNotificationVisible() const;

protected:
    bool goesBack() override;

private:
    void Offer(KVTButtonContainer& button, const std::string& caption, Callback callback);

    bool allowDismissWithBackButton_ = false;
    Callback callbackButtonNo_;
};

}  // namespace Quorvane::KVT
