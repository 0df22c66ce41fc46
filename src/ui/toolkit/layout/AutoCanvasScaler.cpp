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

void AutoCanvasScaler::CheckUIScale(engine::Canvas& canvas) {
    canvas.reference = GetReferenceResolution();
    // Screens are laid out once, in the units of a phone. Unzoomed, a large phone would show them at 70 %.
    canvas.zoom = canvas.reference.x / GameConfig::defaultContentWidth;
}

void AutoCanvasScaler::start() {
    if (auto* canvas = object().get<engine::Canvas>()) CheckUIScale(*canvas);
}

}  // namespace Quorvane::KVT
