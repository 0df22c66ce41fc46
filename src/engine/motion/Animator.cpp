#include "engine/motion/Animator.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/world/WorldView.h"

namespace engine {
namespace {

void setAlpha(Object& object, float alpha) {
    if (auto* group = object.get<CanvasGroup>())
        group->alpha = alpha;
    else if (auto* graphic = object.get<Graphic>())
        graphic->color.a = alpha;
    else if (auto* label = object.get<Label>())
        label->color.a = alpha;
    else if (auto* sprite = object.get<Sprite>())
        sprite->color.a = alpha;
}

Vec2& positionOf(Object& object) {
    return object.rect() ? object.rect()->anchoredPosition : object.transform.position;
}

}  // namespace

const Motion* Animator::source() const { return motion.empty() ? nullptr : &service<Motions>().get(motion); }

void Animator::takeOver(const Lane& lane) {
    for (Playing& playing : playing_)
        std::erase_if(playing.lanes, [&](const Lane& other) {
            return other.target == lane.target && other.track->property == lane.track->property;
        });
}

void Animator::play(std::string_view name) {
    const Motion* from = source();
    const auto clip = from ? from->clips.find(name) : decltype(from->clips.end()){};
    if (!from || clip == from->clips.end() || !isActiveAndEnabled()) return;
    Playing next{&clip->first, &clip->second, {}, 0};
    for (const Motion::Track& track : clip->second.tracks) {
        Object* target = track.of.empty() ? &object() : object().findPath(track.of);
        if (!target) continue;
        const Lane lane{&track, target};
        takeOver(lane);
        apply(lane, 0);
        next.lanes.push_back(lane);
    }
    std::erase_if(playing_, [](const Playing& p) { return p.lanes.empty() && p.clip->events.empty(); });
    playing_.push_back(std::move(next));
}

void Animator::setFlag(std::string_view name, bool value) {
    if (flag(name) == value) return;
    if (value)
        flags_.emplace(name);
    else
        flags_.erase(flags_.find(name));
    const std::string clip = value ? std::string(name) : "not " + std::string(name);
    if (!value && !isActiveAndEnabled()) cleared_.insert(clip);
    play(clip);
}

bool Animator::isPlaying(std::string_view clip) const {
    return std::ranges::any_of(playing_, [&](const Playing& p) { return *p.name == clip; });
}

float Animator::currentLength() const { return playing_.empty() ? 0 : playing_.back().clip->length; }

void Animator::showStart(std::string_view clip) {
    play(clip);
    std::erase_if(playing_, [&](const Playing& p) { return *p.name == clip; });
}

// Deactivating ends all clips, so the state of the flags is restored here.
void Animator::enabled() {
    play("enabled");
    for (const std::string& clip : std::exchange(cleared_, {})) showEnd(clip);
    for (const std::string& flag : flags_) showEnd(flag);
}
void Animator::showEnd(const std::string& clip) {
    play(clip);
    if (playing_.empty() || *playing_.back().name != clip || playing_.back().clip->loops) return;
    playing_.back().time = playing_.back().clip->length;
}

// Takes back what clips have moved, so that a hidden object can be given a new place.
void Animator::disabled() {
    stop();
    for (const Shift& shift : std::exchange(shifts_, {}))
        if (shift.target) positionOf(*shift.target) = positionOf(*shift.target) - shift.way;
}

void Animator::shift(Object& target, float Vec2::*axis, float way) {
    auto shift = std::ranges::find(shifts_, &target, [](const Shift& s) { return s.target.get(); });
    if (shift == shifts_.end()) shift = shifts_.insert(shift, {target, {}});
    positionOf(target).*axis += way - shift->way.*axis;
    shift->way.*axis = way;
}

void Animator::apply(const Lane& lane, float time) {
    Object* target = lane.target.get();
    if (!target) return;
    const float value = lane.track->curve(time);
    switch (lane.track->property) {
        case Motion::Property::X:
            shift(*target, &Vec2::x, value);
            break;
        case Motion::Property::Y:
            shift(*target, &Vec2::y, value);
            break;
        case Motion::Property::Scale:
            target->transform.scale = {value, value};
            break;
        case Motion::Property::ScaleX:
            target->transform.scale.x = value;
            break;
        case Motion::Property::ScaleY:
            target->transform.scale.y = value;
            break;
        case Motion::Property::Rotation:
            target->transform.rotation = value;
            break;
        case Motion::Property::Alpha:
            setAlpha(*target, value);
            break;
        case Motion::Property::Active:
            target->setActive(value > 0);
            break;
        case Motion::Property::Muted:
            if (auto* group = target->get<CanvasGroup>()) group->isMuted = value > 0;
            break;
    }
}

void Animator::step(Playing& playing, float from, float to) {
    const std::vector<Lane> lanes = playing.lanes;
    const Motion::Clip& clip = *playing.clip;
    for (const Lane& lane : lanes) apply(lane, to);
    for (const Motion::Event& event : clip.events)
        if (event.at > from && event.at <= to) happened(event.name);
}

void Animator::update() {
    // What has just come may have taken long to draw, and would then jump to its place.
    constexpr float beginning = 0.1f, longestStep = 0.04f;
    const float frame = clock().deltaTime;
    for (std::size_t i = 0; i < playing_.size(); ++i) {
        const float from = playing_[i].time, length = playing_[i].clip->length;
        const float passed = (from < beginning ? std::min(frame, longestStep) : frame) * speed;
        playing_[i].time = playing_[i].clip->loops && from + passed > length && length > 0
                               ? std::fmod(from + passed, length)
                               : from + passed;
        const float to = playing_[i].time;
        // An event at time 0 happens in the first step that takes time.
        step(playing_[i], from == 0 && to > 0 ? -1 : from, to < from ? length : to);
    }
    std::erase_if(playing_, [](const Playing& p) { return !p.clip->loops && p.time >= p.clip->length; });
}

}  // namespace engine
