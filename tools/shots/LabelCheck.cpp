#include "LabelCheck.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/layout/AutoScrollVertical.h"

namespace {

using engine::Label;
using engine::Object;
using engine::Rect;
using engine::Vec2;

constexpr float tolerance = 1.5f;  // units by which letters may stick out unnoticed

Rect carried(const Rect& box, const Object& from, const Object& to) {
    const Vec2 a = to.toLocal(from.toWorld(box.position())),
               b = to.toLocal(from.toWorld({box.right(), box.top()}));
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

bool sticksOutSideways(const Rect& part, const Rect& whole) {
    return part.x < whole.x - tolerance || part.right() > whole.right() + tolerance;
}
bool sticksOutVertically(const Rect& part, const Rect& whole) {
    return part.y < whole.y - tolerance || part.top() > whole.top() + tolerance;
}

// Without the blank above and below the letters.
Rect letterArea(Label& label) {
    const Rect lines = label.shown().lineArea();
    const float blank = label.shown().shownSize() * 0.3f;
    return {lines.x, lines.y + blank, lines.width, lines.height - 2 * blank};
}

bool isVisible(const Label& label) {
    if (!label.isActiveAndEnabled() || label.text.empty() || label.visibleCharacters == 0) return false;
    float alpha = label.color.a;
    bool isOnCanvas = false;
    for (const Object* above = &label.object(); above; above = above->parent()) {
        if (const auto* group = above->get<engine::CanvasGroup>()) alpha *= group->alpha;
        if (const auto* canvas = above->get<engine::Canvas>(); canvas && !isOnCanvas) {
            if (!canvas->isEnabled()) return false;
            isOnCanvas = true;
        }
        if (above->name == "DeveloperGui" || above->name == "textDebugConsole") return false;
    }
    return isOnCanvas && alpha > 0.3f;
}

// A row or column gives a label all the room it asks for, so there it is the group that overflows.
bool overflows(Label& label) {
    const Object &object = label.object(), &parent = *object.parent();
    const Rect letters = letterArea(label), box = object.rect()->box();
    if (box.width > 0 && sticksOutSideways(letters, box)) return true;
    if (box.height > 0 && sticksOutVertically(letters, box)) return true;
    const auto* element = object.get<engine::LayoutElement>();
    if (!parent.get<engine::Group>() || (element && element->ignored)) return false;
    const Rect placed = carried(letters, object, parent), room = parent.rect()->box();
    return sticksOutSideways(placed, room) || sticksOutVertically(placed, room);
}

// Partly hidden by a mask, in a direction in which nothing scrolls.
bool isClipped(Label& label) {
    bool scrollsSideways = false, scrollsVertically = false;
    for (const Object* above = &label.object(); above; above = above->parent()) {
        scrollsVertically |= above->get<Quorvane::KVT::AutoScrollVertical>() != nullptr;
        if (const auto* view = above->get<engine::ScrollView>()) {
            scrollsSideways |= view->horizontal;
            scrollsVertically |= view->vertical;
        }
        // The flaps of a counter each show half a digit.
        if (!above->get<engine::Mask>() || label.shown().characterCount() == 1) continue;
        const Rect letters = carried(letterArea(label), label.object(), *above),
                   window = above->rect()->box();
        if (const Rect seen = letters.intersect(window); seen.width <= 0 || seen.height <= 0) return false;
        if (!scrollsSideways && sticksOutSideways(letters, window)) return true;
        if (!scrollsVertically && sticksOutVertically(letters, window)) return true;
    }
    return false;
}

float sizeAtReferenceScale(Label& label) {
    const Vec2 screen = engine::interface().screen.size / engine::Screen{}.size;
    return label.shown().shownSize() * std::abs(label.object().worldScale().x) / std::min(screen.x, screen.y);
}

std::string faultOf(Label& label) {
    if (label.shown().isCut() && !label.isExcerpt) return "is cut off";
    if (overflows(label)) return "overflows its box";
    if (isClipped(label)) return "is clipped";
    const long size = std::lround(sizeAtReferenceScale(label));
    return size > 0 && float(size) < Label::smallestReadable ? "is drawn at " + std::to_string(size) + " px"
                                                             : "";
}

bool isWithin(const Object& object, const Object* above) {
    for (const Object* each = &object; each; each = each->parent())
        if (each == above) return true;
    return !above;
}

const engine::Canvas* canvasOf(const Label& label) { return label.object().findInParents<engine::Canvas>(); }

// Each of two labels may fit its own box, and yet a caption runs into its figure.
bool runInto(Label& one, Label& other) {
    constexpr float narrowestGap = 2.5f;
    if (canvasOf(one) != canvasOf(other)) return false;  // a message may fly past
    for (Label* label : {&one, &other})
        if (label->shown().characterCount() == 1) return false;  // a flap of a counter
    const Object& screen = engine::sceneRoot();
    const Rect a = carried(letterArea(one), one.object(), screen),
               b = carried(letterArea(other), other.object(), screen);
    const Rect shared = a.intersect({b.x - narrowestGap, b.y, b.width + 2 * narrowestGap, b.height});
    if (shared.width <= 0 || shared.height <= tolerance) return false;
    // What lies over one of them hides it.
    const Object* ground = engine::interface().hitAt(screen.toWorld(shared.center()));
    return isWithin(one.object(), ground) && isWithin(other.object(), ground);
}

// The ids from its panel down.
std::string pathOf(const Object& object) {
    const bool isPanel = object.get<engine::Canvas>() && !object.parent()->rect();
    if (isPanel) return object.name;
    return pathOf(*object.parent()) + (object.name == "Object" ? "" : "/" + object.name);
}

}  // namespace

std::vector<std::string> findLabelFaults() {
    std::vector<std::string> faults;
    const auto report = [&](Label& label, const std::string& fault) {
        std::string text = label.shown().plainText();
        std::ranges::replace(text, '\n', ' ');
        faults.push_back(pathOf(label.object()) + " " + fault + ": \"" + text + "\"");
    };
    std::vector<Label*> labels = engine::sceneRoot().all<Label>();
    std::erase_if(labels, [](const Label* label) { return !isVisible(*label); });
    for (std::size_t i = 0; i < labels.size(); ++i) {
        if (const std::string fault = faultOf(*labels[i]); !fault.empty()) report(*labels[i], fault);
        for (std::size_t j = 0; j < i; ++j)
            if (runInto(*labels[j], *labels[i]))
                report(*labels[j], "runs into \"" + labels[i]->shown().plainText() + "\"");
    }
    return faults;
}
