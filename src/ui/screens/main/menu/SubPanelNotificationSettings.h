#pragma once

#include <string>
#include <vector>

#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "views/SubPanelNotificationSettings.h"
#include "views/ToggleNotificationSetting.h"

namespace Quorvane::KVT {

class DataStore;
class Sound;
enum class NotificationCategory;

class ToggleNotificationSetting final : public Common::CachedComponentsBehaviour,
                                        public views::ToggleNotificationSetting {
public:
    void SetTextLocalized(std::string_view name);
};

// Which kinds of messages open by themselves.
class SubPanelNotificationSettings final : public AbstractSubPanel,
                                           public views::SubPanelNotificationSettings {
public:
    std::string_view Id() const override { return "SubPanelNotificationSettings"; }

protected:
    void OnInit() override;
    void OnEnter() override;
    void OnInitializeLoca() override;

private:
    static NotificationCategory GetCategory(std::size_t toggleIndex);
    static std::string GetNameLocalized(NotificationCategory category);
    static void UpdateToggle(ToggleNotificationSetting& entry, bool isOn);
    void OnToggle(ToggleNotificationSetting& entry, NotificationCategory category);

    engine::Inject<DataStore> dataStore_;
    engine::Inject<Sound> sound_;
    std::vector<engine::Ref<ToggleNotificationSetting>> toggleItems_;  // in the order of the categories
};

}  // namespace Quorvane::KVT
