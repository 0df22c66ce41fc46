#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"

namespace Quorvane::KVT {

// Reports in every frame for how many seconds the text field on its object has had the focus.
class ObserveInputFocus : public engine::Component {
public:
    engine::Event<double> onFocusTimer;

    void awake() override;
    void update() override;

private:
    void OnSelect();

    double lastFocus_ = 0;
};

}  // namespace Quorvane::KVT
