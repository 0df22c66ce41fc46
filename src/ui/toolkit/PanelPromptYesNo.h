#pragma once

#include <functional>
#include <string>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelPromptYesNo.h"

namespace Quorvane::KVT {

// Asks a question that is answered with yes or no. A new question replaces the one that shows.
class PanelPromptYesNo : public AbstractKVTPanel, public views::PanelPromptYesNo {
public:
    using Callback = std::function<void()>;

    // All texts are translated ones.
    void ShowNotification(const std::string& title, const std::string& text, const std::string& imageName,
                          const std::string& buttonYes, const std::string& buttonNo, Callback onYes,
                          Callback onNo, bool allowDismissWithBackButton);
    void Dismiss();
    bool IsNotificationVisible() const;

protected:
    void OnInitOnce() override;

private:
    void Answer(const Callback& callback);

    Callback onYes_, onNo_;
};

}  // namespace Quorvane::KVT
