#include "engine/ui/Interface.h"

#include <algorithm>
#include <utility>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Painter.h"

namespace engine {
namespace {

constexpr float dragDistance = 10;  // in reference pixels, that a finger may tremble while it taps

// Calls back for each enabled component of a kind, until the callback returns true. Most objects have none,
// which get() caches.
template <class Kind, class Call>
bool anyOf(const Object& object, Call call) {
    if (!object.get<Kind>()) return false;
    for (std::size_t i = 0; i < object.components().size(); ++i) {
        Component& component = *object.components()[i];
        auto* const match = component.isEnabled() ? dynamic_cast<Kind*>(&component) : nullptr;
        if (match && call(*match)) return true;
    }
    return false;
}

bool isClosed(const Object& object, Vec2 local) {
    return anyOf<HitArea>(object,
                          [&](const HitArea& area) { return area.test(local) == HitArea::Answer::Closed; });
}

// What lies on top is drawn last, so the walk goes backwards.
Object* hitIn(Object& object, Vec2 parentPoint) {
    if (!object.isActive()) return nullptr;
    const Vec2 local = object.transform.revert(parentPoint);
    if (isClosed(object, local)) return nullptr;
    const auto& children = object.children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if ((*child)->rect() && (*child)->rect()->isCanvas) continue;
        if (Object* hit = hitIn(**child, local)) return hit;
    }
    const auto isHit = [&](const HitArea& area) { return area.test(local) == HitArea::Answer::Hit; };
    return anyOf<HitArea>(object, isHit) ? &object : nullptr;
}

// Canvases inside others are walked on their own, yet what closes an area above them closes them too.
bool isReachable(const Object& canvas, Vec2 pixel) {
    for (const Object* above = canvas.parent(); above; above = above->parent())
        if (isClosed(*above, above->toLocal(pixel))) return false;
    return true;
}

// The nearest object upwards that handles one of these.
template <class... Handlers>
Object* handlerOf(Object* object) {
    const auto handles = [&] { return (anyOf<Handlers>(*object, [](Handlers&) { return true; }) || ...); };
    while (object && !(object->isActive() && handles())) object = object->parent();
    return object;
}

template <class Handler, class Call>
void tellEvenIfInactive(Object* object, Call call) {
    if (!object) return;
    anyOf<Handler>(*object, [&](Handler& handler) {
        guarded(object->name, [&] { call(handler); });
        return false;
    });
}

template <class Handler, class Call>
void tell(Object* object, Call call) {
    if (object && object->isActive()) tellEvenIfInactive<Handler>(object, call);
}

Object* operatedAt(Object* hit) { return handlerOf<PressHandler, ClickHandler>(hit); }

bool isSwitchedOff(const Ref<Object>& object) { return object && !object->isActive(); }

}  // namespace

Interface& interface() { return service<Interface>(); }

std::vector<Canvas*> Interface::sorted() const {
    std::vector<Canvas*> canvases = canvases_;
    std::ranges::stable_sort(canvases, {}, &Canvas::order);
    return canvases;
}

void Interface::layOut() {
    for (Canvas* canvas : canvases_) {
        if (canvas->isNested()) continue;
        canvas->fit(screen);
        engine::layOut(canvas->object());
    }
}

void Interface::settle() {
    input.endFrame();
    layOut();
}

void Interface::draw(Painter& painter) {
    for (Canvas* canvas : sorted()) painter.paintCanvas(*canvas);
}

Object* Interface::hitAt(Vec2 pixel) const {
    const auto canvases = sorted();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        Object& object = (*canvas)->object();
        if (!isReachable(object, pixel)) continue;
        if (Object* hit = hitIn(object, object.parent()->toLocal(pixel))) return hit;
    }
    return nullptr;
}

bool Interface::canTouch(const Object& object) const {
    const Object* hit = hitAt(object.toWorld(object.rect()->box().center()));
    while (hit && hit != &object) hit = hit->parent();
    return hit != nullptr;
}

void Interface::click(Object& object) {
    tell<ClickHandler>(&object, [&](ClickHandler& h) { h.pointerClicks(pointer_); });
}

void Interface::clickByKey(Control& control) {
    if (judge_.isStray(control)) return;
    judge_.expect();
    click(control.object());
}

bool Interface::isStray(Vec2 pixel, Object* hit) const { return judge_.isStray(pixel, operatedAt(hit)); }

void Interface::dispatch() {
    input.beginFrame();
    judge_.beginFrame(input, pointer_);
    deliverKeystrokes();
    pointer_.delta = input.position() - pointer_.position;
    pointer_.position = input.position();
    Object* hit = input.hasPointer() ? hitAt(pointer_.position) : nullptr;
    pointer_.hit = hit;
    hover(hit);
    if (input.isBlocked() || isSwitchedOff(pointer_.pressed)) endPress();
    if (input.isBlocked() || isSwitchedOff(pointer_.dragged)) endDrag();
    if (input.isBlocked()) return;
    if (input.wentDown()) press();
    if (input.isDown() || input.wentUp()) drag();
    if (input.wentUp()) release();
    if (input.wheel() != 0)
        tell<WheelHandler>(handlerOf<WheelHandler>(hit),
                           [&](WheelHandler& h) { h.wheelTurns(input.wheel()); });
}

void Interface::setFocus(Component* next) {
    if (focus_ == next) return;
    Component* const previous = std::exchange(focus_, next).get();
    if (auto* handler = dynamic_cast<KeyHandler*>(previous))
        guarded(previous->object().name, [&] { handler->losesFocus(); });
}

void Interface::deliverKeystrokes() {
    input.consumeKeystrokes([this](const Keystroke& keystroke) {
        auto* const handler = dynamic_cast<KeyHandler*>(focus_.get());
        return (handler && handler->takes(keystroke)) || (keystroke == Keystroke(Key::Back) && goBack());
    });
}

bool Interface::goBack() {
    judge_.expect();
    const auto canvases = sorted();
    return std::any_of(canvases.rbegin(), canvases.rend(), [](const Canvas* canvas) {
        return anyOf<BackHandler>(canvas->object(), [](BackHandler& handler) { return handler.goesBack(); });
    });
}

void Interface::hover(Object* hit) {
    Object* now = handlerOf<HoverHandler>(hit);
    if (now == hovered_.get()) return;
    tell<HoverHandler>(hovered_.get(), [&](HoverHandler& h) { h.pointerLeaves(pointer_); });
    hovered_ = now;
    tell<HoverHandler>(now, [&](HoverHandler& h) { h.pointerEnters(pointer_); });
}

void Interface::press() {
    Object *const hit = pointer_.hit.get(), *const operated = operatedAt(hit);
    pointer_.isRepeated = judge_.isRepeated(pointer_.position);
    pointer_.isStray = judge_.isStray(pointer_.position, operated);
    pointer_.pressedAt = pointer_.position;
    pointer_.isDragging = false;
    pointer_.dragged = handlerOf<DragHandler>(hit);
    if (pointer_.isStray) return;
    judge_.remember(pointer_.position, operated);
    if (focus_ && handlerOf<KeyHandler>(hit) != &focus_->object()) setFocus(nullptr);
    Object* pressed = handlerOf<PressHandler>(hit);
    pointer_.pressed = pressed ? pressed : handlerOf<ClickHandler>(hit);
    tell<PressHandler>(pressed, [&](PressHandler& h) { h.pointerPresses(pointer_); });
}

void Interface::drag() {
    Object* dragged = pointer_.dragged.get();
    if (!dragged) return;
    if (!pointer_.isDragging) {
        const float scale = screen.size.y / 750;
        if ((pointer_.position - pointer_.pressedAt).length() < dragDistance * scale) return;
        pointer_.isDragging = true;
        judge_.forget();
        if (pointer_.pressed != dragged) endPress();  // dragging a list is no tap on the button in it
        tell<DragHandler>(dragged, [&](DragHandler& h) { h.dragBegins(pointer_); });
    }
    if (pointer_.delta != Vec2{}) tell<DragHandler>(dragged, [&](DragHandler& h) { h.drags(pointer_); });
}

void Interface::release() {
    const Ref<Object> pressed = pointer_.pressed;
    endPress();
    Object* clicked = handlerOf<ClickHandler>(pointer_.hit.get());
    if (clicked && clicked == handlerOf<ClickHandler>(pressed.get())) click(*clicked);
    // The drop comes first, because the dragged object cleans up when its drag ends.
    if (pointer_.isDragging && pointer_.dragged && !input.isBlocked())
        tell<DropHandler>(handlerOf<DropHandler>(pointer_.hit.get()),
                          [&](DropHandler& h) { h.drops(pointer_); });
    endDrag();
}

void Interface::endPress() {
    tellEvenIfInactive<PressHandler>(pointer_.pressed.get(),
                                     [&](PressHandler& h) { h.pointerReleases(pointer_); });
    pointer_.pressed = nullptr;
}

void Interface::endDrag() {
    if (pointer_.isDragging)
        tellEvenIfInactive<DragHandler>(pointer_.dragged.get(),
                                        [&](DragHandler& h) { h.dragEnds(pointer_); });
    pointer_.dragged = nullptr;
    pointer_.isDragging = false;
}

}  // namespace engine
