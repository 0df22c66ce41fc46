#include "engine/services/Assets.h"

#include "engine/services/Files.h"

namespace engine {
namespace {

using Path = std::filesystem::path;

// An installed program has all its files in one folder. One that runs where it was built reads the sources.
std::vector<Path> defaultFolders() {
    const Path installed = std::filesystem::read_symlink("/proc/self/exe").parent_path() / INSTALLED_ASSETS;
    if (std::filesystem::is_directory(installed / "scenes")) return {installed};
    return {WRITTEN_ASSETS, GENERATED_ASSETS};
}

}  // namespace

Assets::Assets() : Assets(defaultFolders()) {}

std::optional<Path> Assets::find(std::string_view key) const {
    for (const Path& folder : folders_) {
        if (!std::filesystem::is_directory((folder / key).parent_path()))
            continue;  // spares thousands of tries
        for (const char* extension : {"", ".png", ".svg", ".json", ".txt", ".xml", ".ogg", ".wav"}) {
            const Path file = (folder / key) += extension;
            if (std::filesystem::is_regular_file(file)) return file;
        }
    }
    return std::nullopt;
}

std::optional<std::string> Assets::text(std::string_view key) const {
    const std::optional<Path> file = find(key);
    return file ? readText(*file) : std::nullopt;
}

}  // namespace engine
