#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetPopupGameLength.h"

namespace Quorvane::KVT {

class GameController;
class Sound;

enum class GameLengthType;

// Asks how long the career lasts. It is open while it is enabled.
class WidgetPopupGameLength : public Common::CachedComponentsBehaviour, public views::WidgetPopupGameLength {
public:
    void Select(GameLengthType length);
    void Close();

    void awake() override;

private:
    void OnInitializeLoca();

    engine::Inject<GameController> gameController_;
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
