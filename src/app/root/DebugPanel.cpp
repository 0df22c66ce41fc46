#include "app/root/DebugPanel.h"

#include <array>
#include <string>

#include "app/GameController.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/RandomTools.h"
#include "common/panels/AbstractUIPanel.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "engine/services/Locale.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Audience.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::AddIfNotContains;
using Common::RandomTools::GetRandomElement;

namespace {

std::vector<std::shared_ptr<EngineType>> testEngines() {
    std::vector<std::shared_ptr<EngineType>> engines;
    for (int n = 12; n >= 0; --n) {
        auto engine = std::make_shared<EngineType>();
        engine->name = "Euphoria " + engine::Locale().grouped(0.6 + 0.2 * n, 1);
        engines.push_back(std::move(engine));
    }
    return engines;
}

}  // namespace

void GameController::DebugInitializeCompany() {
    auto& research = engine::service<Research>();
    auto& platforms = engine::service<Platforms>();
    Company& company = *gameManager_->company;
    company.cash = 500'000;
    for (const char* id : {"1", "2"}) company.staff.push_back(company.CreateInitialCharacter(id));
    constexpr std::array names{"Ada Tester", "Ben Tester", "Cleo Tester"};
    for (std::size_t i = 0; i < names.size(); ++i) company.staff[i]->name = names[i];

    company.researchCompleted.insert(company.researchCompleted.end(), {research.simpleSounds, research.mono});
    company.currentLevel = 2;
    for (const auto& platform : platforms.earlyPlatforms) {
        platform->published = {1, 1, 1};
        AddIfNotContains(company.availablePlatforms, platform);
    }
    company.topics = engine::service<General>().getTopicOrder(company);
    company.topics.resize(std::min<std::size_t>(4, company.topics.size()));
    for (const auto& item :
         {research.MediumSizeGames, research.LargeSizeGames, research.AAA, research.MultiGenre,
          research.MultiPlatform, research.MMO, research.TargetAudience})
        AddIfNotContains(company.researchCompleted, item);
    company.engines = testEngines();
}

Common::AbstractUIPanel* DebugPanel::Panel() const { return object().get<Common::AbstractUIPanel>(); }

std::shared_ptr<Company> DebugPanel::CreateDebugCompany() {
    const auto company = std::make_shared<Company>("debug_company");
    company->uid = GameManager::getGUID();
    company->seedRandom(1);
    company->currentWeek = 1;
    company->cash = 10'000'000;
    company->researchPoints = 1000;
    gameManager_->company = company;
    gameController_->DebugInitializeCompany();
    for (const TutorialMessage& message : tutorial_->m.getAll())
        company->tutorialMessagesShown.push_back(message.id);
    return company;
}

std::shared_ptr<Character> DebugPanel::DebugCreateCharacter(Company& company, std::string_view debugId) {
    return company.CreateInitialCharacter(debugId);
}

void DebugPanel::DebugCreateGameLibrary(Company& company, int count) {
    for (int debugId = 0; debugId < count; ++debugId)
        company.gameLog.push_back(DebugCreateTestGame(company, debugId));
}

std::shared_ptr<Game> DebugPanel::DebugCreateTestGame(Company& company, int debugId) {
    const auto game = std::make_shared<Game>(*gameManager_->company);
    game->id = "Game #" + std::to_string(debugId);
    game->score = debugId % 12;
    game->reviews.assign(5, {"", debugId % 12, ""});
    game->releaseWeek = debugId;
    game->targetAudience = GetRandomElement(Audience::all);
    game->platforms = {GetRandomElement(company.availablePlatforms)};
    game->reviewMessageDisplayed = true;
    game->topic = GetRandomElement(company.topics);
    game->genre = GetRandomElement(genre_->getAll());
    game->gameSize = GameSize::medium;
    for (int stage = 0; stage < 3; ++stage)
        AddStageMissionsToFeatureLog(game->featureLog, missions_->GetStageMissions(stage));
    game->technologyPoints = 12;
    game->designPoints = 5;
    game->flags.devTime = 10'000;
    for (const auto& member : company.staff)
        game->flags.staffContribution[member->id] = game->flags.devTime * 1000;
    return game;
}

void DebugPanel::AddStageMissionsToFeatureLog(FeatureLog& featureLog,
                                              const std::vector<std::shared_ptr<StageMission>>& missions) {
    for (const auto& mission : missions) {
        auto item = std::make_shared<ResearchItem>();
        item->type = "focus";
        item->id = mission->id;
        item->missionType = "mission";
        featureLog.push_back(std::move(item));
    }
}

}  // namespace Quorvane::KVT
