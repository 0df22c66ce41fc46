#include "ui/screens/development/concept/GameBox.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"

namespace Quorvane::KVT {

void GameBox::Show(const Game& game) {
    front->picture = gameConfig_->GetGameBox(game.genre.get());
    emblem->picture = gameConfig_->GetTopicEmblem(game.topic.get());
    Common::SetTranslatedText(*textTitle, game.title);
    const auto platform =
        std::ranges::find_if(game.platforms, [](const auto& slot) { return slot != nullptr; });
    Common::SetTranslatedText(*textPlatform, platform == game.platforms.end() ? "" : (*platform)->name);
}

}  // namespace Quorvane::KVT
