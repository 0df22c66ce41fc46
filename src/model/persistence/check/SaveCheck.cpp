#include "model/persistence/check/SaveCheck.h"

#include <algorithm>
#include <string>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "model/games/GameGenre.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/check/SavePlace.h"
#include "model/persistence/check/SaveValues.h"

// The second pass: what the values refer to, and what each state, work item and command needs to go on.
namespace Quorvane::KVT {
namespace {

using KVTExtensions::findById;

template <class Record>
bool hasId(const std::vector<Record>& records, std::string_view id) {
    return std::ranges::find(records, id, &Record::id) != records.end();
}

bool isMission(std::string_view id) { return engine::service<Missions>().getMissionWithId(id) != nullptr; }
bool isInCatalogue(const std::string& id) {
    return findById(engine::service<Research>().getAllItems(), id) != nullptr;
}

// --- games

bool isDefined(const SaveDataGame& game) { return game.topic && game.genre && !game.platforms.empty(); }

template <class WorkItem>
void checkMission(const WorkItem& item, const SavePlace& place) {
    if (!isMission(item.id)) place["id"].failUnknown(item.id);
    if (item.type != "focus") place["type"].failUnknown(item.type);
    // The development counts its finished work items by their kind.
    const auto mission = engine::service<Missions>().getMissionWithId(item.id);
    if (item.missionType != "mission" && item.missionType != mission->missionType)
        place["missionType"].failUnknown(item.missionType);
}

// Unknown topics and platforms get stand-ins when the game is loaded. A genre cannot: it is an index.
void resolveGenres(SaveDataGame& game) {
    const auto genres = engine::service<GameGenre>().getAll();
    if (game.genre && !findById(genres, *game.genre)) game.genre = genres.front()->id;
    if (game.secondGenre && !findById(genres, *game.secondGenre)) game.secondGenre.reset();
}

void resolvePredecessor(SaveDataGame& game, const SaveDataCompany& company) {
    if (game.sequelTo && hasId(company.gameLog, *game.sequelTo)) return;
    game.sequelTo.reset();
    GameFlagsType& flags = game.flags;
    flags.sequelsTooClose = flags.usesSameEngineAsSequel = flags.hasBetterEngineThanSequel = false;
    flags.isExtensionPack = false;
}

void checkGame(SaveDataGame& game, const SaveDataCompany& company, const SavePlace& place) {
    resolveGenres(game);
    resolvePredecessor(game, company);
    // The log also holds marketing campaigns, which are only counted.
    for (std::size_t i = 0; i < game.featureLog.size(); ++i)
        if (const auto& done = game.featureLog[i]; done.type == "focus" || done.missionType == "mission")
            checkMission(done, place["featureLog"][i]);
}

void checkGames(SaveDataCompany& company, const SavePlace& place) {
    if (company.currentGame) checkGame(*company.currentGame, company, place["currentGame"]);
    for (std::size_t i = 0; i < company.trashedGames.size(); ++i)
        checkGame(company.trashedGames[i], company, place["trashedGames"][i]);
    for (std::size_t i = 0; i < company.gameLog.size(); ++i) {
        checkGame(company.gameLog[i], company, place["gameLog"][i]);
        place["gameLog"][i].require(isDefined(company.gameLog[i]), "the game lacks topic, genre or platform");
    }
}

// Only the concept screen tolerates empty platform slots. In any other game the empty id gets a stand-in.
void fillPlatformSlots(SaveData& data) {
    const auto fill = [](SaveDataGame& game) {
        for (auto& id : game.platforms) id = id.value_or("");
    };
    SaveDataCompany& company = *data.company;
    std::ranges::for_each(company.gameLog, fill);
    std::ranges::for_each(company.trashedGames, fill);
    if (company.currentGame && data.state != GameManagerState::GameDefinition) fill(*company.currentGame);
}

// --- the state of the development

enum class GameNeed { None, Any, Defined, DefinedOrNone };
struct StateNeeds {
    GameManagerState state;
    GameNeed game;
    bool mayHaveWorkItems;
};
constexpr StateNeeds stateNeeds[] = {
    {GameManagerState::Idle, GameNeed::None, false},
    {GameManagerState::CreateGame, GameNeed::None, false},
    {GameManagerState::GameDefinition, GameNeed::Any, false},
    {GameManagerState::PickWorkItems, GameNeed::Defined, false},
    {GameManagerState::ExecuteWorkItems, GameNeed::Defined, true},
    {GameManagerState::ReleaseGame, GameNeed::DefinedOrNone, false},
};

bool meets(const std::optional<SaveDataGame>& game, GameNeed need) {
    if (!game) return need == GameNeed::None || need == GameNeed::DefinedOrNone;
    return need == GameNeed::Any || (need != GameNeed::None && isDefined(*game));
}

// No saved company is still being founded. Earlier versions went idle while a game waited for its release,
// and could leave an abandoned concept behind.
void repairState(SaveData& data) {
    auto& game = data.company->currentGame;
    if (data.state == GameManagerState::GameStarting) data.state = GameManagerState::Idle;
    if (data.state != GameManagerState::Idle || !game) return;
    if (game->flags.devCompleted)
        data.state = GameManagerState::ReleaseGame;
    else if (game->state < GameState::development)
        game.reset();
}

void checkState(SaveData& data, const SavePlace& place) {
    repairState(data);
    const StateNeeds& needs = *std::ranges::find(stateNeeds, data.state, &StateNeeds::state);
    place["state"].require(meets(data.company->currentGame, needs.game), "it does not fit the current game");
    const bool hasWorkItems = data.currentFeature || (data.plannedFeatures && !data.plannedFeatures->empty());
    place["state"].require(needs.mayHaveWorkItems || !hasWorkItems, "it does not fit the work items");
}

// --- work

void checkDuration(const ResearchItem& item, const SavePlace& place) {
    place["duration"].require(item.duration > 0.0, "a number above 0 is expected");  // progress divides by it
}

void checkWorkItems(const SaveData& data, const SavePlace& place) {
    if (data.currentFeature) {
        checkMission(*data.currentFeature, place["currentFeature"]);
        checkDuration(*data.currentFeature, place["currentFeature"]);
    }
    for (std::size_t i = 0; data.plannedFeatures && i < data.plannedFeatures->size(); ++i)
        checkMission((*data.plannedFeatures)[i], place["plannedFeatures"][i]);
    const auto& staff = *data.company->staff;
    for (std::size_t i = 0; i < staff.size(); ++i)
        if (staff[i].currentFeature)
            checkDuration(*staff[i].currentFeature, place["company"]["staff"][i]["currentFeature"]);
}

// A research and its researcher wait for each other, so neither may be without the other.
void checkResearches(SaveData& data, const SavePlace& place) {
    auto& researches = data.currentResearches;
    auto& staff = *data.company->staff;
    for (std::size_t i = 0; i < researches.size(); ++i)
        checkDuration(*researches[i], place["currentResearches"][i]);
    std::erase_if(researches, [&](const auto& entry) { return !hasId(staff, entry->staffId); });
    for (SaveDataCharacter& member : staff) {
        const auto isTheirs = [&](const auto& entry) { return entry->staffId == member.id; };
        if (member.state == CharacterState::Researching && std::ranges::none_of(researches, isTheirs))
            member.state = CharacterState::Idle;
    }
}

void checkEngineBuild(EngineDevType& build, const SavePlace& place) {
    std::erase_if(build.parts, [](const auto& part) { return !isInCatalogue(part->id); });
    place["parts"].require(!build.parts.empty(), "the engine has no known part");
}

// Such a project would block its laboratory for ever, or end in a console that nobody buys.
void dropIfUnfinishable(SaveData::Item& project) {
    if (!project) return;
    const bool isBuildable = !project->isConsole() || (project->techLevel > 0 &&
                                                       std::ranges::all_of(project->features, isInCatalogue));
    if (!isBuildable || project->remainingPoints <= 0 || project->remainingPoints > project->startPoints)
        project = nullptr;
}

// Creating the game of a publisher's deal looks the platform up among the licensed ones.
void checkDeal(const SaveData& data, const SavePlace& place) {
    if (data.state != GameManagerState::CreateGame || !data.currentContract) return;
    const std::string& id = data.currentContract->platform;
    const auto isIt = [&](const auto& platform) { return platform && platform->id == id; };
    if (!id.empty() && std::ranges::none_of(data.company->licencedPlatforms, isIt))
        place["currentContract"]["platform"].failUnknown(id);
}

// --- commands that wait to open a screen

bool isStage(const std::vector<std::shared_ptr<StageMission>>& missions) {
    const auto isKnown = [](const auto& mission) { return isMission(mission->id); };
    return missions.size() == engine::service<Missions>().Stage1Missions.size() &&
           std::ranges::all_of(missions, isKnown);
}

bool canOpen(const Notification& command, const SaveData& data) {
    using N = Notification;
    const SaveDataCompany& company = *data.company;
    const std::string& header = command.header;
    if (header == N::tagEnterCompanyName) return false;
    if (header == N::tagGameDefinition) return data.state == GameManagerState::GameDefinition;
    if (header == N::tagFeatureList)
        return data.state == GameManagerState::PickWorkItems && isStage(command.features);
    if (header == N::tagReleaseGame)
        return data.state == GameManagerState::ReleaseGame && company.currentGame;
    if (header == N::tagReviews) return !company.gameLog.empty();
    if (header == N::tagMarketingList) return company.currentGame.has_value();
    if (header == N::tagResearch || header == N::tagTraining)
        return hasId(*company.staff, data.uiSettings.selectedChar);
    return true;
}

// The load queues again what the state still needs.
void dropStaleCommands(SaveData& data) {
    const auto isStale = [&](const auto& message) { return !canOpen(*message, data); };
    SaveDataCompany& company = *data.company;
    std::erase_if(*company.notifications, isStale);
    std::erase_if(*company.activeNotifications, isStale);
    auto& atSide = company.sideNotifications.spawnedNotifications;
    std::erase_if(atSide, [](const auto& entry) { return !entry.notification; });
    atSide.resize(std::min(atSide.size(), SaveDataSideNotification::places));
}

}  // namespace

void checkSave(SaveData& data) {
    const SavePlace place;
    checkSaveValues(data);
    checkGames(*data.company, place["company"]);
    checkState(data, place);
    fillPlatformSlots(data);
    checkWorkItems(data, place);
    checkResearches(data, place);
    if (data.currentEngineDev) checkEngineBuild(*data.currentEngineDev, place["currentEngineDev"]);
    dropIfUnfinishable(data.currentHwProject);
    dropIfUnfinishable(data.currentRnDProject);
    checkDeal(data, place);
    dropStaleCommands(data);
}

}  // namespace Quorvane::KVT
