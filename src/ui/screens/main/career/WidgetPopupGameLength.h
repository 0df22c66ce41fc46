#pragma once

#include "engine/core/Services.h"
#include "ui/toolkit/panels/AbstractPopup.h"
#include "views/WidgetPopupGameLength.h"

namespace Quorvane::KVT {

class GameController;

enum class GameLengthType;

// Asks how long the career lasts.
class WidgetPopupGameLength : public AbstractPopup, public views::WidgetPopupGameLength {
public:
    void Select(GameLengthType length);

    void awake() override;

private:
    void OnInitializeLoca();

    engine::Inject<GameController> gameController_;
};

}  // namespace Quorvane::KVT
