#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Motion.h"

namespace engine {

// Plays the clips of a motion on its object. A trigger plays the clip of its name. A flag plays the clip of
// its name while it is set and, when it is cleared, the one called "not " and its name. A new clip takes over
// the properties that it moves; other clips keep running.
class Animator : public Component {
public:
    std::string motion;  // file below assets/motion
    float speed = 1;
    Event<const std::string&> happened;  // the events of the clips

    REFLECT(Animator, motion, speed);

    void play(std::string_view clip);  // unknown ones do nothing, since not every button has every clip
    void trigger(std::string_view name) { play(name); }
    void setFlag(std::string_view name, bool value);
    bool flag(std::string_view name) const { return flags_.contains(name); }
    void stop() { playing_.clear(); }
    bool isPlaying(std::string_view clip) const;
    float currentLength() const;            // of the clip that started last; 0 if none is playing
    void showStart(std::string_view clip);  // takes the pose of its first frame without playing it

    void enabled() override;
    void disabled() override;
    void update() override;

private:
    struct Lane {
        const Motion::Track* track;
        Ref<Object> target;
    };
    // How far clips have moved an object from its own place. It keeps that until it is hidden.
    struct Shift {
        Ref<Object> target;
        Vec2 way;
    };
    struct Playing {
        const std::string* name;
        const Motion::Clip* clip;
        std::vector<Lane> lanes;
        float time;
    };
    const Motion* source() const;
    void showEnd(const std::string& clip);
    void takeOver(const Lane& lane);
    void apply(const Lane& lane, float time);
    void shift(Object& target, float Vec2::*axis, float way);
    void step(Playing& playing, float from, float to);

    std::vector<Playing> playing_;
    std::vector<Shift> shifts_;
    std::set<std::string, std::less<>> flags_;
    std::set<std::string> cleared_;  // while nothing could play
};

}  // namespace engine
