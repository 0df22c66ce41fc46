#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"
#include "views/WidgetCashLog.h"

namespace Quorvane::KVT {

struct CashLogEntry;

// A line that shows a change of cash or fans: it slides in, stays for a while and leaves no gap behind.
class WidgetCashLog : public Common::CachedComponentsBehaviour, public views::WidgetCashLog {
public:
    float defaultHeight = 34, fadeInModifyer = -0.4f;  // slides by this fraction of its width, from the left
    engine::Color colorPositive = engine::Color::fromHex(0x8CE99A),
                  colorNegative = engine::Color::fromHex(0xFF8F87);
    REFLECT(WidgetCashLog, defaultHeight, fadeInModifyer, colorPositive, colorNegative);

    struct Timing {
        float fade, stay, close;  // seconds
    };
    void Play(const CashLogEntry& entry, const Timing& timing);
    bool IsPlaying() const { return isPlaying_; }

    void SetCashLogEntry(const CashLogEntry& entry);
    void FitInto(float width);  // a long label takes a second line
    void UpdateAnimation(float shown);
    void SetHeight01(float share);

private:
    engine::Routine PlayRoutine(Timing timing);

    bool isPlaying_ = false;
    float height01_ = 1;
};

}  // namespace Quorvane::KVT
