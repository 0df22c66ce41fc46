#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/motion/Curve.h"
#include "model/persistence/SaveDataCompany.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelSideNotifications.h"

namespace Quorvane::KVT {

class CoroutineRunner;
class GameConfig;
class GameManager;
class General;
class IPanels;
class PanelMain;
class PanelNotifications;
class PanelTutorial;
class UI;
class WidgetSideNotification;

// The column of messages at the side of the office. A tapped one grows into the dialog; those that nobody
// opens leave after a while, and a decision among them then takes its last option.
class PanelSideNotifications final : public AbstractKVTPanel, public views::PanelSideNotifications {
public:
    float animationNotificationDuration = 1, timeMaxPreviewText = 6, consecutiveSideSpawnDelay = 0.25f;
    engine::Vec2 notificationAnimationStartSize{130, 100};
    engine::Curve animationNotificationSizeX, animationNotificationSizeY;
    REFLECT_DERIVED(PanelSideNotifications, AbstractKVTPanel, animationNotificationDuration,
                    timeMaxPreviewText, consecutiveSideSpawnDelay, notificationAnimationStartSize,
                    animationNotificationSizeX, animationNotificationSizeY);

    using Message = std::shared_ptr<Notification>;

    void Spawn(const Message& notification);  // queued: entries arrive one after another
    void Clear();
    SaveDataSideNotification Save() const;
    void Load(const SaveDataSideNotification& data);

    bool IsFirstPreviewShown() const;

    // From the tap on a message until its dialog is open.
    bool IsNotificationPending() const { return isNotificationPending_; }

protected:
    bool goesBack() override { return false; }
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnUpdate() override;

private:
    using Entry = engine::Ref<WidgetSideNotification>;

    WidgetSideNotification& SpawnImmediate(const Message& notification, bool skipFadeIn);
    Entry TakeEntry();
    static void WritePreview(WidgetSideNotification& entry);
    void SetVariants(WidgetSideNotification& entry, const Notification& notification);
    void DropRemovedEntries();
    void UpdateArrivals();
    void UpdateEntry(WidgetSideNotification& entry);
    bool IsGameProgressBelow(float progress) const;
    using AbstractKVTPanel::OnUserClick;
    bool OnUserClick(WidgetSideNotification& entry);
    engine::Routine Open(Entry entry);
    engine::Routine GrowIntoCard(Entry entry);
    void ShowGrowth(engine::Vec2 from, const engine::Rect& target, float progress);
    void Dismiss(WidgetSideNotification& entry, bool removeImmediate);
    void Remove(WidgetSideNotification& entry, bool removeImmediate);
    void RemoveAllMultiMessagesFromActive(Message notification);

    static inline const Common::Logger log_{"Quorvane.KVT.PanelSideNotifications"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<IPanels> panels_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<PanelTutorial> panelTutorial_;
    engine::Inject<UI> ui_;

    engine::Ref<CoroutineRunner> coroutineRunner_;
    std::vector<engine::Ref<engine::Object>> targetTransforms_;  // the slots, from the top
    std::vector<Entry> spawnedNotifications_;                    // oldest first; entry i is in slot i
    std::vector<Entry> spawnedNotificationsToRemove_, widgetsPool_;
    std::vector<Message> delayedNotifications_;
    double timeGameLastSideSpawn_ = std::numeric_limits<double>::lowest();
    engine::RoutineId opening_;
    bool isNotificationPending_ = false;
};

}  // namespace Quorvane::KVT
