#include <boost/algorithm/string.hpp>

#include "app/GameConfig.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

const engine::Picture* UI::GetOptionalNotificationImage(std::string_view imageName) {
    const GameConfig& config = engine::services().get<GameConfig>();
    if (imageName.empty()) return nullptr;
    if (const auto* topic =
            config.GetIconByName("icon_topic_" + boost::to_lower_copy(std::string(imageName))))
        return topic;
    for (const std::string name : {"cake", "corvalen"})
        if (imageName.ends_with(name + ".png")) return config.GetIconByName(name);
    return config.GetPlatformIcon(imageName);
}

}  // namespace Quorvane::KVT
