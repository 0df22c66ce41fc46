#include "ui/toolkit/layout/AutoCanvasScaler.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "engine/ui/Canvas.h"

namespace Quorvane::KVT {

engine::Vec2 AutoCanvasScaler::GetReferenceResolution() {
    if (GameController::GetIsTablet())
        return {GameConfig::defaultContentWidthTablet, GameConfig::defaultContentHeightTablet};
    return {GameConfig::defaultContentWidth, GameConfig::defaultContentHeight};
}

void AutoCanvasScaler::CheckUIScale(engine::Canvas& canvas) { canvas.reference = GetReferenceResolution(); }

void AutoCanvasScaler::start() {
    if (auto* canvas = object().get<engine::Canvas>()) CheckUIScale(*canvas);
}

}  // namespace Quorvane::KVT
