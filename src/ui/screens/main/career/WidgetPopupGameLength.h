#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetPopupGameLength.h"

namespace Quorvane::KVT {

class GameController;
class Sound;

enum class GameLengthType { Fast_30, Default_35, Slow_42 };  // and the years they last

// Asks how long the career shall last. It is open while it is enabled.
class WidgetPopupGameLength : public Common::CachedComponentsBehaviour, public views::WidgetPopupGameLength {
public:
    static std::string GetGameLengthString(GameLengthType length);

    void Close();

    void awake() override;

private:
    void OnInitializeLoca();

    engine::Inject<GameController> gameController_;
    engine::Inject<Sound> sound_;
};

}  // namespace Quorvane::KVT
