#pragma once

#include "app/GameConfig.h"
#include "engine/core/Object.h"

namespace engine {
class CanvasGroup;
class ScrollView;
}  // namespace engine

namespace Quorvane::KVT {

// Makes the scroll view beside it run faster with every quick swipe of a row, and shows its scrollbars only
// while the player scrolls fast.
class ScrollRectVelocity : public engine::Component {
public:
    // Thumbs that lie in their tracks.
    engine::Ref<engine::Object> verticalScrollbar, horizontalScrollbar;

    REFLECT(ScrollRectVelocity, verticalScrollbar, horizontalScrollbar);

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
    ScrollViewConfig config_;
    engine::Ref<engine::ScrollView> scrollRect_;
    bool wasTouchingLastFrame_ = false, isScrollbarsVisible_ = false;
    int multiSwipeCount_ = 0;
    double timeRealStartTouch_ = 0;
    float scrollbarsAlpha_ = 0;
};

}  // namespace Quorvane::KVT
