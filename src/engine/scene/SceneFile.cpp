#include "engine/scene/SceneFile.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <vector>

#include "engine/scene/Scenes.h"

namespace engine {
namespace {

std::vector<int> placeOf(pugi::xml_node element) {
    std::vector<int> place;
    for (; element.parent(); element = element.parent())
        place.push_back(int(std::distance(element.parent().begin(), pugi::xml_node_iterator(element))));
    return place;
}

pugi::xml_node elementAt(pugi::xml_node node, const std::vector<int>& place) {
    for (auto index = place.rbegin(); index != place.rend() && node; ++index) {
        const auto children = node.children();
        node = *index < std::distance(children.begin(), children.end()) ? *std::next(children.begin(), *index)
                                                                        : pugi::xml_node();
    }
    return node;
}

}  // namespace

void SceneFile::read() {
    time_ = std::filesystem::last_write_time(path_);
    std::ostringstream content;
    content << std::ifstream(path_).rdbuf();
    std::string text = content.str();
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_string(text.c_str());
    if (!result) throw SceneError(lineOf(text, result.offset) + result.description());
    text_ = std::move(text);
    before_ = std::move(document_);
    document_ = std::move(document);
}

pugi::xml_node SceneFile::root() {
    if (!document_.document_element()) read();
    return document_.document_element();
}

std::string SceneFile::lineOf(std::string_view text, std::ptrdiff_t offset) const {
    const auto end = text.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ptrdiff_t(text.size()));
    return path_.string() + ":" + std::to_string(1 + std::count(text.begin(), end, '\n')) + ": ";
}

void SceneFile::fail(pugi::xml_node element, const std::string& what) const {
    throw SceneError(lineOf(text_, element.offset_debug()) + "<" + element.name() + "> " + what);
}

const Blueprint& SceneFile::blueprint(pugi::xml_node element) {
    Blueprint*& known = byElement_[element.internal_object()];
    if (!known) known = &blueprints_.emplace_back(Blueprint{this, element, {}});
    return *known;
}

bool SceneFile::reloadIfChanged() {
    if (!document_.document_element() || std::filesystem::last_write_time(path_) == time_) return false;
    std::vector<std::vector<int>> places;
    for (const Blueprint& blueprint : blueprints_) places.push_back(placeOf(blueprint.element));
    read();
    byElement_.clear();
    for (std::size_t i = 0; i < places.size(); ++i) {
        blueprints_[i].element = elementAt(document_, places[i]);
        blueprints_[i].before = elementAt(before_, places[i]);
        byElement_[blueprints_[i].element.internal_object()] = &blueprints_[i];
    }
    return true;
}

}  // namespace engine
