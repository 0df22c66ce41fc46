#include "ui/screens/development/concept/SubPanelGamePlatform.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "engine/ui/Controls.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

SubPanelGamePlatform::Platform SubPanelGamePlatform::PlatformOfSlot() const {
    const auto& platforms = gameManager_->company->currentGame->platforms;
    const auto slot = std::size_t(EntryId());
    return slot < platforms.size() ? platforms[slot] : nullptr;
}

std::vector<SubPanelGamePlatform::Platform> SubPanelGamePlatform::PlatformsToPick() const {
    const Company& company = *gameManager_->company;
    auto platforms =
        KVTExtensions::except(platforms_->getPlatformsOnMarket(company), company.currentGame->platforms);
    if (const Platform current = PlatformOfSlot()) platforms.push_back(current);
    std::ranges::stable_sort(platforms, std::ranges::greater(), [&](const Platform& platform) {
        return platforms_->getTotalMarketSizePercent(*platform, company);
    });
    return platforms;
}

void SubPanelGamePlatform::OnEnter() {
    SelectionListParams options;
    options.setContentParams = PlatformOfSlot();
    options.autoScrollToItem = PlatformOfSlot();
    options.scrollRect = scrollView;
    widgetSelectionList_.Populate(
        *itemTemplate, *scrollView->content, PlatformsToPick(), itemFadeDelay,
        [this](SelectionItemPlatform& item) {
            pickPlatform(*gameManager_->company->currentGame, EntryId(), item.Content());
            ChangeToStart();
        },
        std::move(options));
}

}  // namespace Quorvane::KVT
