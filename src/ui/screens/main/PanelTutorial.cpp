#include "ui/screens/main/PanelTutorial.h"

#include "app/helpers/KVTDisplay.h"
#include "common/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/Notification.h"
#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

void PanelTutorial::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonNote->SetCallback([this] { Next(); });
    ShowFirst();
}

void PanelTutorial::ShowMessageDelayed(const Notes& notes) {
    notes_.insert(notes_.end(), notes.begin(), notes.end());
    ShowFirst();
}

void PanelTutorial::update() {
    if (IsVisible() && InputTools::IsBackDown()) Next();
}

void PanelTutorial::ShowFirst() {
    buttonNote->SetIsEnabled(IsVisible());
    if (!IsVisible()) return;
    Common::SetTranslatedText(*textTitle, notes_.front()->header);
    Common::SetTranslatedText(*textTip, notes_.front()->text);
}

void PanelTutorial::Next() {
    if (!notes_.empty()) notes_.erase(notes_.begin());
    ShowFirst();
}

}  // namespace Quorvane::KVT
