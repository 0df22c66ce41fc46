#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/Logger.h"

namespace Quorvane::KVT {

// The pictures that are only held while an office or a screen needs them, by keys such as
// "./images/levels/level2a.png".
class ResourceKeys {
public:
    using Keys = std::vector<std::string>;

    static std::string LevelKey(std::string_view file);    // an office's large pictures
    static std::string SuperbKey(std::string_view file);   // its computers
    static std::string PreviewKey(std::string_view part);  // of the founder: "head3", "desk"

    // All pictures of these offices, 1 to 4; always in the order of the offices.
    Keys getLevelResources(const std::vector<int>& levels) const;

private:
    Common::Logger log_{"Quorvane.KVT.ResourceKeys"};
};

}  // namespace Quorvane::KVT
