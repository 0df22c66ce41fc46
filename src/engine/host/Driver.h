#pragma once

#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/host/Host.h"

namespace engine {

struct DriverError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Plays the game like a person: by touching what it sees. Things are found by their id, or by a path of ids
// like "PanelMain/newGame", and must be visible and reachable.
class Driver {
public:
    explicit Driver(Host& host) : host_(host) {}

    Object& find(std::string_view path) const;  // active ones only; throws if there is none
    Object* seek(std::string_view path) const;
    Object* seekText(std::string_view text) const;  // of an active label; prefers one that can be touched

    bool canTouch(const Object& object) const;  // not if it is covered or lies outside the screen

    void tap(std::string_view path);
    void tap(Object& object);
    void tapAt(Vec2 reference);  // in units of the 1334 x 750 canvas, from the bottom left
    void drag(std::string_view from, std::string_view to);
    void dragBy(std::string_view path, Vec2 way);  // pixels
    void type(std::string_view text);
    void press(Key key);

    void frames(int count);
    void wait(double seconds);
    // Runs frames until the condition holds; throws when it doesn't within that time.
    void until(std::string_view what, const std::function<bool()>& condition, double seconds = 20);
    void untilSeen(std::string_view path, double seconds = 20);
    // Waits in real time for background work: pictures that load, answers from the network.
    void untilArrived(std::string_view what, const std::function<bool()>& condition);

    // Numbered by the order of the calls: 07-reviews.png.
    void shoot(const std::filesystem::path& folder, std::string_view name);

private:
    void moveFinger(Vec2 from, Vec2 to);

    Host& host_;
    int shots_ = 0;
};

}  // namespace engine
