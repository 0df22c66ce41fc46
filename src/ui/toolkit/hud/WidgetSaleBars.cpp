#include "ui/toolkit/hud/WidgetSaleBars.h"

#include <algorithm>

#include "engine/draw/Renderer.h"
#include "engine/ui/Painter.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

using Week = WidgetSaleBars::Week;

Week between(const Week& from, const Week& to, float progress) {
    return {engine::lerp(from.first, to.first, progress), engine::lerp(from.second, to.second, progress)};
}

}  // namespace

float WidgetSaleBars::Progress() const {
    const double passed = gameManager_->gameTime - start_;
    return duration_ > 0 ? float(std::clamp(passed / duration_, 0.0, 1.0)) : 1;
}

void WidgetSaleBars::Show(std::vector<Week> weeks) {
    from_ = to_ = std::move(weeks);
    duration_ = 0;
}

void WidgetSaleBars::MoveTo(std::vector<Week> weeks, double seconds) {
    const float progress = Progress();
    for (std::size_t i = 0; i < to_.size(); ++i) from_[i] = between(from_[i], to_[i], progress);
    from_.resize(weeks.size());
    to_ = std::move(weeks);
    start_ = gameManager_->gameTime;
    duration_ = seconds * 1000;
}

void WidgetSaleBars::DropOldest() {
    from_.erase(from_.begin());
    to_.erase(to_.begin());
}

void WidgetSaleBars::draw(engine::Painter& painter) {
    const engine::Rect area = box();
    const float progress = Progress(), slot = area.width / float(std::max(slots, int(to_.size())));
    const auto bar = [&](float left, float width, float height, engine::Color color) {
        const float tall = std::clamp(height, 0.f, 1.f) * area.height;
        const float radius = std::min({width / 2, tall / 2, 4.f});
        if (tall > 0)
            painter.renderer.fillRounded({area.x + left, area.y, width, tall}, radius,
                                         color.withAlpha(color.a * painter.alpha));
    };
    for (std::size_t i = 0; i < to_.size(); ++i) {
        const Week week = between(from_[i], to_[i], progress);
        const float left = slot * float(i), width = slot * 0.8f;
        const bool isPair = to_[i].second > 0;
        bar(left, isPair ? width * 0.55f : width, week.first, color);
        if (isPair) bar(left + width * 0.6f, width * 0.4f, week.second, colorSecond);
    }
}

}  // namespace Quorvane::KVT
