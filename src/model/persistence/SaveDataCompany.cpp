#include "model/persistence/SaveDataCompany.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "engine/core/Random.h"
#include "model/persistence/SaveCopy.h"
#include "model/persistence/Serializers.h"
#include "model/ports/ICrewMember.h"
#include "model/ports/IPanels.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using namespace KVTExtensions;

static std::vector<std::string> idsOf(const Company::ResearchItems& items) {
    return map(items, [](const auto& item) { return item->id; });
}

static SaveDataCompany::Crew saveCrew(const std::optional<Company::Crew>& crew) {
    if (!crew) return {};
    return map(*crew, [](const auto& member) { return member->save(); });
}

static std::optional<Company::Crew> loadCrew(const SaveDataCompany::Crew& crew) {
    if (!crew) return {};
    return map(*crew, engine::service<ICrewMember::Factory>());
}

std::vector<IPanels::Message> IPanels::messagesAtSide() const {
    const SaveDataSideNotification side = saveSideNotifications();
    return concat(map(side.spawnedNotifications, &SaveDataSpawnedSideNotification::notification),
                  side.delayedNotifications);
}

template <class Owner, class Data, class Copy>
static void copyCompany(Owner& company, Data& data, Copy copy) {
    copy(company.cash, data.cash);
    copy(company.cashLog, data.cashLog);
    copy(company.name, data.name);
    copy(company.slot, data.slot);
    copy(company.uid, data.uid);
    copy(company.timePlayed, data.timePlayed);
    copy(company.conferenceStandFactor, data.conferenceStandFactor);
    copy(company.fans, data.fans);
    copy(company.fansChange, data.fansChange);
    copy(company.flags, data.flags);
    copy(company.currentWeek, data.currentWeek);
    copy(company.currentLevel, data.currentLevel);
    copy(company.maxStaff, data.maxStaff);
    copy(company.tutorialMessagesShown, data.tutorialMessagesShown);
    copy(company.scheduledStoriesShown, data.scheduledStoriesShown);
    copy(company.triggerNotificationsShown, data.triggerNotificationsShown);
    copy(company.researchPoints, data.researchPoints);
    copy(company.researchEnabled, data.researchEnabled);
    copy(company.trainingEnabled, data.trainingEnabled);
    copy(company.topScoreAchievements, data.topScoreAchievements);
    copy(company.lastTopScore, data.lastTopScore);
    copy(company.previousTopScore, data.previousTopScore);
    copy(company.lastTopScoreWeek, data.lastTopScoreWeek);
    copy(company.lastTopScoreGameSize, data.lastTopScoreGameSize);
    copy(company.lastTopScoreIncrease, data.lastTopScoreIncrease);
    copy(company.eventTriggerCounts, data.eventTriggerCounts);
}

SaveDataCompany Company::save() {
    SaveDataCompany data;
    copyCompany(*this, data, intoSave);
    data.notifications = notifications;
    data.activeNotifications = concat(activeNotifications, panels_->unreadLessons());
    data.licencedPlatforms = licencedPlatforms;
    data.availablePlatforms = availablePlatforms;
    data.staff = map(staff, [](const auto& member) { return member->save(); });
    if (currentGame) data.currentGame = currentGame->save();
    data.gameLog = map(gameLog, [](const auto& game) { return game->save(); });
    data.trashedGames = map(trashedGames, [](const auto& game) { return game->save(); });
    data.topics = topics;
    data.availableResearch = idsOf(availableResearch);
    data.researchCompleted = idsOf(researchCompleted);
    data.engines = map(engines, [](const auto& engine) { return EngineSerializer::save(*engine); });
    data.engineParts = idsOf(engineParts);
    data.specialItems = map(specialItems, [](const auto& item) { return FeatureSerializer::save(*item); });
    data.features = map(features, [](const auto& item) { return FeatureSerializer::save(*item); });
    data.conferenceHype = conferenceHype;
    data.seed = seed;
    data.randomCalled = randomCalled;
    data.knowledge = *knowledge;
    data.rndCrew = saveCrew(rndCrew);
    data.hwCrew = saveCrew(hwCrew);
    data.levelOverlay.emplace();
    data.sideNotifications = panels_->saveSideNotifications();
    return data;
}

// The record has passed checkSave, so nothing here refuses it.
void Company::load(const SaveDataCompany& data) {
    copyCompany(*this, data, fromSave);
    if (uid.empty()) uid = GameManager::getGUID();
    maxStaff = std::max(maxStaff, 1);
    currentLevel = std::max(currentLevel, 1);
    knowledge = std::make_shared<KnowledgeType>(data.knowledge);
    loadNotifications(data);
    loadCatalogueItems(data);
    loadGames(data);
    staff = map(*data.staff, &Character::load);
    rndCrew = loadCrew(data.rndCrew);
    hwCrew = loadCrew(data.hwCrew);
    levelOverlay = data.levelOverlay;
    seedRandom(data.seed ? *data.seed : int(engine::randomValue() * 65535), data.randomCalled.value_or(0));
}

void Company::loadNotifications(const SaveDataCompany& data) {
    notifications = map(*data.notifications, &Notification::load);
    activeNotifications = map(*data.activeNotifications, &Notification::load);
    // The load opens the concept screen anew if a game was being defined.
    std::erase_if(activeNotifications,
                  [](const auto& message) { return message->header == Notification::tagGameDefinition; });
    // The text holds each later page twice, in the list and in the chain; the dispatcher relies on one
    // object.
    for (std::size_t i = 1; i < activeNotifications.size(); ++i)
        if (auto& next = activeNotifications[i - 1]->multiPageNext;
            next && !activeNotifications[i]->isFirstPage)
            next = activeNotifications[i];
}

void Company::loadCatalogueItems(const SaveDataCompany& data) {
    // What the catalogues no longer have was read as none.
    const auto isKnown = [](const auto& record) { return record != nullptr; };
    licencedPlatforms = filter(data.licencedPlatforms, isKnown);
    availablePlatforms = filter(data.availablePlatforms, isKnown);
    topics = filter(data.topics, isKnown);

    const auto& items = research_->getAllItems();
    const auto withProjects = concat(items, research_->bigProjects());
    const auto among = [](const ResearchItems& all) {
        return [&all](const std::string& id) { return findById(all, id); };
    };
    availableResearch = loadKnown(*data.availableResearch, among(items));
    researchCompleted = loadKnown(*data.researchCompleted, among(withProjects));
    engineParts = loadKnown(*data.engineParts, among(items));
    const FeatureSerializer serializer;
    const auto loadFeature = [&](const auto& feature) { return serializer.load(feature); };
    specialItems = loadKnown(data.specialItems, loadFeature);
    features = loadKnown(*data.features, loadFeature);
    const EngineSerializer engineSerializer;
    engines = map(*data.engines, [&](const auto& engine) { return engineSerializer.load(engine); });
}

void Company::loadGames(const SaveDataCompany& data) {
    const auto loadGame = [this](const SaveDataGame& game) { return Game::load(game, *this); };
    currentGame = data.currentGame ? loadGame(*data.currentGame) : nullptr;
    gameLog = map(data.gameLog, loadGame);
    trashedGames = map(data.trashedGames, loadGame);
    conferenceHype = data.conferenceHype.value_or(0);  // set last: constructing a game changes it
}

}  // namespace Quorvane::KVT
