#pragma once

#include <vector>

#include "engine/core/Services.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

class GameManager;

// Two figures for each week, as bars side by side. They grow and shrink with the game's time, so they
// freeze while it is paused.
class WidgetSaleBars final : public engine::Graphic {
public:
    struct Week {
        float first = 0, second = 0;  // of the full height
        bool operator==(const Week&) const = default;
    };
    engine::Color colorSecond = engine::Color::fromHex(0xFF0000);
    int slots = 8;  // the width is divided into at least so many weeks
    REFLECT_DERIVED(WidgetSaleBars, Graphic, colorSecond, slots);

    void Show(std::vector<Week> weeks);  // at once
    // New weeks grow from nothing. Each kind of bar has its own duration, in seconds of game time.
    void MoveTo(std::vector<Week> weeks, double secondsFirst, double secondsSecond);
    void SetNewestSecond(float height);  // at once
    void DropOldest();
    const std::vector<Week>& Weeks() const { return to_; }
    float Progress(double seconds) const;  // of a move since the last MoveTo, or since the week began

    void draw(engine::Painter& painter) override;

private:
    Week Shown(std::size_t week) const;

    engine::Inject<GameManager> gameManager_;
    std::vector<Week> from_, to_;
    double start_ = 0;  // game milliseconds
    double secondsFirst_ = 0, secondsSecond_ = 0;
};

}  // namespace Quorvane::KVT
