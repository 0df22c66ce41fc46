#include "engine/services/Assets.h"

#include "engine/services/Files.h"

namespace engine {
namespace {

using Path = std::filesystem::path;

// The program runs from a folder of the project or stands beside its assets.
Path gameFolder() {
    const Path program = std::filesystem::read_symlink("/proc/self/exe");
    for (Path folder = program.parent_path(); folder != folder.root_path(); folder = folder.parent_path())
        if (std::filesystem::is_directory(folder / "assets")) return folder;
    return std::filesystem::current_path();
}

}  // namespace

Assets::Assets() : Assets({gameFolder() / "assets", gameFolder() / "build/made"}) {}

std::optional<Path> Assets::find(std::string_view key) const {
    for (const Path& folder : folders_)
        for (const char* extension : {"", ".png", ".svg", ".json", ".txt", ".xml", ".ogg", ".wav"}) {
            const Path file = (folder / key) += extension;
            if (std::filesystem::is_regular_file(file)) return file;
        }
    return std::nullopt;
}

std::optional<std::string> Assets::text(std::string_view key) const {
    const std::optional<Path> file = find(key);
    return file ? readText(*file) : std::nullopt;
}

}  // namespace engine
