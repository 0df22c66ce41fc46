#include "common/panels/DeveloperGui.h"

#include <utility>

#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/TextField.h"

namespace Quorvane::Common {

void DeveloperButton::awake() { object().get<engine::Button>()->clicked.add<&DeveloperButton::tap>(this); }
void DeveloperButton::tap() { tapped = text->text; }

void DeveloperGui::update() { removeFrom(object(), std::exchange(areaCount_, 0)); }

void DeveloperGui::removeFrom(engine::Object& group, std::size_t index) {
    for (; index < group.children().size(); ++index) group.children()[index]->destroy();
}

engine::Object& DeveloperGui::next(std::string_view kind) {
    engine::Object& parent = *place_.parent;
    const std::size_t index = place_.next++;
    if (index < parent.children().size() && parent.children()[index]->name == kind)
        return *parent.children()[index];
    engine::Object& made = engine::scenes().make(kind, parent);
    made.name = kind;
    made.setSiblingIndex(int(index));
    return made;
}

void DeveloperGui::fill(engine::Object& group, const Content& content) {
    const Place outer = std::exchange(place_, {&group, 0});
    struct Return {
        DeveloperGui& gui;
        const Place& outer;
        ~Return() { gui.place_ = outer; }
    } const back{*this, outer};
    content();
    removeFrom(group, place_.next);
}

void DeveloperGui::area(engine::Vec2 corner, float width, const Content& content) {
    place_ = {&object(), areaCount_++};
    engine::Object& area = next("DeveloperArea");
    engine::RectTransform& rect = *area.rect();
    const float side = corner.x < 0 ? 1 : 0;
    rect.anchorMin = rect.anchorMax = {side, 1};
    rect.pivot = {0, 1};
    rect.anchoredPosition = {corner.x, -corner.y};
    rect.sizeDelta = {width, 0};
    fill(area, content);
}

void DeveloperGui::banner(std::string_view text, float height, engine::Color color) {
    place_ = {&object(), areaCount_++};
    auto& line = *next("DeveloperLabel").get<engine::Label>();
    engine::RectTransform& rect = *line.object().rect();
    rect.anchorMin = rect.pivot = {0, 1};
    rect.anchorMax = {1, 1};
    rect.sizeDelta = {0, 0};
    line.text = text;
    line.fontSize = height;
    line.color = color;
}

void DeveloperGui::row(const Content& content) { fill(next("DeveloperRow"), content); }

void DeveloperGui::scroll(float height, bool toEnd, const Content& content) {
    auto& view = *next("DeveloperScroll").get<engine::ScrollView>();
    view.object().rect()->sizeDelta.y = height;
    fill(*view.content, content);
    if (!toEnd) return;
    engine::interface().layOut();
    view.setNormalizedPosition({0, 0});
}

void DeveloperGui::enabledIf(bool isEnabled, const Content& content) {
    const bool wasEnabled = std::exchange(isEnabled_, isEnabled_ && isEnabled);
    content();
    isEnabled_ = wasEnabled;
}

void DeveloperGui::label(std::string_view text) { next("DeveloperLabel").get<engine::Label>()->text = text; }

bool DeveloperGui::button(std::string_view text, float height) {
    auto& button = *next("DeveloperButton").get<DeveloperButton>();
    button.object().rect()->sizeDelta.y = height;
    button.object().get<engine::Button>()->interactable = isEnabled_;
    button.text->text = text;
    return std::exchange(button.tapped, {}) == text;
}

void DeveloperGui::field(std::string& text, float height, float width) {
    auto& field = *next("DeveloperField").get<engine::TextField>();
    field.object().rect()->sizeDelta = {width, height};
    field.object().get<engine::LayoutElement>()->flex = width > 0 ? 0 : 1;
    field.interactable = isEnabled_;
    if (field.isFocused())
        text = field.text();
    else if (field.text() != text)
        field.setText(text);
}

void DeveloperGui::space(float points) {
    engine::Object& gap = next("DeveloperSpace");
    gap.rect()->sizeDelta = {points, points};
}
void DeveloperGui::flexibleSpace() { next("DeveloperFlexibleSpace"); }

}  // namespace Quorvane::Common
