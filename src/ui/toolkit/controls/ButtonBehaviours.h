#pragma once

#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"

// Small components for the object of a control.
namespace Quorvane::KVT {

class GameConfig;
class Sound;

class ButtonSound : public engine::Component, public engine::ClickHandler {
public:
    void pointerClicks(const engine::Pointer&) override;

private:
    engine::Inject<Sound> sound_;
};

// Enter clicks its object, too, as long as a finger could.
class EnterClicks : public engine::Component {
public:
    void update() override;
};

// Lets its target shrink under the finger.
class KVTButtonPress : public engine::Component, public engine::PressHandler {
public:
    engine::Ref<engine::Object> target;
    float buttonScalePressed = 0.85f;

    REFLECT(KVTButtonPress, target, buttonScalePressed);

    void awake() override;
    void pointerPresses(const engine::Pointer&) override;
    void pointerReleases(const engine::Pointer&) override;

private:
    engine::Vec2 defaultScale_{1, 1};
};

// Gives the image on its object the configured selection colour.
class ApplyConfigSelectionColor : public engine::Component {
public:
    void awake() override;

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
