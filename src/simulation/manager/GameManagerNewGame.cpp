#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/Tween.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/ResourceManager.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "engine/core/Random.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/persistence/SaveOrigin.h"
#include "model/ports/IOffice.h"
#include "model/ports/IPanels.h"
#include "model/ports/IScreens.h"
#include "model/staff/Character.h"
#include "simulation/CompanyFounding.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// The first day of a company, and the looks of its people.
namespace Quorvane::KVT {

void GameManager::startNewGame() {
    gameController_->IsBankrupt = false;
    resourceManager_->removeResources(resourceKeys_->getLevelResources({2, 3, 4}));
    screens_->fadeInTransitionOverlay({});
    resourceManager_->ensureResources(resourceKeys_->getLevelResources({1}), [this] {
        sound_->playBackgroundMusic();
        _startNewGame();
        screens_->fadeOutTransitionOverlay({});
    });
}

void GameManager::_startNewGame() {
    panels_->clearMessages();
    _setupNewGame();
    media_->createWelcomeNotifications();
}

void GameManager::_setupNewGame() {
    makeCompany();
    clearWork();
    gameTime = 0;
    bout_ = newBout();
    playerPause_ = systemPause_ = loadInProgress_ = false;
    _timeModifier = oldTimeModifier_ = 1;
    uiSettings = screens_->createDefaultUISettings();
    flags = {};  // an imported game may forbid achievements, which is not the new company's business
    flags.gameLengthModifier = gameConfig_->defaultGameLengthModifier;
    forgetExperience();
    general_->proceedOneWeek(*company);
    gameId = company->getRandom();
    office_->reset();
    state = GameManagerState::GameStarting;
    kvt_->fire(*this, KVT::eventKeys::saves::newGame);
}

void GameManager::makeCompany() {
    company = std::make_shared<Company>();
    company->uid = getGUID();
    company->seedRandom(int(std::floor(double(engine::randomValue()) * 65535)));
    company->cash = 70000;
    company->topics = general_->getTopicOrder(*company);
    company->topics.resize(std::min<std::size_t>(4, company->topics.size()));
    company->features = KVTExtensions::filter(research_->getAllItems(),
                                              [](const Item& item) { return !item->duration.has_value(); });
}

void GameManager::foundCompany(const CompanyFounding& founding) {
    state = GameManagerState::Idle;
    company->name = founding.companyName;
    company->flags.hasCustomName = founding.hasCustomName;
    Character& player = *company->PlayerCharacter();
    player.name = founding.playerName;
    player.sex = founding.sex;
    player.flags.body = founding.body;
    player.flags.head = founding.head;
    flags.gameLengthModifier = founding.gameLengthModifier;
}

void GameManager::clearWork() {
    currentFeature = currentHwProject = currentRnDProject = nullptr;
    currentEngineDev = nullptr;
    currentContract = nullptr;
    plannedFeatures.clear();
    currentResearches.clear();
    spawnedPoints = 0;
    Tween::Clear();  // the points on their way
}

// Experience is kept on the catalogue records, which all companies share.
void GameManager::forgetExperience() {
    for (const auto& mission : missions_->getAllMissions()) mission->experience = 0;
    for (const Item& item : research_->getAllItems()) item->experience = 0;
}

// Two members who face the same way never share a body or a head, as long as there are enough of them.
int GameManager::pickLooks(Sex sex, CharacterOrientation orientation, int CharacterFlagsType::*part,
                           MersenneTwister* generator) {
    static const std::vector<int> male{1, 2, 3, 4, 5, 6, 7, 8}, female{9, 10, 11, 12};
    const auto isTaken = [&](int number) {
        return std::ranges::any_of(company->staff, [&](const auto& member) {
            return member->flags.*part == number && member->getOrientation() == orientation;
        });
    };
    constexpr int tries = 1000;
    int number = 0;
    for (int i = 0; i < tries && (number == 0 || isTaken(number)); ++i) {
        number = KVTExtensions::pickRandom(male, generator);
        if (sex == Sex::female) number = KVTExtensions::pickRandom(female, generator);
    }
    return number;
}

int GameManager::getNewBody(Sex sex, CharacterOrientation orientation, MersenneTwister* generator) {
    return pickLooks(sex, orientation, &CharacterFlagsType::body, generator);
}

int GameManager::getNewHead(Sex sex, CharacterOrientation orientation, MersenneTwister* generator) {
    return pickLooks(sex, orientation, &CharacterFlagsType::head, generator);
}

void GameManager::setBodyAndHead(Character& character) {
    character.flags.body = getNewBody(character.sex, character.getOrientation());
    character.flags.head = getNewHead(character.sex, character.getOrientation());
}

}  // namespace Quorvane::KVT
