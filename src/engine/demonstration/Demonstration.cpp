#include "engine/demonstration/Demonstration.h"

#include <array>
#include <cmath>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/world/WorldView.h"

namespace engine {
namespace {

constexpr int rowCount = 14, bubbleCount = 40;
constexpr std::array points{"design", "technology", "research", "bugs"};

const Picture& picture(const std::string& key) { return service<Pictures>().get(key, "Demonstration"); }

const Picture& pictureOf(int point) {
    return picture("images/ui/point_" + std::string(points[std::size_t(point) % points.size()]));
}

}  // namespace

void Draggable::dragBegins(const Pointer&) {
    start_ = object().transform.position;
    object().get<Graphic>()->blocks = false;  // so that the finger meets what lies below
}

void Draggable::drags(const Pointer& pointer) { object().setWorldPosition(pointer.position); }

void Draggable::dragEnds(const Pointer& pointer) {
    object().get<Graphic>()->blocks = true;
    if (!pointer.hit || !pointer.hit->findInParents<Place>()) object().transform.position = start_;
}

void Place::drops(const Pointer& pointer) {
    if (pointer.dragged && pointer.dragged->get<Draggable>()) pointer.dragged->setParent(object(), true);
}

void Demonstration::awake() {
    name->changed.add(this, [this](const std::string&) { greet(); });
    amount->changed.add(this, [this](float) { greet(); });
    fast->changed.add(this, [this](bool) { showSpeed(); });
    ask->clicked.add(this, [this] { question->setActive(true); });
    yes->clicked.add(this, [this] { question->setActive(false); });
    worldView().blur = [this] { return question->isActiveSelf() ? 1.f : 0.f; };
    fillList();
    greet();
}

void Demonstration::start() {
    room_ = Engine::current().world.root().addChild("room");
    const auto show = [this](const Picture& picture) -> Object& {
        Object& object = room_->addChild("sprite");
        object.add<Sprite>().picture = &picture;
        return object;
    };
    show(picture("images/levels/level1"));
    for (int i = 0; i < bubbleCount; ++i) show(pictureOf(i)).get<Sprite>()->order = i + 1;
}

void Demonstration::destroyed() {
    worldView().blur = {};
    if (room_) room_->destroy();
}

void Demonstration::update() {
    time_ += clock().deltaTime * (fast->isOn() ? 3 : 1);
    const auto& sprites = room_->children();
    for (std::size_t i = 1; i < sprites.size(); ++i) {
        const float phase = float(i) * 2.4f, time = float(time_);
        sprites[i]->transform.position = {10 * std::sin(phase + time * 0.21f),
                                          5 * std::cos(phase * 1.7f + time * 0.33f)};
    }
}

void Demonstration::fillList() {
    Object& list = rows->object();
    for (int i = 1; i <= rowCount; ++i) {
        Object& copy = scenes().makeLike(row->object(), list);
        const std::string text = "Number " + std::to_string(i);
        copy.name = text;
        copy.findPath("rowText")->get<Label>()->text = text;
        copy.findPath("rowIcon")->get<Image>()->picture = &pictureOf(i);
        copy.get<Button>()->clicked.add(this, [this, text] {
            chosen_ = text;
            greet();
        });
        copy.setActive(true);
    }
}

void Demonstration::greet() {
    const std::string who = name->text().empty() ? "you" : name->text();
    greeting->text = "<b>" + std::to_string(int(amount->value())) + "</b> points for <color=#E8327C>" + who +
                     "</color>, and from the list: <b>" + (chosen_.empty() ? "nothing yet" : chosen_) +
                     "</b>.";
}

void Demonstration::showSpeed() {
    slowChosen->object().setActive(slow->isOn());
    fastChosen->object().setActive(fast->isOn());
}

}  // namespace engine
