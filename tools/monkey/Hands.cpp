#include "Hands.h"

#include "engine/ui/Interface.h"
#include "office/people/CharacterOverlay.h"
#include "office/stage/Stage.h"

namespace monkey {

engine::Input& Hands::input(const std::string& what) {
    ++journal_.record.inputs;
    journal_.step(what);
    return engine::interface().input;
}

void Hands::tapAt(engine::Vec2 place, const std::string& what, int heldFrames, bool withBackKey) {
    engine::Input& finger = input("tap " + what);
    for (const engine::Object* hit = engine::interface().hitAt(place); hit; hit = hit->parent())
        if (hit->name == "buttonDelete")
            machine_.expectMissingSnapshots();  // they are deleted with their slot
    finger.press(place);
    machine_.frames(heldFrames);
    if (withBackKey) input("back key as the finger lifts").key(engine::Key::Back);
    finger.release(place);
    machine_.frames(1);
}

void Hands::drag(engine::Vec2 from, engine::Vec2 to, const std::string& what, bool withBackKey) {
    engine::Input& finger = input("drag " + what);
    finger.press(from);
    const int steps = 3 + dice_.below(8);
    for (int step = 1; step <= steps; ++step) {
        machine_.frames(1);
        finger.move(lerp(from, to, float(step) / float(steps)));
    }
    if (withBackKey) goBack();
    machine_.frames(1);
    finger.release(to);
    machine_.frames(1);
}

void Hands::turnWheel(engine::Vec2 place, float lines) {
    engine::Input& mouse = input("turn the wheel");
    mouse.move(place);
    mouse.scroll(lines);
    machine_.frames(1);
}

void Hands::goBack() {
    input("back key").key(engine::Key::Back);
    machine_.frames(1);
}

engine::Vec2 Hands::anywhere() {
    const auto x = float(dice_.between(0, 1));
    const auto y = float(dice_.between(0, 1));
    return engine::interface().screen.size * engine::Vec2{x, y};
}

std::optional<engine::Vec2> Hands::spotWith(
    const std::function<bool(const Quorvane::KVT::Character*)>& test) {
    for (int tries = 0; tries < 300; ++tries) {
        const engine::Vec2 place = anywhere();
        const auto* touched = engine::service<Quorvane::KVT::Stage>().GetCharacterAtScreenPosition(place);
        if (test(touched ? touched->character().get() : nullptr) && isOfficeAt(place)) return place;
    }
    return {};
}

}  // namespace monkey
