/*
 * Fills one platform slot: platform and week together select an image, from which the game
 * configuration gets the icon shown with the name.
 */
#include "ui/screens/development/concept/ButtonSelectPlatform.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "model/games/PlatformType.h"

namespace Quorvane::KVT {

void ButtonSelectPlatform::SetPlatform(const PlatformType* platform, double week) {
    if (!platform) return ShowEmpty(KVTExtensions::localize("Pick Platform"));
    ShowPicked(platform->name, gameConfig->GetPlatformIcon(platforms_->getPlatformImage(platform, week)));
}

}  // namespace Quorvane::KVT
