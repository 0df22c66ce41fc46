#include "ui/toolkit/controls/OldNumberDisplay.h"

#include <algorithm>

#include "app/Sound.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

// --- a digit

void OldNumberDigit::awake() {
    for (const auto& flap : {flapUp, flapDown, flapBG}) flap->setActive(false);
}

void OldNumberDigit::SetNumber(int digit) {
    currentNumber_ = digit;
    back->SetText(std::to_string(digit));
}

void OldNumberDigit::SetNumberDirect(int digit) {
    if (digit != currentNumber_) SetNumber(digit);
}

void OldNumberDigit::SetIsFaint(bool isFaint) { back->text->color.a = isFaint ? 0.25f : 1; }

void OldNumberDigit::CountTo(int digit, Speed speed, Tick tick) {
    StopCounting();
    count_ = engine::routines().start(LerpNumber(digit, std::move(speed), std::move(tick)));
}
void OldNumberDigit::StopCounting() { engine::routines().stop(count_); }
bool OldNumberDigit::IsAnimating() const { return engine::routines().isRunning(count_); }

engine::Routine OldNumberDigit::LerpNumber(int target, Speed speed, Tick tick) {
    if (engine::routines().isRunning(flip_)) co_await engine::ended(flip_);
    while (currentNumber_ != target) {
        flip_ = engine::routines().start(FlapNumber((currentNumber_ + 1) % 10, speed(), tick));
        co_await engine::ended(flip_);
    }
}

engine::Routine OldNumberDigit::FlapNumber(int digit, float duration, Tick tick) {
    const float half = duration * engine::lerp(0.3f, 0.5f, engine::randomValue());
    const std::string old = currentNumber_ < 0 ? "" : std::to_string(currentNumber_);
    SetNumber(digit);
    leaving->SetText(old);
    before->SetText(old);
    coming->SetText(std::to_string(digit));

    flapBG->setActive(true);
    flapUp->setActive(true);
    engine::Routine falling = LerpContainer(flapUp, half, flapInCurve);
    co_await falling;
    flapUp->setActive(false);
    if (tick) tick();
    flapDown->setActive(true);
    engine::Routine landing = LerpContainer(flapDown, half, flapOutCurve);
    co_await landing;
    flapDown->setActive(false);
    flapBG->setActive(false);
}

engine::Routine OldNumberDigit::LerpContainer(engine::Ref<engine::Object> flap, float duration,
                                              const engine::Curve& height) {
    for (float progress = 0; progress < 1; co_await engine::nextFrame()) {
        progress = duration > 0 ? progress + engine::clock().deltaTime / duration : 1;
        flap->transform.scale = {1, height(progress)};
    }
}

// --- the counter

void OldNumberDisplay::awake() {
    for (int i = 0; i < digitCount; ++i)
        digits_.push_back(&engine::scenes().make<OldNumberDigit>("OldNumberDigit", object()));
    for (int i = digitCount - 4; i >= 0; i -= 3)
        digits_[std::size_t(i)]->object().rect()->sizeDelta.x += groupGap;
    SetDisplay(startingNumber);
}

// Leading zeros are faint, so that the size of the number shows at a glance.
void OldNumberDisplay::update() {
    bool isLeading = true;
    for (std::size_t i = 0; i + 1 < digits_.size(); ++i) {
        isLeading = isLeading && digits_[i]->IsZero();
        digits_[i]->SetIsFaint(isLeading);
    }
}

std::string OldNumberDisplay::Padded(const std::string& number) const {
    return std::string(std::size_t(std::max(digitCount - int(number.size()), 0)), '0') + number;
}

void OldNumberDisplay::SetDisplay(const std::string& number) {
    StopCoroutineLerpTorwards();
    const std::string text = Padded(number);
    for (std::size_t i = 0; i < digits_.size(); ++i) digits_[i]->SetNumberDirect(text[i] - '0');
}
void OldNumberDisplay::SetDisplay(int number) { SetDisplay(std::to_string(std::max(number, 0))); }

engine::Routine OldNumberDisplay::LerpTowardsDisplay(int number, OldNumberDigit::Speed speed) {
    const std::string text = Padded(std::to_string(std::max(number, 0)));
    for (std::size_t i = 0; i < digits_.size(); ++i)
        digits_[i]->CountTo(text[i] - '0', speed, [this] { OnTick(); });
    for (bool allDone = false; !allDone; co_await engine::nextFrame()) allDone = !IsAnimating();
}

void OldNumberDisplay::StopCoroutineLerpTorwards() {
    for (const auto& digit : digits_) digit->StopCounting();
}
bool OldNumberDisplay::IsAnimating() const {
    return std::ranges::any_of(digits_, [](const auto& digit) { return digit->IsAnimating(); });
}

void OldNumberDisplay::OnTick() {
    const double now = engine::clock().time;
    if (!IsEnabled() || now <= nextFlapSound_) return;
    nextFlapSound_ = now + flapSoundDelay;
    sound_->playSoundOnce("flipflap", 0.5);
}

}  // namespace Quorvane::KVT
