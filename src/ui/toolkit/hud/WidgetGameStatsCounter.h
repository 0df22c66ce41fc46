#pragma once

#include <string_view>

#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "views/WidgetGameStatsCounter.h"

namespace Quorvane::KVT {

// One counter of the project bar. Its name is small; a tap shows it large for a moment.
class WidgetGameStatsCounter : public AbstractKVTWidget, public views::WidgetGameStatsCounter {
public:
    float statNameDisplayTime = 1.5f;  // seconds
    REFLECT_DERIVED(WidgetGameStatsCounter, AbstractKVTWidget, statNameDisplayTime);

    void SetValue(int value);
    int Value() const { return value_; }
    void SetTextColor(engine::Color color);
    void ResetTextColor() { SetTextColor(defaultTextColor_); }
    void SetStatName(std::string_view localizedName);
    void Pulse();

    void awake() override;

private:
    void OnButtonStatName();

    int value_ = 0;
    engine::Color defaultTextColor_;
};

}  // namespace Quorvane::KVT
