#include "model/persistence/SaveDataCompany.h"

#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "engine/core/Random.h"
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

SaveDataCompany Company::save() {
    SaveDataCompany data;
    data.cash = cash;
    data.cashLog = cashLog;
    data.name = name;
    if (!slot.empty()) data.slot = slot;
    data.timePlayed = timePlayed;
    data.uid = uid;
    data.conferenceStandFactor = conferenceStandFactor;
    data.fans = fans;
    data.fansChange = fansChange;
    data.flags = flags;
    data.notifications = notifications;
    data.activeNotifications = activeNotifications;
    data.licencedPlatforms = licencedPlatforms;
    data.availablePlatforms = availablePlatforms;
    data.staff = map(staff, [](const auto& member) { return member->save(); });
    data.maxStaff = maxStaff;
    if (currentGame) data.currentGame = currentGame->save();
    data.currentWeek = currentWeek;
    data.gameLog = map(gameLog, [](const auto& game) { return game->save(); });
    data.trashedGames = map(trashedGames, [](const auto& game) { return game->save(); });
    data.topics = topics;
    data.tutorialMessagesShown = tutorialMessagesShown;
    data.scheduledStoriesShown = scheduledStoriesShown;
    data.triggerNotificationsShown = triggerNotificationsShown;
    data.researchPoints = researchPoints;
    data.researchEnabled = researchEnabled;
    data.trainingEnabled = trainingEnabled;
    data.availableResearch = idsOf(availableResearch);
    data.researchCompleted = idsOf(researchCompleted);
    data.engines = map(engines, [](const auto& engine) { return EngineSerializer::save(*engine); });
    data.engineParts = idsOf(engineParts);
    data.specialItems = map(specialItems, [](const auto& item) { return FeatureSerializer::save(*item); });
    data.features = map(features, [](const auto& item) { return FeatureSerializer::save(*item); });
    data.topScoreAchievements = topScoreAchievements;
    data.lastTopScore = lastTopScore;
    data.previousTopScore = previousTopScore;
    data.lastTopScoreWeek = lastTopScoreWeek;
    if (!lastTopScoreGameSize.empty()) data.lastTopScoreGameSize = lastTopScoreGameSize;
    data.lastTopScoreIncrease = lastTopScoreIncrease;
    data.currentLevel = currentLevel;
    data.conferenceHype = conferenceHype;
    data.seed = seed;
    data.randomCalled = randomCalled;
    data.knowledge = *knowledge;
    data.eventTriggerCounts = eventTriggerCounts;
    data.rndCrew = saveCrew(rndCrew);
    data.hwCrew = saveCrew(hwCrew);
    data.levelOverlay.emplace();
    data.sideNotifications = panels_->saveSideNotifications();
    return data;
}

// The record has passed checkSave, so nothing here refuses it.
void Company::load(const SaveDataCompany& data) {
    uid = data.uid.empty() ? GameManager::getGUID() : data.uid;
    name = data.name;
    timePlayed = data.timePlayed;
    slot = data.slot.value_or("");
    cash = data.cash;
    cashLog = data.cashLog;
    fans = data.fans;
    fansChange = data.fansChange;
    flags = data.flags;
    conferenceStandFactor = data.conferenceStandFactor;
    currentWeek = data.currentWeek;
    maxStaff = data.maxStaff == 0 ? 1 : data.maxStaff;
    currentLevel = data.currentLevel == 0 ? 1 : data.currentLevel;
    researchPoints = data.researchPoints;
    researchEnabled = data.researchEnabled;
    trainingEnabled = data.trainingEnabled;
    topScoreAchievements = data.topScoreAchievements;
    lastTopScore = data.lastTopScore;
    previousTopScore = data.previousTopScore;
    lastTopScoreWeek = data.lastTopScoreWeek;
    lastTopScoreGameSize = data.lastTopScoreGameSize.value_or("");
    lastTopScoreIncrease = data.lastTopScoreIncrease;
    tutorialMessagesShown = data.tutorialMessagesShown;
    scheduledStoriesShown = data.scheduledStoriesShown;
    triggerNotificationsShown = data.triggerNotificationsShown;
    knowledge = std::make_shared<KnowledgeType>(data.knowledge);
    eventTriggerCounts = data.eventTriggerCounts;
    loadNotifications(data);
    loadCatalogueItems(data);
    loadGames(data);
    staff = map(*data.staff, &Character::load);
    rndCrew = loadCrew(data.rndCrew);
    hwCrew = loadCrew(data.hwCrew);
    levelOverlay = data.levelOverlay;
    seedRandom(data.seed ? *data.seed : int(engine::randomValue() * 65535), data.randomCalled.value_or(0));
    panels_->loadSideNotifications(data.sideNotifications);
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
