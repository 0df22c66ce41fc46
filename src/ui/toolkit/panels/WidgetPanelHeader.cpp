#include "ui/toolkit/panels/WidgetPanelHeader.h"

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

void WidgetPanelHeader::SetText(const engine::Object& panelRoot, std::string_view headerLocaKey) {
    SetTextNoLoca(panelRoot, KVTExtensions::localize(headerLocaKey));
}
void WidgetPanelHeader::SetTextNoLoca(const engine::Object& panelRoot, std::string_view text) {
    auto* header = panelRoot.find<WidgetPanelHeader>();
    if (!header) return log_.Error("Failed to find WidgetHeader in panel " + panelRoot.name);
    header->SetTextNoLoca(text);
}
void WidgetPanelHeader::SetText(std::string_view headerLocaKey) {
    SetTextNoLoca(KVTExtensions::localize(headerLocaKey));
}
void WidgetPanelHeader::SetTextNoLoca(std::string_view text) {
    Common::SetTranslatedText(*Cached(textHeader), text);
}

KVTButtonContainer* WidgetPanelHeader::ButtonBack() { return Cached(buttonBack); }
bool WidgetPanelHeader::IsButtonBackEnabled() { return ButtonBack() && buttonBack->IsEnabled(); }
void WidgetPanelHeader::SetIsButtonBackEnabled(bool isEnabled) {
    if (ButtonBack()) buttonBack->SetIsEnabled(isEnabled);
}

engine::Button* WidgetButtonClose::Button() { return Cached(button); }
KVTButtonContainer* WidgetButtonClosePopup::Button() { return Cached(button); }

}  // namespace Quorvane::KVT
