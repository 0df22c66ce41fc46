#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Dice.h"
#include "Journal.h"
#include "Machine.h"
#include "Targets.h"
#include "engine/ui/Input.h"

namespace Quorvane::KVT {
class Character;
}

namespace monkey {

// Pointer and keyboard. Each input is written to the journal, and a gesture returns when its frames have run.
class Hands {
public:
    Hands(Machine& machine, Dice& dice, Journal& journal)
        : machine_(machine), dice_(dice), journal_(journal) {}

    // With the back key: it goes down as the finger lifts, or in the middle of the drag.
    void tapAt(engine::Vec2 place, const std::string& what, int heldFrames = 1, bool withBackKey = false);
    void tap(const Target& target) { tapAt(target.place, target.describe()); }
    void tapAnywhere() { tapAt(anywhere(), "anywhere"); }
    void drag(engine::Vec2 from, engine::Vec2 to, const std::string& what, bool withBackKey = false);
    void turnWheel(engine::Vec2 place, float lines);
    void goBack();
    // These two wait for the next frame, like a fast typist's keys.
    void type(const std::string& text) { input("type " + text.substr(0, 30)).type(text); }
    void press(engine::Key key) { input("key " + std::to_string(int(key))).key(key); }

    engine::Vec2 anywhere();
    // An uncovered spot of the office whose staff member passes the test; null asks for the bare floor.
    std::optional<engine::Vec2> spotWith(const std::function<bool(const Quorvane::KVT::Character*)>& test);

private:
    engine::Input& input(const std::string& what);

    Machine& machine_;
    Dice& dice_;
    Journal& journal_;
};

}  // namespace monkey
