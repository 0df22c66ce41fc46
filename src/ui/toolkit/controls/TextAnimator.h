#pragma once

#include <functional>
#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace engine {
class Label;
}

namespace Quorvane::KVT {

class Sound;

// Types a text letter by letter, with the sound of keys.
class TextAnimator : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Label> text;
    float writeInterval = 0.03f;  // seconds for each letter
    float skipInterval = 0.003f;

    REFLECT(TextAnimator, text, writeInterval, skipInterval);

    using Callback = std::function<void()>;

    void WriteText(std::string_view value, Callback finished) {
        WriteText(value, writeInterval, std::move(finished));
    }
    void WriteText(std::string_view value, float speed, Callback finished);
    void SkipText() { SkipText(skipInterval); }
    void SkipText(float speed);
    void FinishAnimation();                // shows all at once
    void Stop() { isAnimating_ = false; }  // leaves the rest hidden and drops the callback
    void UpdateText(int visibleCharacters);
    bool IsAnimating() const { return isAnimating_; }
    void SetRTL(bool isRTL);
    engine::Label* TextTarget();

    void update() override;

private:
    engine::Inject<Sound> sound_;
    Callback finishedCallback_;
    bool isAnimating_ = false;
    float textInterval_ = 0, time_ = 0;
    static inline const Common::Logger log_{"Quorvane.KVT.TextAnimator"};
};

}  // namespace Quorvane::KVT
