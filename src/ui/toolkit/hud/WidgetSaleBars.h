#pragma once

#include <vector>

#include "engine/core/Services.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

class GameManager;

// Two figures for each week, as bars side by side. They grow and shrink with the game's time, so that they
// stand still while it is paused.
class WidgetSaleBars final : public engine::Graphic {
public:
    struct Week {
        float first = 0, second = 0;  // of the full height
        bool operator==(const Week&) const = default;
    };
    engine::Color colorSecond = engine::Color::fromHex(0xFF0000);
    int slots = 8;  // that many weeks share the width at least
    REFLECT_DERIVED(WidgetSaleBars, Graphic, colorSecond, slots);

    void Show(std::vector<Week> weeks);                    // at once
    void MoveTo(std::vector<Week> weeks, double seconds);  // of game time; new ones grow from nothing
    void DropOldest();
    const std::vector<Week>& Weeks() const { return to_; }
    float Progress() const;  // of the last move

    void draw(engine::Painter& painter) override;

private:
    engine::Inject<GameManager> gameManager_;
    std::vector<Week> from_, to_;
    double start_ = 0, duration_ = 0;  // game milliseconds
};

}  // namespace Quorvane::KVT
