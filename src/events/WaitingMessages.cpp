#include "events/WaitingMessages.h"

#include <set>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/Retelling.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Services.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"

namespace Quorvane::KVT {

static std::set<std::string> givenNames(const Company& company) {
    std::set<std::string> names{company.name};
    for (const auto& member : company.staff) names.insert(member->name);
    for (const auto& game : company.gameLog) names.insert(game->title);
    if (company.currentGame) names.insert(company.currentGame->title);
    for (const auto& engine : company.engines) names.insert(engine->name);
    for (const auto& platform : company.licencedPlatforms)
        if (platform->isCustom) names.insert(platform->name);
    return names;
}

void retellWaitingMessages(const Company& company, const Common::LocaData& before,
                           const engine::Locale& numbers) {
    std::set<std::shared_ptr<Notification>> pages;
    for (const auto& messages :
         {company.notifications, company.activeNotifications, engine::service<IPanels>().messagesAtSide()})
        for (const auto& message : messages)
            for (auto page = message; page; page = page->multiPageNext) pages.insert(page);
    if (pages.empty()) return;
    const Retelling retell(before, numbers, givenNames(company));
    for (const auto& page : pages) {
        page->header = retell(page->header);
        page->text = retell(page->text);
        for (std::string& text : page->buttonText) text = retell(text);
        for (std::string& text : page->options) text = retell(text);
        page->isRTL = Common::AbstractTextLocalizer::IsRightToLeft;
    }
}

}  // namespace Quorvane::KVT
