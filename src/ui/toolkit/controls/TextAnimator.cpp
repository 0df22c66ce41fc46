#include "ui/toolkit/controls/TextAnimator.h"

#include <cmath>

#include "app/Sound.h"
#include "common/extensions/CommonExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

engine::Label* TextAnimator::TextTarget() { return Cached(text); }

void TextAnimator::WriteText(std::string_view value, float speed, Callback finished) {
    if (!TextTarget())
        return log_.Error(
            "textUGui == null && text == null. Make sure at least one of the 2 is assigned to this "
            "component.");
    isAnimating_ = true;
    time_ = 0;
    textInterval_ = speed;
    finishedCallback_ = std::move(finished);
    Common::SetTranslatedText(*text, value);
    UpdateText(0);
}

void TextAnimator::SkipText(float speed) {
    if (isAnimating_) textInterval_ = speed;
}

void TextAnimator::FinishAnimation() {
    if (!isAnimating_) return;
    UpdateText(-1);
    Stop();
    const Callback finished = std::exchange(finishedCallback_, {});
    Common::CommonExtensions::InvokeSafeNoWarning(finished);
}

void TextAnimator::UpdateText(int visibleCharacters) { TextTarget()->visibleCharacters = visibleCharacters; }

void TextAnimator::SetRTL(bool isRTL) {
    if (TextTarget()) text->isRightToLeft = isRTL;
}

void TextAnimator::update() {
    if (!isAnimating_) return;
    time_ += engine::clock().deltaTime / textInterval_;
    const int count = int(std::floor(time_));
    if (count > text->shown().characterCount()) return FinishAnimation();
    UpdateText(count);
    sound_->keepLooping("notificationTyping", 0.12);
}

}  // namespace Quorvane::KVT
