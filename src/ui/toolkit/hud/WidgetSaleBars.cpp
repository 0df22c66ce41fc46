#include "ui/toolkit/hud/WidgetSaleBars.h"

#include <algorithm>
#include <cmath>

#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Painter.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

float WidgetSaleBars::Progress(double seconds) const {
    const double passed = (gameManager_->gameTime - start_) / 1000;
    return seconds > 0 ? float(std::clamp(passed / seconds, 0.0, 1.0)) : 1;
}

WidgetSaleBars::Week WidgetSaleBars::Shown(std::size_t week) const {
    return {engine::lerp(from_[week].first, to_[week].first, Progress(secondsFirst_)),
            engine::lerp(from_[week].second, to_[week].second, Progress(secondsSecond_))};
}

void WidgetSaleBars::Show(std::vector<Week> weeks) {
    from_ = to_ = std::move(weeks);
    start_ = gameManager_->gameTime - std::fmod(gameManager_->gameTime, GameManager::millisecondsPerWeek);
}

void WidgetSaleBars::MoveTo(std::vector<Week> weeks, double secondsFirst, double secondsSecond) {
    for (std::size_t i = 0; i < to_.size(); ++i) from_[i] = Shown(i);
    from_.resize(weeks.size());
    to_ = std::move(weeks);
    start_ = gameManager_->gameTime;
    secondsFirst_ = secondsFirst;
    secondsSecond_ = secondsSecond;
}

void WidgetSaleBars::SetNewestSecond(float height) {
    if (!to_.empty()) from_.back().second = to_.back().second = height;
}

void WidgetSaleBars::DropOldest() {
    from_.erase(from_.begin());
    to_.erase(to_.begin());
}

void WidgetSaleBars::draw(engine::Painter& painter) {
    const engine::Rect area = box();
    const bool isMirrored = object().rect()->isMirrored;
    const float slot = area.width / float(std::max(slots, int(to_.size())));
    const auto bar = [&](float left, float width, float height, engine::Color color) {
        const float tall = std::clamp(height, 0.f, 1.f) * area.height;
        const float radius = std::min({width / 2, tall / 2, 4.f});
        if (tall > 0)
            painter.renderer.fillRounded(
                {area.x + (isMirrored ? area.width - left - width : left), area.y, width, tall}, radius,
                color.withAlpha(color.a * painter.alpha));
    };
    for (std::size_t i = 0; i < to_.size(); ++i) {
        const Week week = Shown(i);
        const float left = slot * float(i), width = slot * 0.8f;
        const bool isPair = to_[i].second > 0;
        bar(left, isPair ? width * 0.55f : width, week.first, color);
        if (isPair) bar(left + width * 0.6f, width * 0.4f, week.second, colorSecond);
    }
}

}  // namespace Quorvane::KVT
