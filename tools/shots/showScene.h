#pragma once

#include <string>

#include "Prototypes.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "ui/toolkit/layout/AutoCanvasScaler.h"

// Puts a scene or a board over the office, in place of all that the game shows there.
inline engine::Object& showScene(const std::string& scene) {
    addBoards();
    engine::Object& root = engine::sceneRoot();
    for (engine::Canvas* canvas : root.all<engine::Canvas>()) canvas->setEnabled(false);
    engine::Object& stage = root.addChild("stage");
    stage.makeRect();
    auto& canvas = stage.add<engine::Canvas>();
    canvas.order = -1;  // below those that the scene brings along
    Quorvane::KVT::AutoCanvasScaler::CheckUIScale(canvas);
    engine::Object& shown = engine::scenes().make(scene, stage);
    if (shown.get<engine::Canvas>()) {
        shown.rect()->anchorMin = {0, 0};
        shown.rect()->anchorMax = {1, 1};
    }
    shown.setActive(true);
    return shown;
}
