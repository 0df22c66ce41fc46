#include "engine/host/Driver.h"

#include <chrono>
#include <cstdio>
#include <thread>

#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"

namespace engine {
namespace {

Object* seekBelow(const Object& above, std::string_view path) {
    const std::string_view name = path.substr(0, path.find('/'));
    for (const auto& child : above.children()) {
        if (!child->isActive()) continue;
        if (child->name == name) {
            if (name.size() == path.size()) return child.get();
            if (Object* found = seekBelow(*child, path.substr(name.size() + 1))) return found;
        }
        if (Object* found = seekBelow(*child, path)) return found;
    }
    return nullptr;
}

Vec2 middleOf(const Object& object) {
    return object.toWorld(object.rect() ? object.rect()->box().center() : Vec2{});
}

bool isWithin(const Object* object, const Object& above) {
    while (object && object != &above) object = object->parent();
    return object != nullptr;
}

// A caption is touched by touching its button, but a button not by touching what lies around it.
bool isTouchedBy(const Object& object, const Object& hit) {
    if (isWithin(&hit, object)) return true;
    const Object* above = &object;
    while (above && above != &hit && !above->get<Control>()) above = above->parent();
    return above == &hit;
}

// With the ids above it, since its own rarely says which screen it is on.
std::string whatLiesAt(Vec2 place) {
    const Object* hit = interface().hitAt(place);
    if (!hit) return "nothing lies there";
    std::string path = hit->name;
    for (const Object* above = hit->parent(); above && above->parent(); above = above->parent())
        path.insert(0, above->name + '/');
    return path + " lies there";
}

}  // namespace

Object* Driver::seek(std::string_view path) const { return seekBelow(host_.engine.world.root(), path); }

Object& Driver::find(std::string_view path) const {
    if (Object* found = seek(path)) return *found;
    throw DriverError("there is no active \"" + std::string(path) + "\"");
}

Object* Driver::seekText(std::string_view text) const {
    Object* covered = nullptr;
    for (Label* label : host_.engine.world.root().all<Label>()) {
        if (!label->isActiveAndEnabled() || label->text.find(text) == std::string::npos) continue;
        if (canTouch(label->object())) return &label->object();
        if (!covered) covered = &label->object();
    }
    return covered;
}

bool Driver::canTouch(const Object& object) const {
    const Object* hit = interface().hitAt(middleOf(object));
    return hit && isTouchedBy(object, *hit);
}

void Driver::tap(std::string_view path) { tap(find(path)); }

void Driver::tap(Object& object) {
    Interface& screen = interface();
    const std::string name = object.name;
    const Ref<Object> target = &object;
    Vec2 place;
    const auto find = [&] {
        if (!target) throw DriverError("\"" + name + "\" went before it could be touched");
        place = middleOf(*target);
        Object* hit = screen.hitAt(place);
        if (hit && isTouchedBy(*target, *hit)) return hit;
        throw DriverError("\"" + name + "\" cannot be touched: " + whatLiesAt(place));
    };
    for (Object* hit = find(); screen.isStray(place, hit); hit = find()) frames(1);  // people look first
    screen.input.press(place);
    frames(2);
    screen.input.release(place);
    frames(2);
}

void Driver::tapAt(Vec2 reference) {
    const Vec2 place = reference * (interface().screen.size / Vec2{1334, 750});
    interface().input.press(place);
    frames(2);
    interface().input.release(place);
    frames(2);
}

void Driver::moveFinger(Vec2 from, Vec2 to) {
    Input& input = interface().input;
    input.press(from);
    frames(2);
    for (int step = 1; step <= 10; ++step) {
        input.move(lerp(from, to, float(step) / 10));
        frames(1);
    }
    input.release(to);
    frames(2);
}

void Driver::drag(std::string_view from, std::string_view to) {
    moveFinger(middleOf(find(from)), middleOf(find(to)));
}

void Driver::dragBy(std::string_view path, Vec2 way) {
    const Vec2 from = middleOf(find(path));
    moveFinger(from, from + way);
}

void Driver::type(std::string_view text) {
    interface().input.type(text);
    frames(1);
}

void Driver::press(Key key) {
    interface().input.key(key);
    frames(1);
}

void Driver::frames(int count) {
    for (int i = 0; i < count; ++i) host_.frame();
}

void Driver::wait(double seconds) {
    const double end = host_.engine.clock.realTime + seconds;
    while (host_.engine.clock.realTime < end) host_.frame();
}

void Driver::until(std::string_view what, const std::function<bool()>& condition, double seconds) {
    const double end = host_.engine.clock.realTime + seconds;
    while (!condition()) {
        if (host_.engine.clock.realTime >= end)
            throw DriverError("waited in vain: " + std::string(what) + "; in the middle of the screen, " +
                              whatLiesAt(interface().screen.size / 2));
        host_.frame();
    }
}

void Driver::untilSeen(std::string_view path, double seconds) {
    until(
        "\"" + std::string(path) + "\" to be seen", [&] { return seek(path) != nullptr; }, seconds);
}

// A start takes some sixty frames even when nothing is waited for.
void Driver::untilArrived(std::string_view what, const std::function<bool()>& condition) {
    constexpr int patience = 100;
    const auto check = [&, frames = 0]() mutable {
        if (++frames > patience) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return condition();
    };
    until(what, check, 200);
}

void Driver::shoot(const std::filesystem::path& folder, std::string_view name) {
    std::filesystem::create_directories(folder);
    char number[16];
    std::snprintf(number, sizeof number, "%02d-", ++shots_);
    host_.savePicture(folder / (number + std::string(name) + ".png"));
    frames(1);
}

}  // namespace engine
