#include "ui/screens/main/menu/SubPanelNotificationSettings.h"

#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Notification.h"
#include "model/persistence/DataStore.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void ToggleNotificationSetting::SetTextLocalized(std::string_view name) {
    Common::SetTranslatedText(*textName, name);
}

NotificationCategory SubPanelNotificationSettings::GetCategory(std::size_t toggleIndex) {
    return NotificationCategory(toggleIndex + 1);
}

std::string SubPanelNotificationSettings::GetNameLocalized(NotificationCategory category) {
    // texts to translate
    constexpr const char* names[] = {"Platform News",
                                     "Industry News",
                                     "New Research Available",
                                     "Company Milestones",
                                     "Sales Report",
                                     "Game Reports",
                                     "Events",
                                     "Others"};
    const std::size_t index = std::size_t(category) - 1;
    return index < std::size(names) ? localize(names[index]) : "";
}

void SubPanelNotificationSettings::OnInit() {
    for (ToggleNotificationSetting* entry : object().all<ToggleNotificationSetting>()) {
        const NotificationCategory category = GetCategory(toggleItems_.size());
        entry->toggle->SetCallback([this, entry, category] { OnToggle(*entry, category); });
        toggleItems_.push_back(entry);
    }
}

void SubPanelNotificationSettings::OnInitializeLoca() {
    for (std::size_t i = 0; i < toggleItems_.size(); ++i)
        toggleItems_[i]->SetTextLocalized(GetNameLocalized(GetCategory(i)));
}

void SubPanelNotificationSettings::OnEnter() {
    for (std::size_t i = 0; i < toggleItems_.size(); ++i)
        UpdateToggle(*toggleItems_[i], dataStore_->settings.GetIsAutoPopupNotification(GetCategory(i)));
}

void SubPanelNotificationSettings::UpdateToggle(ToggleNotificationSetting& entry, bool isOn) {
    entry.toggle->SetIsSelected(isOn);
    entry.toggle->SetText(localize(isOn ? "Auto-open: On" : "Auto-open: Off"));
}

void SubPanelNotificationSettings::OnToggle(ToggleNotificationSetting& entry, NotificationCategory category) {
    sound_->click();
    const bool isOn = !dataStore_->settings.GetIsAutoPopupNotification(category);
    dataStore_->settings.SetIsAutoPopupNotification(category, isOn);
    UpdateToggle(entry, isOn);
    dataStore_->saveSettings();
}

}  // namespace Quorvane::KVT
