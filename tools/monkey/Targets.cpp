#include "Targets.h"

#include <algorithm>
#include <optional>

#include "app/helpers/KVTExtensions.h"
#include "common/panels/AbstractUIPanel.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "ui/screens/main/messages/WidgetSideNotification.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/layout/RaycastCutter.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"
#include "ui/toolkit/selection/SelectionItem.h"

namespace monkey {
namespace {

using engine::Object;
using engine::Vec2;

bool takesTouches(const Object& object) {
    return object.get<engine::ClickHandler>() || object.get<engine::DragHandler>();
}

const Object* touchedAt(Vec2 place) {
    const Object* hit = engine::interface().hitAt(place);
    while (hit && !takesTouches(*hit)) hit = hit->parent();
    return hit;
}

std::optional<Vec2> reachablePlace(const Object& object) {
    if (!object.rect() || !takesTouches(object)) return {};
    const engine::Rect box = object.rect()->box(),
                       screen{0, 0, engine::interface().screen.size.x, engine::interface().screen.size.y};
    for (const Vec2 share : {Vec2{0, 0}, Vec2{-0.35f, 0.35f}, Vec2{0.35f, -0.35f}}) {
        const Vec2 place = object.toWorld(box.center() + box.size() * share);
        if (screen.contains(place) && touchedAt(place) == &object) return place;
    }
    return {};
}

Target::Kind kindOf(const Object& object) {
    using namespace Quorvane::KVT;
    using Kind = Target::Kind;
    if (object.get<RaycastCutter>()) return Kind::Office;
    if (object.get<engine::TextField>()) return Kind::TextField;
    if (object.findInParents<WidgetButtonClose>()) return Kind::Close;
    if (object.findInParents<WidgetPanelHeader>()) return Kind::Back;
    if (object.findInParents<SelectionItem>()) return Kind::ListEntry;
    if (object.findInParents<ButtonMainCommand>()) return Kind::Command;
    if (object.findInParents<WidgetSideNotification>()) return Kind::SideMessage;
    if (object.findInParents<WidgetSaveSlot>()) return Kind::SaveSlot;
    return Kind::Other;
}

std::string captionOf(const Object& object) {
    for (const engine::Label* label : object.all<engine::Label>())
        if (label->isActiveAndEnabled() && !label->text.empty()) return label->text;
    return {};
}

void collect(Object& object, std::string_view panel, std::string path, Targets& targets) {
    if (object.get<Quorvane::Common::AbstractUIPanel>()) {
        panel = object.name;
        path = "/";
    } else {
        path += object.name + '/';
    }
    if (const auto place = reachablePlace(object))
        targets.push_back({object, *place, kindOf(object), std::string(panel), path, captionOf(object)});
    for (const auto& child : object.children())
        if (child->isActive()) collect(*child, panel, path, targets);
}

// An empty panel or id, or no kind, fits any.
struct Taste {
    std::string_view panel, id;
    std::optional<Target::Kind> kind;
    Appeal appeal;

    bool fits(const Target& target) const {
        return (panel.empty() || panel == target.panel) && (id.empty() || target.isNamed(id)) &&
               (!kind || kind == target.kind);
    }
};

// The first line that fits counts. The patient player never loads, fires, or gives up a game or a company.
constexpr Taste tastes[] = {
    {"PanelMainMenu", "buttonContinue", {}, {8, 50}},
    {"PanelMainMenu", "buttonSave", {}, {4, 0}},
    {"PanelMainMenu", "buttonLoad", {}, {6, 0}},
    {"PanelMainMenu", "", Target::Kind::Back, {4, 5}},
    {"PanelMainMenu", "", Target::Kind::Close, {2, 5}},
    {"PanelMainMenu", "", {}, {0.4, 0}},
    {"PanelSaveGamesView", "", Target::Kind::Close, {1, 5}},
    {"PanelSaveGamesView", "", Target::Kind::Back, {1, 5}},
    {"PanelSaveGamesView", "", {}, {1, 0}},
    {"PanelFireEmployee", "buttonYes", {}, {1, 0}},
    {"PanelDevelopNewGame", "", Target::Kind::Close, {0.3, 0.05}},
    {"PanelDevelopNewGame", "", Target::Kind::Back, {0.5, 0.3}},
    {"PanelDevelopNewGame", "", Target::Kind::ListEntry, {1.5, 4}},
    {"PanelNotifications", "", {}, {3, 3}},
    {"PanelPromptYesNo", "", {}, {3, 3}},
    {"PanelGameStats", "", {}, {0.1, 0}},
    {"PanelStats", "", {}, {0.1, 0}},
    {"", "buttonMenu", {}, {0.5, 0}},
    {"", "buttonTrash", {}, {1, 0}},
    {"", "buttonFinishGame", {}, {8, 50}},
    {"", "buttonConfirm", {}, {8, 8}},
    {"", "buttonContinue", {}, {8, 8}},
    {"", "buttonAccept", {}, {4, 1}},
    {"", "buttonHire", {}, {5, 2}},
    {"", "buttonNext", {}, {4, 3}},
    {"", "", Target::Kind::Close, {0.7, 2}},
    {"", "", Target::Kind::ListEntry, {1.5, 0.7}},
    {"", "", {}, {1, 0.15}},
};

}  // namespace

bool Target::isNamed(std::string_view id) const {
    return path.find('/' + std::string(id) + '/') != std::string::npos;
}

bool Target::says(std::string_view english, std::string_view comment) const {
    return caption == Quorvane::KVT::KVTExtensions::localize(english, comment);
}

std::string Target::describe() const {
    constexpr std::size_t longestPath = 60, longestCaption = 30;
    const std::string tail = path.size() > longestPath ? ".." + path.substr(path.size() - longestPath) : path;
    return panel + tail + " \"" + caption.substr(0, std::min(longestCaption, caption.find('\n'))) + '"';
}

Targets findTargets() {
    Targets targets;
    collect(engine::sceneRoot(), {}, {}, targets);
    return targets;
}

bool isOfficeAt(Vec2 place) {
    const Object* touched = touchedAt(place);
    return touched && kindOf(*touched) == Target::Kind::Office;
}

Appeal appealOf(const Target& target) {
    return std::ranges::find_if(tastes, [&](const Taste& taste) { return taste.fits(target); })->appeal;
}

}  // namespace monkey
