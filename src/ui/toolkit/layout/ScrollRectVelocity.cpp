#include "ui/toolkit/layout/ScrollRectVelocity.h"

#include <algorithm>

#include "common/extensions/CommonExtensions.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "ui/toolkit/controls/TouchWrapper.h"

namespace Quorvane::KVT {
namespace {

// Both numbers are shares of the track: how much of the content is visible, and how far it is scrolled.
void placeThumb(engine::Object* thumb, float engine::Vec2::*axis, float shown, float position) {
    if (!thumb) return;
    thumb->setActive(shown < 0.99f);
    const float size = std::clamp(shown, 0.f, 1.f), from = std::clamp(position, 0.f, 1.f) * (1 - size);
    thumb->rect()->anchorMin.*axis = from;
    thumb->rect()->anchorMax.*axis = from + size;
}

}  // namespace

void ScrollRectVelocity::awake() {
    if (useGlobalSettings) static_cast<ScrollViewConfig&>(*this) = gameConfig_->globalScrollViewConfig;
    scrollRect_ = object().get<engine::ScrollView>();
    scrollRect_->inertia = inertia;
    scrollRect_->deceleration = decelerationRate;
}

void ScrollRectVelocity::enabled() {
    isScrollbarsVisible_ = !isScrollbarsAutoHiding;
    scrollbarsAlpha_ = isScrollbarsVisible_;
}

void ScrollRectVelocity::update() {
    const bool isTouching = TouchWrapper::IsTouching();
    if (isTouching && !wasTouchingLastFrame_) timeRealStartTouch_ = engine::clock().realTime;
    if (!isTouching && wasTouchingLastFrame_) EndTouch();
    if (!isTouching && scrollRect_->velocity.length() <= float(minVelocityBeforeReset)) multiSwipeCount_ = 0;
    wasTouchingLastFrame_ = isTouching;
}

void ScrollRectVelocity::EndTouch() {
    const bool isQuick = engine::clock().realTime - timeRealStartTouch_ <= multiSwipeTouchThreshold;
    if (!isQuick) multiSwipeCount_ = 0;
    const float factor =
        Common::CommonExtensions::GetElementSafe(multiSwipeVelocityFactors, multiSwipeCount_);
    scrollRect_->velocity = scrollRect_->velocity * factor;
    if (isQuick) ++multiSwipeCount_;
}

void ScrollRectVelocity::lateUpdate() {
    if (performManualScrollbarsUpdate) PlaceScrollbars();
    FadeScrollbars();
}

void ScrollRectVelocity::PlaceScrollbars() {
    const engine::Vec2 shown = scrollRect_->viewSize() / scrollRect_->contentSize();
    const engine::Vec2 position = scrollRect_->normalizedPosition();
    placeThumb(verticalScrollbar.get(), &engine::Vec2::y, shown.y, position.y);
    placeThumb(horizontalScrollbar.get(), &engine::Vec2::x, shown.x, position.x);
}

bool ScrollRectVelocity::IsScrollingFast() const {
    return wasTouchingLastFrame_ && scrollRect_->velocity.length() > scrollbarsAutoHidingVelocityThreshold &&
           scrollRect_->contentSize().x > scrollRect_->viewSize().x;
}

// Once they begin to show they do so fully, even after a short swipe.
void ScrollRectVelocity::FadeScrollbars() {
    const bool isFast = IsScrollingFast();
    if (isFast) isScrollbarsVisible_ = true;
    const float step = engine::clock().deltaTime / scrollbarsFadeDuration;
    scrollbarsAlpha_ = std::clamp(scrollbarsAlpha_ + (isScrollbarsVisible_ ? step : -step), 0.f, 1.f);
    if (scrollbarsAlpha_ == 1 && !isFast && isScrollbarsAutoHiding) isScrollbarsVisible_ = false;
    for (const auto& thumb : {verticalScrollbar, horizontalScrollbar})
        if (thumb) thumb->get<engine::Image>()->color.a = scrollbarsAlpha_;
}

}  // namespace Quorvane::KVT
