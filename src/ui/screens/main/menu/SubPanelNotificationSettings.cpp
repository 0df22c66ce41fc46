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

static constexpr const char* names[] = {
    "Platform News",
    "Industry News",
    "New Research Available",
    "Company Milestones",
    "Sales Report",
    "Game Reports",
    "Events",
    "Others",
};
static NotificationCategory categoryOf(std::size_t index) { return NotificationCategory(index + 1); }

void SubPanelNotificationSettings::OnInit() {
    for (ToggleNotificationSetting* entry : object().all<ToggleNotificationSetting>()) {
        const NotificationCategory category = categoryOf(toggleItems_.size());
        entry->toggle->SetCallback([this, entry, category] { OnToggle(*entry, category); });
        toggleItems_.push_back(entry);
    }
}

void SubPanelNotificationSettings::OnInitializeLoca() {
    for (std::size_t i = 0; i < toggleItems_.size(); ++i)
        Common::SetTranslatedText(*toggleItems_[i]->textName, localize(names[i]));
}

void SubPanelNotificationSettings::OnEnter() {
    for (std::size_t i = 0; i < toggleItems_.size(); ++i) Show(*toggleItems_[i], categoryOf(i));
}

void SubPanelNotificationSettings::Show(ToggleNotificationSetting& entry, NotificationCategory category) {
    const bool isOn = dataStore_->settings.GetIsAutoPopupNotification(category);
    entry.toggle->SetIsSelected(isOn);
    entry.toggle->SetText(localize(isOn ? "Auto-open: On" : "Auto-open: Off"));
}

void SubPanelNotificationSettings::OnToggle(ToggleNotificationSetting& entry, NotificationCategory category) {
    sound_->click();
    SettingsType& settings = dataStore_->settings;
    settings.SetIsAutoPopupNotification(category, !settings.GetIsAutoPopupNotification(category));
    Show(entry, category);
    dataStore_->saveSettings();
}

}  // namespace Quorvane::KVT
