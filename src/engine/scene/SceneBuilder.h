#pragma once

#include <memory>

#include "engine/scene/SceneFile.h"
#include "engine/scene/SceneView.h"
#include "engine/scene/Scenes.h"

namespace engine {

// Turns the elements of one file into objects. They join the world only when all of them are built.
class SceneBuilder {
public:
    SceneBuilder(const Scenes& scenes, SceneFile& file) : scenes_(scenes), file_(file) {}

    std::unique_ptr<Object> build(pugi::xml_node element, bool isInterface);
    void finish(Object& root);  // connects the links and fills the view of the root's component

    // Applies an element's attributes to its object; after a reload, only those that differ from before.
    void apply(pugi::xml_node element, Object& object, pugi::xml_node before = {});

private:
    struct Target {
        Component* component;
        const ComponentTypes::Type* type;
    };
    bool isInstance(pugi::xml_node element) const;
    const ComponentTypes::Type* mainType(pugi::xml_node element) const;
    Target mainOf(Object& object) const;

    std::unique_ptr<Object> start(pugi::xml_node element, bool isInterface);
    bool isListEntry(pugi::xml_node element) const;
    void fillLists(pugi::xml_node element, Object& object);
    void remember(pugi::xml_node element, Object& object);
    void setPlain(pugi::xml_node element, const pugi::xml_attribute& attribute, Object& object);
    void setDotted(pugi::xml_node element, const pugi::xml_attribute& attribute, Object& object);
    void setField(pugi::xml_node element, Target target, std::string_view field, std::string_view text);
    Target further(pugi::xml_node element, std::string_view name, Object& object);

    const Scenes& scenes_;
    SceneFile& file_;
    SceneIds ids_;
    SceneLinks links_;
};

}  // namespace engine
