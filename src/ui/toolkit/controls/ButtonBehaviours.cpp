#include "ui/toolkit/controls/ButtonBehaviours.h"

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"

namespace Quorvane::KVT {

void ButtonSound::pointerClicks(const engine::Pointer&) { sound_->click(); }

void EnterClicks::update() {
    engine::Interface& screen = engine::interface();
    if (!screen.input.wentDown(engine::Key::Enter) || !screen.canTouch(object())) return;
    // The answer may bring up the next message, which gets a key of its own.
    screen.input.consumeKeystrokes([](const engine::Keystroke& keystroke) {
        const auto* const key = std::get_if<engine::Key>(&keystroke);
        return key && *key == engine::Key::Enter;
    });
    screen.clickByKey(*object().get<engine::Control>());
}

void KVTButtonPress::awake() {
    if (!target) target = object();
    defaultScale_ = target->transform.scale;
}
void KVTButtonPress::pointerPresses(const engine::Pointer&) {
    if (target) target->transform.scale = defaultScale_ * buttonScalePressed;
}
void KVTButtonPress::pointerReleases(const engine::Pointer&) {
    if (target) target->transform.scale = defaultScale_;
}

void ApplyConfigSelectionColor::awake() {
    if (auto* image = object().get<engine::Image>()) image->color = gameConfig_->colorSelectedItem;
}

}  // namespace Quorvane::KVT
