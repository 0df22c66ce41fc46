#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "model/games/TopicType.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

const engine::Picture* UI::GetOptionalNotificationImage(std::string_view imageName) {
    const GameConfig& config = engine::service<GameConfig>();
    if (imageName.empty()) return nullptr;
    if (const auto topic = KVTExtensions::findById(engine::service<Topics>().topics, imageName))
        return config.GetTopicIconSprite(topic.get());
    if (imageName.ends_with("cake.png")) return config.spriteCake();
    if (imageName.ends_with("corvalen.png")) return config.spriteCorvalen();
    const engine::Picture* icon = config.GetPlatformIcon(imageName);
    if (!icon)
        log_.Error("platformIcon == null. Couldn't find icon for imageName: " + std::string(imageName));
    return icon;
}

}  // namespace Quorvane::KVT
