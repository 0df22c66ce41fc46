#pragma once

#include <functional>
#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace engine {
class Animator;
class Button;
class Image;
class Label;
class Picture;
}  // namespace engine

namespace Quorvane::KVT {

class GameConfig;

// The game's button: one callback, a caption and an icon. Scenes name its pictures; the other parts are
// looked up among its children.
//
// Why a tap may do nothing:
// - The button has no callback, or SetInteractive(false) has switched it off.
// - Something lies over it, or a CanvasGroup, Mask or RaycastCutter around it keeps taps out (hitAt).
// - The finger slid away before it was lifted, or dragged the list that the button is in.
// - The press came too quickly to be meant for this button (PressJudge), or is the second of a double click
//   on a button that takes one choice (Button::isOneChoice).
// - A button has just confirmed something (LockInvokeUnlock).
// - Another screen is about to open (input.blocker in AbstractGameController.cpp), or the program
//   is about to end.
class KVTButtonContainer : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Label> text;
    engine::Ref<engine::Image> icon, face;
    engine::Ref<engine::Animator> animator;

    REFLECT(KVTButtonContainer, button, text, icon, face, animator);

    using Callback = std::function<void()>;
    Callback OnButtonClick;  // called after the callback

    void SetCallback(Callback call);
    void ClearCallback() { call_ = {}; }
    void DebugInvokeCallbacksManual();  // a click that bypasses the lock
    // For buttons that confirm: for a moment after the action, no button of any screen takes a click.
    static void LockInvokeUnlock(const Callback& action);

    // An inactive button looks switched off but still calls back, so that a shake or a hint can answer.
    bool IsInteractable();
    void SetIsInteractable(bool isInteractable);
    void SetInteractive(bool isInteractive);  // blocks the clicks themselves

    void SetText(std::string_view value);
    void SetIsRTL(bool isRTL);
    void SetIcon(const engine::Picture* picture);  // none: no icon
    void SetIsIconVisible(bool isVisible);
    void SetColorNormal(engine::Color color);
    void SetAnchoredPosition(engine::Vec2 position);
    void Shake();
    void Pulsate();
    void SetTriggerNormal() { Trigger("Normal"); }
    void SetTriggerPressed() { Trigger("Pressed"); }
    void SetTriggerDisabled() { Trigger("Disabled"); }

    engine::Button* Button();
    engine::Label* TextComponent();
    engine::Animator* Animator();

    void awake() override;

protected:
    void OnClicked() { Trigger("Clicked"); }
    virtual void OnSetText(std::string_view) {}

    engine::Inject<GameConfig> gameConfig;

private:
    void OnClick();
    void OnPress(bool isDown);
    void Trigger(std::string_view clip);

    Callback call_;
    bool inactive_ = false, isPressed_ = false;
    static inline const Common::Logger log_{"Quorvane.KVT.KVTButtonContainer"};
};

}  // namespace Quorvane::KVT
