#pragma once

#include <functional>
#include <string>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Routine.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Curve.h"
#include "views/OldNumberDigit.h"

namespace Quorvane::KVT {

class Sound;

// One digit of a split-flap counter: its upper half falls and uncovers the next digit.
class OldNumberDigit final : public Common::CachedComponentsBehaviour, public views::OldNumberDigit {
public:
    using Speed = std::function<float()>;  // seconds that the next flip may take
    using Tick = std::function<void()>;    // in the middle of each flip

    engine::Curve flapInCurve, flapOutCurve;  // height of the falling upper and lower half
    REFLECT(OldNumberDigit, flapInCurve, flapOutCurve);

    void SetNumber(int digit);
    void SetNumberDirect(int digit);                  // skips a digit that shows already
    void CountTo(int digit, Speed speed, Tick tick);  // upwards, past 9 to 0; ends an earlier count
    void StopCounting();                              // a flip that has begun still ends
    bool IsAnimating() const;
    bool IsZero() const { return currentNumber_ == 0; }
    void SetIsFaint(bool isFaint);

    void awake() override;

private:
    engine::Routine LerpNumber(int target, Speed speed, Tick tick);
    engine::Routine FlapNumber(int digit, float duration, Tick tick);
    engine::Routine LerpContainer(engine::Ref<engine::Object> flap, float duration,
                                  const engine::Curve& height);

    int currentNumber_ = -1;  // nothing shown yet
    engine::RoutineId count_, flip_;
};

// A row of such digits that flips towards a number.
class OldNumberDisplay final : public Common::CachedComponentsBehaviour {
public:
    int digitCount = 10;  // of a longer number only the first ones show
    std::string startingNumber = "0";
    float flapSoundDelay = 0.1f;  // seconds, at least, between two sounds
    REFLECT(OldNumberDisplay, digitCount, startingNumber, flapSoundDelay);

    void SetDisplay(const std::string& number);  // digits only
    void SetDisplay(int number);
    engine::Routine LerpTowardsDisplay(int number, OldNumberDigit::Speed speed);  // ends an earlier count
    void StopCoroutineLerpTorwards();

    void awake() override;
    void update() override;

private:
    static constexpr float groupGap = 14;  // between groups of three digits

    std::string Padded(const std::string& number) const;
    bool IsAnimating() const;
    void OnTick();

    engine::Inject<Sound> sound_;
    std::vector<engine::Ref<OldNumberDigit>> digits_;  // the most significant one first
    double nextFlapSound_ = 0;
};

}  // namespace Quorvane::KVT
