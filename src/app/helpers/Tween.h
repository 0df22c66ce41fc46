#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "app/helpers/Ease.h"

namespace Quorvane::KVT {

class DisplayObject;

// Moves the values of one record over game time and calls back on the way:
//
//     Tween::start(bubble).wait(200).to({.y = 80}, 600, Ease::backOut).call([](Tween&) { … });
//
// All running tweens step together, the newest first: of two that move the same value of one record, the
// older one wins. At the end the values of the last step stay; they need not be the exact end values.
class Tween : public std::enable_shared_from_this<Tween> {
public:
    struct Properties {
        std::optional<double> x{}, y{}, scaleX{}, scaleY{}, rotation{}, alpha{};
        bool operator==(const Properties&) const = default;
    };
    using Action = std::function<void(Tween&)>;

    enum class TweenMode { NONE, LOOP, REVERSE };

    bool loop = false;  // wraps around at the end

    // Values that no step names come from the initial ones; without any, from what the target has now.
    static Tween& start(std::shared_ptr<DisplayObject> target, std::optional<Properties> initial = {});

    Tween& to(const Properties& values, double duration, Ease::Curve ease = {});  // game milliseconds
    Tween& wait(double duration);
    Tween& call(Action action);

    double position() const { return applied_.value_or(0); }  // on the time line, in game milliseconds
    // Runs the actions passed on the way, and returns whether the tween has ended. With LOOP, an earlier
    // position is reached by wrapping around the end; otherwise by going backwards. The caller holds the
    // tween, which an action may drop from the running ones.
    bool setPosition(double value, TweenMode actionsMode);

    static void Tick(double gameMilliseconds);  // once a frame
    static void Clear();                        // drops all; their targets get ApplyProperties(nullptr)

    // Until this call the target moves only up and down, and sideways with the office when that is scrolled.
    // After it, the steps move it sideways, too.
    void OnSpawnPhaseFinished() { spawnPhaseOffsetX_ = cameraDrift(); }
    void setPaused(bool value);
    static void removeTweens(const DisplayObject& target);
    static bool hasActiveTweens(const DisplayObject* target = nullptr);  // null: of any target

private:
    struct Step {
        double start, duration;
        Properties from, to;
        Ease::Curve ease;
    };
    struct TimedAction {
        double time;
        Action action;
    };
    using List = std::vector<std::shared_ptr<Tween>>;

    Tween(std::shared_ptr<DisplayObject> target, const Properties& initial);
    static List& running();

    void tick(double delta);
    void update(const Step* step, double ratio);
    void runActions(double from, double to);  // in this direction, without those at `from`
    double cameraDrift() const;

    const std::shared_ptr<DisplayObject> target_;
    const Properties initial_;
    Properties current_;  // while steps are added: where the last one ends
    std::vector<Step> steps_;
    std::vector<TimedAction> actions_;
    double duration_ = 0;
    double time_ = 0;
    std::optional<double> applied_;  // the last time that was put into effect
    bool isPaused_ = false;
    const double cameraAtStart_;
    std::optional<double> spawnPhaseOffsetX_;
};

class ITweenable {
public:
    virtual ~ITweenable() = default;
    virtual Tween::Properties GetProperties() const = 0;
    virtual void ApplyProperties(const Tween::Properties* properties) = 0;  // null: all tweens were dropped
};

// A record that tweens can move.
class DisplayObject : public ITweenable {
public:
    double x = 0, y = 0, regX = 0, regY = 0, scaleX = 0, scaleY = 0, rotation = 0, alpha = 0;

    double pixelsPerUnit = 1;  // of the canvas that x counts in
};

// Shows nothing: a timer in game time.
class EmptyDisplayObject : public DisplayObject {
public:
    Tween::Properties GetProperties() const override { return {}; }
    void ApplyProperties(const Tween::Properties*) override {}
};

}  // namespace Quorvane::KVT
