#pragma once

#include <atomic>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/services/Assets.h"

namespace engine {

// All pictures of the game by key. "images/icons/icon_cash" and "./images/icons/icon_cash.png" are the same
// one.
class Pictures {
public:
    // The table data/ui.json tells the borders and margins of pictures that stretch, and which ones point
    // aside. Unless isDrawn, prepare() decodes nothing.
    explicit Pictures(Assets assets = Assets(), bool isDrawn = true);
    ~Pictures();

    const Picture* find(std::string_view key);  // none: there is no such picture
    // A key without a picture is reported together with the asker's name, and shows as a pink box.
    const Picture& get(std::string_view key, std::string_view asker);
    const Picture& cell(const Picture& sheet, const SheetCell& cell);
    const Picture& gray(const Picture& picture);  // the same without its colours

    // Decodes pictures on other threads, for this many pixels per unit. The flag tells when all are
    // ready; pictures drawn before that are decoded on the spot. A sheet brings the cells made so far.
    using Done = std::shared_ptr<const std::atomic<bool>>;
    Done prepare(std::vector<const Picture*> pictures, float pixelsPerUnit);
    // Call after each drawn frame: frees the backgrounds of screens that are no longer shown, and what was
    // drawn or decoded for a window of another size.
    void dropUnused(const Renderer& renderer);

private:
    class Workers;

    PictureFile locate(const std::string& key) const;
    void readTable(const std::string& json);

    const Assets assets_;
    const bool isDrawn_;
    std::map<std::string, PictureFile, std::less<>> table_;  // without paths
    std::map<std::string, std::unique_ptr<Picture>, std::less<>> pictures_, missing_;
    std::map<std::pair<const Picture*, SheetCell>, std::unique_ptr<Picture>> cells_;
    std::unique_ptr<Workers> workers_;  // destroyed first: the threads use the pictures
};

}  // namespace engine
