#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/PressJudge.h"

// What a player operates. These draw nothing: other components react to their events.
namespace engine {

class Control : public Component, public HitArea {
public:
    bool interactable = true;

    REFLECT(Control, interactable);

    const Readiness& readiness() const { return readiness_; }
    void comesAnew();  // it has a new meaning: too quick presses are ignored again

    void enabled() override { comesAnew(); }
    Answer test(Vec2 local) const override;  // the whole box can be touched

private:
    Readiness readiness_;
};

class Button : public Control, public ClickHandler, public PressHandler {
public:
    static constexpr float edge = 5;  // the thickness of its face, drawn below its box

    bool isOneChoice = false;  // a double click on it counts once
    Event<> clicked;
    Event<bool> pressed;  // true when a finger comes down, false when it leaves

    REFLECT_DERIVED(Button, Control, isOneChoice);

    Answer test(Vec2 local) const override;  // the edge, too
    void pointerClicks(const Pointer&) override;
    void pointerPresses(const Pointer&) override;
    void pointerReleases(const Pointer&) override;
};

class Toggle;

// At most one of its toggles is on. A tap cannot switch the last one off, unless that is allowed.
class ToggleGroup : public Component {
public:
    bool allowNone = false;

    REFLECT(ToggleGroup, allowNone);

    Toggle* chosen() const;

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> toggles_;
};

class Toggle : public Control, public ClickHandler {
public:
    Ref<ToggleGroup> group;  // if none is named, the nearest one above
    Event<bool> changed;

    REFLECT_DERIVED(Toggle, Control, group, on_);

    bool isOn() const { return on_; }
    void setOn(bool on);

    void awake() override;
    void pointerClicks(const Pointer&) override;

private:
    bool on_ = false;
};

class Slider : public Control, public PressHandler, public DragHandler {
public:
    float from = 0, to = 1;
    bool wholeNumbers = false, vertical = false;
    Ref<Object> fill, handle;  // placed by the anchors along the slider
    Ref<Object> track;         // if it is drawn longer than the slider, which it needn't be
    Event<float> changed;      // also when code sets another value

    REFLECT_DERIVED(Slider, Control, from, to, wholeNumbers, vertical, fill, handle, track, value_);

    float value() const { return value_; }
    void setValue(float value);

    Answer test(Vec2 local) const override;  // handle and track may reach beyond the box
    void enabled() override;
    void pointerPresses(const Pointer& pointer) override { follow(pointer); }
    void drags(const Pointer& pointer) override { follow(pointer); }

private:
    void follow(const Pointer& pointer);
    void showValue();
    float value_ = 0;
};

// Moves its content under a window. The normalised position runs from 0 at the left and the bottom to 1.
// Where the layout is mirrored, left means right, also for the velocity.
class ScrollView : public Component,
                   public DragHandler,
                   public PressHandler,
                   public WheelHandler,
                   public HitArea {
public:
    Ref<Object> content;  // if none is named, the first child
    bool horizontal = false, vertical = true, elastic = true, inertia = true;
    float deceleration = 0.135f;  // part of the speed that is left after a second
    float wheelStep = 60;
    Vec2 velocity;
    Event<Vec2> moved;  // with the normalised position, also when code moves the content

    REFLECT(ScrollView, content, horizontal, vertical, elastic, inertia, deceleration, wheelStep);

    Vec2 normalizedPosition() const;
    void setNormalizedPosition(Vec2 position);
    Vec2 contentSize() const;
    Vec2 viewSize() const;

    void awake() override;
    void lateUpdate() override;
    void pointerPresses(const Pointer&) override { velocity = rolling_ = {}; }
    void dragBegins(const Pointer& pointer) override;
    void drags(const Pointer& pointer) override;
    void dragEnds(const Pointer&) override { dragging_ = false; }
    void wheelTurns(float lines) override;
    Answer test(Vec2 local) const override;

private:
    Vec2 position() const;
    void setPosition(Vec2 position);
    Vec2 corner(Vec2 position) const;
    Vec2 seenAt(Vec2 pixel) const;
    Vec2 overshoot(Vec2 position) const;  // how far the content has left its bounds

    Vec2 startPosition_, startPointer_, lastPosition_;
    Vec2 rolling_;  // what is left of the way that the wheel asks for
    bool dragging_ = false;
};

}  // namespace engine
