#pragma once

#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "views/WidgetBadgeNewBest.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

class Sound;

// A figure of the release report that counts up, and a crown if it is a record.
class WidgetBadgeNewBest final : public AbstractKVTWidget, public views::WidgetBadgeNewBest {
public:
    void SetValue(int value);
    void SetIsNewBest(bool isNewBest);
    void SetImageIcon(const engine::Picture* picture);
    void AnimateCountUp(int finalValue, float duration, bool isNewRecord, TimeScale timeScale);

private:
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
