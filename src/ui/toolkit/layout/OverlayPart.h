#pragma once

#include <cstdint>

#include "app/GameStates.h"
#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class GameCamera;
class GameController;

// A part of an overlay that gives way to screens and letters. It only fades its object's canvas
// group, so the widgets below it stay active and can be filled in any state.
class OverlayPart : public engine::Component {
public:
    Cover hiddenBy = Cover::Sheet;  // and by whatever covers more
    bool isInOffice = false;        // belongs to people or furniture, so it also goes while they are blurred
    bool yieldsToLetters = false;   // also where it would show above a sheet

    REFLECT(OverlayPart, hiddenBy, isInOffice, yieldsToLetters);

    void enabled() override;
    void lateUpdate() override;

private:
    bool IsShown() const;

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameController> gameController_;
    std::uint64_t lastOnIn_ = 0;  // the frame
};

}  // namespace Quorvane::KVT
