#include "HastyPlayer.h"

#include "engine/ui/Interface.h"

namespace monkey {

void HastyPlayer::step() {
    if (dice_.chance(0.02)) haste_ = dice_.between(0.1, 0.95);
    act();
    hesitate();
}

void HastyPlayer::act() {
    if (dice_.chance(engine::interface().focus() ? 0.6 : 0.005)) return typeOddText();
    if (dice_.chance(0.07)) return hands_.goBack();
    if (dice_.chance(0.03)) return hands_.press(engine::Key::Enter);
    if (dice_.chance(0.05)) return hands_.tapAnywhere();
    if (dice_.chance(0.02)) {
        const engine::Vec2 place = hands_.anywhere();
        return hands_.turnWheel(place, float(dice_.between(-8, 8)));
    }
    if (machine_.isInOffice() && dice_.chance(0.3))
        if (const auto spot = hands_.spotWith([](const auto* member) { return member != nullptr; }))
            return hands_.tapAt(*spot, "a staff member");
    touchSomething();
}

void HastyPlayer::touchSomething() {
    const Targets targets = findTargets();
    const Target* target = dice_.weighted(targets, [](const Target& each) { return appealOf(each).hasty; });
    if (!target) return hands_.tapAnywhere();
    if (!dice_.chance(target->object->get<engine::DragHandler>() ? 0.7 : 0.06)) return tapRepeatedly(*target);
    const engine::Vec2 to = dice_.chance(0.5) ? hands_.anywhere() : dice_.oneOf(targets).place;
    hands_.drag(target->place, to, target->describe(), dice_.chance(0.1));
}

void HastyPlayer::tapRepeatedly(const Target& target) {
    const int heldFrames = dice_.chance(0.04) ? dice_.below(60) : 1 + dice_.below(3);
    hands_.tapAt(target.place, target.describe(), heldFrames, dice_.chance(0.03));
    while (dice_.chance(0.2)) {
        machine_.frames(dice_.chance(0.5) ? 0 : dice_.below(12));
        hands_.tapAt(target.place, "again");
    }
}

void HastyPlayer::typeOddText() {
    static const std::string markup[] = {"{0}",      "{1}{n}{", "{Reviews}", "<b><color=#f00>",
                                         "</size><", "&amp;"};
    static const std::string others[] = {
        "Kite", " ", "%s%n", "\"\\", "../x", "a@b.de", std::string(300, 'W')};
    static const std::string scripts[] = {"ÄßŒ", "العربية", "🎮👩‍👩‍👧", "e\u0301\u0301"};
    using enum engine::Key;
    static constexpr engine::Key keys[] = {Enter, Backspace, Delete, Left, Right, Home, End, Copy, Paste};
    for (int count = dice_.chance(0.3) ? dice_.below(10) : 0; count > 0; --count) hands_.press(Backspace);
    if (dice_.chance(0.3)) hands_.type(dice_.oneOf(markup));
    if (dice_.chance(0.4)) hands_.type(dice_.oneOf(others));
    if (dice_.chance(0.2)) hands_.type(dice_.oneOf(scripts));
    if (dice_.chance(0.6)) hands_.press(dice_.oneOf(keys));
    machine_.frames(1);
}

void HastyPlayer::hesitate() {
    if (dice_.chance(haste_)) return machine_.frames(dice_.below(4));
    const double seconds = dice_.chance(0.6)   ? dice_.between(0.1, 0.6)
                           : dice_.chance(0.8) ? dice_.between(0.6, 1.5)
                                               : 5;
    const double end = machine_.now() + seconds;
    const std::string before = machine_.screen();
    const bool pounces = dice_.chance(0.5);  // on a screen in its first frame
    while (machine_.now() < end && !(pounces && machine_.screen() != before)) machine_.frames(1);
    if (machine_.screen() != before && dice_.chance(0.2)) hands_.goBack();  // while it still opens or fills
}

}  // namespace monkey
