#include "engine/scene/Scenes.h"

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/SceneBuilder.h"
#include "engine/scene/SceneFile.h"

namespace engine {
namespace {

template <class Call>
void forEachBuilt(Object& object, Call call) {
    if (object.blueprint) call(object);
    for (const auto& child : object.children()) forEachBuilt(*child, call);
}

}  // namespace

Scenes& scenes() { return service<Scenes>(); }

bool ComponentTypes::read(std::string_view key, const Picture*& member, SceneLinks&) {
    member = service<Pictures>().find(key);
    return member != nullptr;
}

Scenes::Scenes(const std::filesystem::path& folder) { addFolder(folder); }
Scenes::~Scenes() = default;

void Scenes::addFolder(const std::filesystem::path& folder) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".xml") continue;
        auto& known = files_[entry.path().stem()];
        if (known) throw SceneError(entry.path().string() + ": another scene file has the same name");
        known = std::make_unique<SceneFile>(entry.path());
    }
}

bool Scenes::has(std::string_view name) const { return files_.contains(name); }

std::vector<std::string> Scenes::names() const {
    std::vector<std::string> names;
    for (const auto& [name, file] : files_) names.push_back(name);
    return names;
}

SceneFile& Scenes::file(std::string_view name) const {
    const auto found = files_.find(name);
    if (found == files_.end()) throw SceneError("there is no scene file \"" + std::string(name) + "\"");
    return *found->second;
}

Object& Scenes::make(std::string_view name, Object& parent) {
    SceneFile& source = file(name);
    SceneBuilder builder(*this, source);
    auto root = builder.build(source.root(), parent.rect() != nullptr);
    builder.finish(*root);
    return parent.addChild(std::move(root));
}

Object& Scenes::makeLike(const Object& original, Object& parent) {
    if (!original.blueprint) throw SceneError(original.name + " does not come from a scene file");
    SceneBuilder builder(*this, *original.blueprint->file);
    auto root = builder.build(original.blueprint->element, parent.rect() != nullptr);
    builder.finish(*root);
    return parent.addChild(std::move(root));
}

void Scenes::applyChanges() {
    for (const auto& [name, file] : files_) {
        guarded(name, [&, source = file.get()] {
            if (!source->reloadIfChanged()) return;
            forEachBuilt(Engine::current().world.root(), [&](Object& object) {
                if (object.blueprint->file == source && object.blueprint->element)
                    SceneBuilder(*this, *source)
                        .apply(object.blueprint->element, object, object.blueprint->before);
            });
        });
    }
}

}  // namespace engine
