#include "engine/scene/SceneBuilder.h"

#include <algorithm>
#include <cctype>
#include <cstring>

#include "engine/scene/ObjectAttributes.h"

namespace engine {
namespace {

Object* findNamed(Object& object, std::string_view name) {
    if (object.name == name) return &object;
    for (const auto& child : object.children())
        if (Object* found = findNamed(*child, name)) return found;
    return nullptr;
}

Object& slotOf(Object& instance) {
    for (const auto& child : instance.children()) {
        if (child->blueprint && child->blueprint->element.attribute("slot").as_bool()) return *child;
        if (Object& found = slotOf(*child); &found != child.get()) return found;
    }
    return instance;
}

bool isPlacing(const char* attribute) {
    for (const char* name : {"anchor", "pivot", "size", "inset"})
        if (!std::strcmp(attribute, name)) return true;
    return false;
}

// Sizes and places build on the anchors, in whatever order they are written.
constexpr const char* placingOrder[] = {"anchor", "pivot", "size", "at", "inset"};

int rankOf(const char* attribute) {
    int rank = 0;
    for (const char* name : placingOrder) {
        if (!std::strcmp(attribute, name)) return rank;
        ++rank;
    }
    return rank;
}

bool isSame(pugi::xml_node element, pugi::xml_node before, const char* attribute) {
    return before && !std::strcmp(element.attribute(attribute).value(), before.attribute(attribute).value());
}

}  // namespace

// In its own file, a name means the component; elsewhere it means a copy of that file.
bool SceneBuilder::isInstance(pugi::xml_node element) const {
    const bool isOwnRoot = element == file_.root() && file_.name() == element.name();
    return !isOwnRoot && scenes_.has(element.name());
}

const ComponentTypes::Type* SceneBuilder::mainType(pugi::xml_node element) const {
    if (!isInstance(element)) return scenes_.types.find(element.name());
    SceneFile& other = scenes_.file(element.name());
    return SceneBuilder(scenes_, other).mainType(other.root());
}

SceneBuilder::Target SceneBuilder::mainOf(Object& object) const {
    if (!object.blueprint) return {};
    const Blueprint& own = *object.blueprint;
    const ComponentTypes::Type* type = SceneBuilder(scenes_, *own.file).mainType(own.element);
    return type ? Target{object.components().front().get(), type} : Target{};
}

std::unique_ptr<Object> SceneBuilder::start(pugi::xml_node element, bool isInterface) {
    if (isInstance(element)) {
        SceneFile& other = scenes_.file(element.name());
        SceneBuilder inner(scenes_, other);
        auto object = inner.build(other.root(), isInterface);
        inner.finish(*object);
        return object;
    }
    auto object = std::make_unique<Object>(element.name());
    if (std::strcmp(element.name(), "Object") == 0) return object;
    const ComponentTypes::Type* type = scenes_.types.find(element.name());
    if (!type) file_.fail(element, "is neither a component nor a scene file");
    type->add(*object);
    return object;
}

std::unique_ptr<Object> SceneBuilder::build(pugi::xml_node element, bool isInterface) {
    for (const auto& attribute : element.attributes()) isInterface |= isPlacing(attribute.name());
    isInterface |= !std::strcmp(element.name(), "Canvas");
    auto object = start(element, isInterface);
    object->blueprint = &file_.blueprint(element);
    if (isInterface) object->makeRect();
    if (const char* id = element.attribute("id").as_string(nullptr)) object->name = id;
    apply(element, *object);
    fillLists(element, *object);
    remember(element, *object);
    Object& slot = isInstance(element) ? slotOf(*object) : *object;
    for (const auto& child : element.children())
        if (child.type() == pugi::node_element && !isListEntry(child))
            slot.addChild(build(child, slot.rect() != nullptr));
    return object;
}

bool SceneBuilder::isListEntry(pugi::xml_node element) const {
    return std::islower(static_cast<unsigned char>(*element.name())) && !scenes_.has(element.name());
}

void SceneBuilder::fillLists(pugi::xml_node element, Object& object) {
    for (const auto& first : element.children()) {
        if (!isListEntry(first) || first.previous_sibling(first.name())) continue;
        std::vector<ComponentTypes::Entry> entries;
        for (const auto& entry : element.children(first.name())) {
            auto& fields = entries.emplace_back();
            for (const auto& field : entry.attributes()) fields.emplace_back(field.name(), field.value());
        }
        const Target owner = mainOf(object);
        const auto result = owner.component
                                ? owner.type->fill(*owner.component, first.name(), entries, links_)
                                : ComponentTypes::Field::Unknown;
        if (result == ComponentTypes::Field::Unknown)
            file_.fail(first, "is no list of its parent's component");
        if (result == ComponentTypes::Field::Unreadable)
            file_.fail(first, "has an unknown or unreadable field in an entry");
    }
}

void SceneBuilder::remember(pugi::xml_node element, Object& object) {
    const char* id = element.attribute("id").as_string(nullptr);
    if (id && !ids_.targets.emplace(id, SceneIds::Target{&object, mainOf(object).component}).second)
        file_.fail(element, std::string("has the id \"") + id + "\" again");
}

void SceneBuilder::apply(pugi::xml_node element, Object& object, pugi::xml_node before) {
    const bool moves =
        std::ranges::any_of(placingOrder, [&](auto name) { return !isSame(element, before, name); });
    constexpr int others = std::size(placingOrder);
    for (int rank = moves ? 0 : others; rank <= others; ++rank)
        for (const auto& attribute : element.attributes()) {
            if (rankOf(attribute.name()) != rank) continue;
            if (rank == others && isSame(element, before, attribute.name())) continue;
            if (std::strchr(attribute.name(), '.'))
                setDotted(element, attribute, object);
            else
                setPlain(element, attribute, object);
        }
}

void SceneBuilder::setPlain(pugi::xml_node element, const pugi::xml_attribute& attribute, Object& object) {
    const std::string_view name = attribute.name();
    if (name == "id" || name == "slot") return;
    if (name == "with") {
        std::string_view rest = attribute.value();
        while (!rest.empty()) {
            const std::string_view word = rest.substr(0, rest.find(' '));
            further(element, word, object);
            rest.remove_prefix(std::min(rest.size(), word.size() + 1));
        }
        return;
    }
    switch (applyObjectAttribute(object, name, attribute.value())) {
        case Applied::Yes:
            return;
        case Applied::Unreadable:
            file_.fail(element, "has an unreadable " + std::string(name));
        case Applied::No:
            setField(element, mainOf(object), name, attribute.value());
    }
}

void SceneBuilder::setDotted(pugi::xml_node element, const pugi::xml_attribute& attribute, Object& object) {
    const std::string_view whole = attribute.name(), owner = whole.substr(0, whole.find('.'));
    const std::string_view field = whole.substr(owner.size() + 1);
    if (std::isupper(static_cast<unsigned char>(owner.front())))
        return setField(element, further(element, owner, object), field, attribute.value());
    Object* inner = findNamed(object, owner);
    if (!inner) file_.fail(element, "has no element \"" + std::string(owner) + "\" inside");
    switch (applyObjectAttribute(*inner, field, attribute.value())) {
        case Applied::Yes:
            return;
        case Applied::Unreadable:
            file_.fail(element, "has an unreadable " + std::string(whole));
        case Applied::No:
            setField(element, mainOf(*inner), field, attribute.value());
    }
}

SceneBuilder::Target SceneBuilder::further(pugi::xml_node element, std::string_view name, Object& object) {
    const ComponentTypes::Type* type = scenes_.types.find(name);
    if (!type) file_.fail(element, "names an unknown component \"" + std::string(name) + "\"");
    for (const auto& component : object.components())
        if (type->isExactly(*component)) return {component.get(), type};
    return {&type->add(object), type};
}

void SceneBuilder::setField(pugi::xml_node element, Target target, std::string_view field,
                            std::string_view text) {
    if (!target.component)
        file_.fail(element, "is a plain object without a field \"" + std::string(field) + "\"");
    switch (target.type->set(*target.component, field, text, links_)) {
        case ComponentTypes::Field::Set:
            return;
        case ComponentTypes::Field::Unknown:
            file_.fail(element, "has no field \"" + std::string(field) + "\"");
        case ComponentTypes::Field::Unreadable:
            file_.fail(element, "cannot read " + std::string(field) + "=\"" + std::string(text) + "\"");
    }
}

void SceneBuilder::finish(Object& root) {
    for (const auto& [id, field, connect] : links_.links) {
        const auto target = ids_.targets.find(id);
        if (target == ids_.targets.end()) file_.fail(file_.root(), "refers to an unknown id \"" + id + "\"");
        if (!connect(field, *target->second.object))
            file_.fail(file_.root(), "expects another component at \"" + id + "\"");
    }
    links_.links.clear();
    if (isInstance(root.blueprint->element)) return;  // its own file has filled its view
    for (const auto& component : root.components())
        if (auto* view = dynamic_cast<SceneView*>(component.get())) return view->bind(ids_);
}

}  // namespace engine
