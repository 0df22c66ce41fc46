#pragma once

#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace Quorvane::KVT {

class KVTButtonContainer;

// The title of a screen, with a way back from its inner pages.
class WidgetPanelHeader : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Label> textHeader;
    engine::Ref<KVTButtonContainer> buttonBack;

    REFLECT(WidgetPanelHeader, textHeader, buttonBack);

    KVTButtonContainer* ButtonBack();

    // On the header below a panel.
    static void SetText(const engine::Object& panelRoot, std::string_view headerLocaKey);
    static void SetTextNoLoca(const engine::Object& panelRoot, std::string_view text);
    void SetText(std::string_view headerLocaKey);
    void SetTextNoLoca(std::string_view text);

    bool IsButtonBackEnabled();
    void SetIsButtonBackEnabled(bool isEnabled);

private:
    static inline const Common::Logger log_{"Quorvane.KVT.WidgetPanelHeader"};
};

// Closes the screen that it lies on. The click lock does not apply to it.
class WidgetButtonClose : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Button> button;
    REFLECT(WidgetButtonClose, button);
    engine::Button* Button();
};

class WidgetButtonClosePopup : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<KVTButtonContainer> button;
    REFLECT(WidgetButtonClosePopup, button);
    KVTButtonContainer* Button();
};

}  // namespace Quorvane::KVT
