#pragma once

#include <string_view>

#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "views/WidgetGameStatsCounter.h"

namespace Quorvane::KVT {

// One counter of the project bar. Its name is small; a tap shows it large for a moment.
class WidgetGameStatsCounter final : public AbstractKVTWidget, public views::WidgetGameStatsCounter {
public:
    float statNameDisplayTime = 1.5f;  // seconds
    engine::Color colorNameUnused = engine::Color::fromHex(0xB3A4D3);
    REFLECT_DERIVED(WidgetGameStatsCounter, AbstractKVTWidget, statNameDisplayTime, colorNameUnused);

    void SetCounter(int value);
    // Fades the badge and the figure. The name stays readable down to any alpha above 0.
    void SetPresence(float alpha);
    void SetTextColor(engine::Color color);
    void ResetTextColor() { SetTextColor(defaultTextColor_); }
    void SetTextStateName(std::string_view localizedName);
    void Pulse();

    void awake() override;

private:
    void OnButtonStatName();

    engine::Color defaultTextColor_;
};

}  // namespace Quorvane::KVT
