#pragma once

#include "app/GameConfig.h"
#include "engine/core/Object.h"

namespace engine {
class ScrollView;
}  // namespace engine

namespace Quorvane::KVT {

// Speeds up the scroll view on its object with each quick swipe of a series, and places its scrollbars. Those
// that hide automatically only show while the player scrolls fast.
class ScrollRectVelocity : public engine::Component, public ScrollViewConfig {
public:
    // The thumbs of the scrollbars. Each is a child of its track.
    engine::Ref<engine::Object> verticalScrollbar, horizontalScrollbar;
    bool useGlobalSettings = true;  // those of the GameConfig replace its own

    REFLECT(ScrollRectVelocity, verticalScrollbar, horizontalScrollbar, useGlobalSettings, inertia,
            decelerationRate, minVelocityBeforeReset, multiSwipeTouchThreshold, isScrollbarsAutoHiding,
            scrollbarsAutoHidingVelocityThreshold, scrollbarsFadeDuration, performManualScrollbarsUpdate);

    void awake() override;
    void enabled() override;
    void update() override;
    void lateUpdate() override;

private:
    void EndTouch();
    void PlaceScrollbars();
    void FadeScrollbars();
    bool IsScrollingFast() const;

    engine::Inject<GameConfig> gameConfig_;
    engine::Ref<engine::ScrollView> scrollRect_;
    bool wasTouchingLastFrame_ = false, isScrollbarsVisible_ = false;
    int multiSwipeCount_ = 0;
    double timeRealStartTouch_ = 0;
    float scrollbarsAlpha_ = 0;
};

}  // namespace Quorvane::KVT
