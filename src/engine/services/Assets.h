#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The files that come with the game: those written by hand in assets/, and the pictures and sounds that the
// build generates. A key may leave out the extension: "images/levels/level1" also finds
// images/levels/level1.png.
class Assets {
public:
    using Path = std::filesystem::path;

    Assets();
    explicit Assets(std::vector<Path> folders) : folders_(std::move(folders)) {}  // earlier ones win

    const std::vector<Path>& folders() const { return folders_; }
    std::optional<Path> find(std::string_view key) const;
    std::optional<std::string> text(
        std::string_view key) const;  // none: no such resource; it may also be empty

private:
    std::vector<Path> folders_;
};

}  // namespace engine
