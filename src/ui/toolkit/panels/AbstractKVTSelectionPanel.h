#pragma once

#include "common/logging/Logger.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"

namespace Quorvane::KVT {

class GameManager;

// Base of the screens that ask for one choice on behalf of a notification, which stays active until the
// screen is left.
class AbstractKVTSelectionPanel : public AbstractKVTPanel {
public:
    engine::Ref<KVTButtonContainer> buttonConfirm;
    engine::Ref<engine::Object>
        contentTransform;         // whose children are the choices; if not named, the scroll view's
    float itemFadeDelay = 0.02f;  // seconds from one choice to the next
    REFLECT_DERIVED(AbstractKVTSelectionPanel, AbstractKVTPanel, buttonConfirm, contentTransform,
                    itemFadeDelay);

    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    virtual void OnButtonConfirm() = 0;

    engine::Inject<GameManager> gameManager;
    UIModalEnterParams enterParams;  // empty if the screen was opened without a notification

private:
    static inline const Common::Logger log_{"Quorvane.KVT.AbstractKVTSelectionPanel"};
};

}  // namespace Quorvane::KVT
