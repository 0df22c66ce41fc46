/*
 * Draws a game's box from its genre, topic, title and platforms. ShowPlatforms is static, so other
 * labels can use the same platform text without a box.
 */
#include "ui/screens/development/concept/GameBox.h"

#include <string>
#include <vector>

#include "app/GameConfig.h"
#include "common/localisation/Loca.h"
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
    ShowPlatforms(*textPlatform, game);
}

void GameBox::ShowPlatforms(engine::Label& label, const Game& game) {
    std::vector<std::string> platforms;
    for (const auto& slot : game.platforms)
        if (slot) platforms.push_back(slot->name);
    Common::SetTranslatedText(label, Common::Loca::ListOf(platforms));
    // The first name and the number of the others: platforms A, B and C give "A + 2". With one
    // platform or none there is nothing to shorten, so it stays empty.
    label.shorterText =
        platforms.size() > 1 ? platforms[0] + " + " + std::to_string(platforms.size() - 1) : "";
}

}  // namespace Quorvane::KVT
