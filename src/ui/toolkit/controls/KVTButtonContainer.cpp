#include "ui/toolkit/controls/KVTButtonContainer.h"

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/controls/ClickLock.h"

namespace Quorvane::KVT {
namespace {

bool isAllClicksLocked() {
    const double passed = engine::clock().realTime - engine::service<ClickLock>().since;
    return passed >= 0 && passed < engine::service<GameConfig>().buttonLockDurationAfterClick;
}

}  // namespace

engine::Button* KVTButtonContainer::Button() { return Cached(button); }
engine::Label* KVTButtonContainer::TextComponent() { return Cached(text); }
engine::Animator* KVTButtonContainer::Animator() { return Cached(animator); }

void KVTButtonContainer::awake() {
    if (Button()) button->pressed.add<&KVTButtonContainer::OnPress>(this);
}

// --- clicks

void KVTButtonContainer::SetCallback(Callback call) {
    call_ = std::move(call);
    if (!call_) return log_.Error("call == null. This is not allowed.");
    if (Button()) button->clicked.add<&KVTButtonContainer::OnClick>(this);
}

void KVTButtonContainer::OnClick() {
    if (!isAllClicksLocked()) DebugInvokeCallbacksManual();
}

void KVTButtonContainer::DebugInvokeCallbacksManual() {
    const Callback call = call_, after = OnButtonClick;  // either may set new ones
    if (!call) return;
    call();
    if (after) after();
}

void KVTButtonContainer::LockInvokeUnlock(const Callback& action) {
    engine::service<ClickLock>().since = engine::clock().realTime;
    Common::CommonExtensions::InvokeSafe(action);
}

bool KVTButtonContainer::IsInteractable() { return Button() && !inactive_; }
void KVTButtonContainer::SetIsInteractable(bool isInteractable) {
    if (!Button()) return;
    inactive_ = !isInteractable;
    if (!Animator()) return;
    animator->setFlag("Inactive", inactive_);
    if (isInteractable) SetTriggerNormal();
}
void KVTButtonContainer::SetInteractive(bool isInteractive) {
    if (Button()) button->interactable = isInteractive;
}

// --- looks

void KVTButtonContainer::SetText(std::string_view value) {
    if (TextComponent()) Common::SetTranslatedText(*text, value);
    OnSetText(value);
}
void KVTButtonContainer::SetIsRTL(bool isRTL) {
    if (TextComponent()) text->isRightToLeft = isRTL;
}

void KVTButtonContainer::SetIcon(const engine::Picture* picture) {
    if (!icon) return;
    icon->picture = picture;
    icon->object().setActive(picture);
}

void KVTButtonContainer::SetIsIconVisible(bool isVisible) {
    if (icon) icon->setEnabled(isVisible);
}

void KVTButtonContainer::SetColorNormal(engine::Color color) {
    if (!Button()) return log_.Error("Button == null. Cannot set color.");
    if (face) face->color = color;
}

void KVTButtonContainer::SetAnchoredPosition(engine::Vec2 position) { object().rect()->moveTo(position); }

// --- motion

void KVTButtonContainer::Trigger(std::string_view clip) {
    if (Animator()) animator->trigger(clip);
}

void KVTButtonContainer::OnPress(bool isDown) {
    if (isDown == isPressed_) return;
    isPressed_ = isDown;
    Trigger(isDown ? "Pressed" : "Released");
}

void KVTButtonContainer::Shake() {
    IEnumeratorExtensions::Shake(*this, object(), gameConfig->buttonShakeDuration);
}
void KVTButtonContainer::Pulsate() {
    KVTExtensions::BumpAnimation(object(), gameConfig->buttonPulsateDuration);
}

}  // namespace Quorvane::KVT
