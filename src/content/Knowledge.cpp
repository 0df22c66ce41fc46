#include "content/Knowledge.h"

#include <algorithm>
#include <tuple>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "engine/data/Json.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/persistence/DataStore.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;
using Items = KnowledgeType::Items;

namespace {

constexpr const char* playerSlot = "knowledge";

bool isAbout(const KnowledgeItemType& entry, const Game& game, bool ignoreTopic = false) {
    return (ignoreTopic || entry.topicId == game.topic->id) && entry.genreId == game.genre->id &&
           (!game.secondGenre || entry.secondGenreId == game.secondGenre->id);
}

KnowledgeItemType entryAbout(const Game& game) {
    KnowledgeItemType entry;
    entry.topicId = game.topic->id;
    entry.genreId = game.genre->id;
    if (game.secondGenre) entry.secondGenreId = game.secondGenre->id;
    return entry;
}

bool isAbout(const KnowledgeItemType& entry, const BaseMission& mission, const Game& game, bool ignoreTopic) {
    return entry.missionId == mission.id && isAbout(entry, game, ignoreTopic);
}

template <class Test>
bool anyOf(const Items& items, Test test) {
    return items && std::ranges::any_of(*items, test);
}

// Creates a missing list: saves then hold an empty one instead of null.
KnowledgeItemType* find(Items& items, const std::string& id) {
    if (!items) items.emplace();
    const auto found = std::ranges::find(*items, id, &KnowledgeItemType::id);
    return found != items->end() ? &*found : nullptr;
}

KnowledgeItemType& findOrAdd(Items& items, const std::string& id) {
    if (KnowledgeItemType* known = find(items, id)) return *known;
    KnowledgeItemType& entry = items->emplace_back();
    entry.id = id;
    return entry;
}

template <class Weightings>
void learn(std::optional<Weightings>& weightings, int key, double value) {
    if (!weightings) weightings.emplace();
    weightings->set(key, value);
}

// Throws a JsonError. The text "null" gives no store.
std::optional<KnowledgeType> readStore(const std::string& text) {
    auto store = engine::fromJson<std::optional<KnowledgeType>>(text);
    if (!store) return {};
    const auto isUneven = [](const auto& weightings) {
        return weightings && weightings->weights.size() != weightings->isInit.size();
    };
    engine::forEachMember(*store, [&](std::string_view name, const Items& items) {
        if (anyOf(items, [&](const KnowledgeItemType& entry) {
                return isUneven(entry.genreWeightings) || isUneven(entry.audienceWeightings);
            }))
            throw engine::JsonError(std::string(name) + ": weights and isInit must be equally long");
    });
    return store;
}

template <class Weightings>
void add(std::optional<Weightings>& known, const std::optional<Weightings>& more) {
    for (int key = 0; more && more->ValidKey(key); ++key)
        if (more->IsInitialized(key)) learn(known, key, (*more)[key]);
}

void add(Items& items, const Items& more) {
    if (!more) return;
    if (!items) items.emplace();
    const auto subject = [](const KnowledgeItemType& entry) {
        return std::tie(entry.topicId, entry.genreId, entry.secondGenreId, entry.missionId, entry.id);
    };
    for (const KnowledgeItemType& entry : *more) {
        const auto known = std::ranges::find(*items, subject(entry), subject);
        if (known == items->end()) {
            items->push_back(entry);
        } else {
            add(known->genreWeightings, entry.genreWeightings);
            add(known->audienceWeightings, entry.audienceWeightings);
        }
    }
}

void add(KnowledgeType& store, const KnowledgeType& more) {
    add(store.combos, more.combos);
    add(store.missionWeightings, more.missionWeightings);
    add(store.platformKnowledge, more.platformKnowledge);
    add(store.topicKnowledge, more.topicKnowledge);
    add(store.trainingKnowledge, more.trainingKnowledge);
}

// Not put together by format(): in Arabic that encloses Latin words in marks, and the tag names no colour.
Knowledge::Hint colouredSign(double weighting) {
    if (weighting == 0) return {};
    const std::string sign = Knowledge::getFactorAdj(weighting, false),
                      color = sign.starts_with('+') ? "green" : "red";
    return "<color=" + color + "><b>" + sign + "</b></color>";
}

std::optional<Knowledge::AudienceHints> audienceHints(const std::optional<AudienceWeightings>& weightings) {
    if (!weightings || weightings->sum() <= 0) return {};
    Knowledge::AudienceHints hints;
    for (int i = 0; i < 3; ++i)
        if (weightings->ValidKey(i)) hints[i] = colouredSign((*weightings)[i]);
    return hints;
}

}  // namespace

// --- recording

std::array<KnowledgeType*, 2> Knowledge::storesOf(Company& company) {
    return {company.knowledge.get(), playerKnowledge.get()};
}

void Knowledge::setComboKnowledge(Company& company, const Game& game) {
    for (KnowledgeType* store : storesOf(company)) setComboKnowledgeTo(company, game, *store);
}

void Knowledge::setMissionWeightingKnowledge(Company& company, const BaseMission& mission, const Game& game) {
    for (KnowledgeType* store : storesOf(company))
        setMissionWeightingKnowledgeTo(company, mission, game, *store);
}

void Knowledge::setPlatformGenreWeightingKnowledge(Company& company, const PlatformType& platform,
                                                   const GameGenreType& genre) {
    for (KnowledgeType* store : storesOf(company))
        setPlatformGenreWeightingKnowledgeTo(platform, genre, *store);
}

void Knowledge::setPlatformAudienceWeightingKnowledge(Company& company,
                                                      const std::shared_ptr<PlatformType>& platform,
                                                      std::string_view audience) {
    for (KnowledgeType* store : storesOf(company))
        setPlatformAudienceWeightingKnowledgeTo(platform, audience, *store);
}

void Knowledge::setTopicAudienceWeightingKnowledge(Company& company, const TopicType& topic,
                                                   std::string_view audience) {
    for (KnowledgeType* store : storesOf(company))
        setTopicAudienceWeightingKnowledgeTo(topic, audience, *store);
}

void Knowledge::setComboKnowledgeTo(const Company& company, const Game& game, KnowledgeType& store) const {
    if (!store.combos) store.combos.emplace();
    if (!hasComboKnowledge(company, game, &store)) store.combos->push_back(entryAbout(game));
}

void Knowledge::setMissionWeightingKnowledgeTo(const Company& company, const BaseMission& mission,
                                               const Game& game, KnowledgeType& store) const {
    if (!store.missionWeightings) store.missionWeightings.emplace();
    if (hasMissionWeightingKnowledge(company, mission, game, false, &store)) return;
    store.missionWeightings->push_back(entryAbout(game));
    store.missionWeightings->back().missionId = mission.id;
}

void Knowledge::setPlatformGenreWeightingKnowledgeTo(const PlatformType& platform, const GameGenreType& genre,
                                                     KnowledgeType& store) const {
    const int key = gameGenre_->getIndexOf(genre);
    learn(findOrAdd(store.platformKnowledge, platform.id).genreWeightings, key,
          platform.genreWeightings.value()[key]);
}

void Knowledge::setPlatformAudienceWeightingKnowledgeTo(const std::shared_ptr<PlatformType>& platform,
                                                        std::string_view audience,
                                                        KnowledgeType& store) const {
    const int key = general_->getAudienceWeightinIndex(audience);
    const double weight = platforms_->getAudienceWeighting({platform}, audience, true);
    learn(findOrAdd(store.platformKnowledge, platform->id).audienceWeightings, key, weight);
}

void Knowledge::setTopicAudienceWeightingKnowledgeTo(const TopicType& topic, std::string_view audience,
                                                     KnowledgeType& store) const {
    const int key = general_->getAudienceWeightinIndex(audience);
    const double weight = general_->getAudienceWeighting(topic.audienceWeightings, audience);
    learn(findOrAdd(store.topicKnowledge, topic.id).audienceWeightings, key, weight);
}

void Knowledge::setTrainingKnowledge(const ResearchItem& training) {
    findOrAdd(gameManager_->company->knowledge->trainingKnowledge, training.id);
}

// --- queries

bool Knowledge::hasComboKnowledge(const Company& company, const Game& game,
                                  const KnowledgeType* store) const {
    return anyOf((store ? *store : *company.knowledge).combos,
                 [&](const KnowledgeItemType& entry) { return isAbout(entry, game); });
}

bool Knowledge::hasMissionWeightingKnowledge(const Company& company, const BaseMission& mission,
                                             const Game& game, bool ignoreTopic,
                                             const KnowledgeType* store) const {
    return anyOf((store ? *store : *company.knowledge).missionWeightings,
                 [&](const KnowledgeItemType& entry) { return isAbout(entry, mission, game, ignoreTopic); });
}

std::optional<GenreWeightings> Knowledge::getPlatformGenreWeightingKnowledge(
    Company& company, const PlatformType& platform) const {
    const KnowledgeItemType* entry = find(company.knowledge->platformKnowledge, platform.id);
    return entry ? entry->genreWeightings : std::nullopt;
}

std::optional<AudienceWeightings> Knowledge::getPlatformAudienceWeightingKnowledge(
    Company& company, const PlatformType& platform) const {
    const KnowledgeItemType* entry = find(company.knowledge->platformKnowledge, platform.id);
    return entry ? entry->audienceWeightings : std::nullopt;
}

std::optional<AudienceWeightings> Knowledge::getTopicAudienceWeightingKnowledge(
    Company& company, const TopicType& topic) const {
    const KnowledgeItemType* entry = find(company.knowledge->topicKnowledge, topic.id);
    return entry ? entry->audienceWeightings : std::nullopt;
}

template <class Weightings>
static bool knows(const std::optional<Weightings>& weightings, int key) {
    return weightings && weightings->ValidKey(key) && (*weightings)[key] != 0;
}

bool Knowledge::hasPlatformGenreWeightingKnowledge(Company& company, const PlatformType& platform,
                                                   const GameGenreType& genre) const {
    return knows(getPlatformGenreWeightingKnowledge(company, platform), gameGenre_->getIndexOf(genre));
}

bool Knowledge::hasPlatformAudienceWeightingKnowledge(Company& company, const PlatformType& platform,
                                                      std::string_view audience) const {
    return knows(getPlatformAudienceWeightingKnowledge(company, platform),
                 general_->getAudienceWeightinIndex(audience));
}

bool Knowledge::hasTopicAudienceWeightingKnowledge(Company& company, const TopicType& topic,
                                                   std::string_view audience) const {
    const auto weightings = getTopicAudienceWeightingKnowledge(company, topic);
    if (audience.empty()) return weightings && weightings->sum() != 0;
    return knows(weightings, general_->getAudienceWeightinIndex(audience));
}

const KnowledgeItemType* Knowledge::hasTrainingKnowledge(const ResearchItem& training) const {
    return find(gameManager_->company->knowledge->trainingKnowledge, training.id);
}

// --- hints

static int tenths(double value) { return KVTExtensions::RoundToInt(value * 10); }

ComboRating Knowledge::GetComboRating(double factor) {
    const int rating = tenths(factor);
    return rating >= 10  ? ComboRating::Great
           : rating >= 9 ? ComboRating::Good
           : rating >= 8 ? ComboRating::Okay
           : rating >= 7 ? ComboRating::Bad
                         : ComboRating::Terrible;
}

double Knowledge::comboFactor(const Game& game) const {
    return gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre, game.secondGenre.get());
}

ComboRating Knowledge::GetComboRating(const Game& game) const { return GetComboRating(comboFactor(game)); }

std::string Knowledge::getFactorAdj(double factor, bool verbose) {
    static constexpr const char* signs[] = {"+++", "++", "+", "--", "---"};
    static constexpr const char* words[] = {"great", "good", "okay", "bad", "terrible"};
    const int rating = int(GetComboRating(factor));
    return verbose ? localize(words[rating]) : signs[rating];
}

std::string Knowledge::getAdj(double value) { return value >= 1 ? "+++" : value >= 0.5 ? "++" : "+"; }

std::string Knowledge::getComboHintText(const Game& game) const {
    return getFactorAdj(comboFactor(game), true);
}

std::string Knowledge::getComboHintTextForNewGame(const Game& game) const {
    static constexpr const char* texts[] = {"Great Combo", "Good Combo", "Okay Combo", "Bad Combo",
                                            "Terrible Combo"};
    return localize(texts[int(GetComboRating(game))]);
}

std::string Knowledge::getComboHintTextForPostMortem(const Game& game) const {
    static constexpr const char* texts[] = {
        "{0} and {1} is a great combination.", "{0} and {1} is a good combination.",
        "{0} and {1} is an okay combination.", "{0} and {1} is a bad combination.",
        "{0} and {1} is a terrible combination."};
    return localize(texts[int(GetComboRating(game))]);
}

std::string Knowledge::getMissionWeightingDisplayText(double weighting, bool verbose) {
    static constexpr const char* signs[] = {"---", "--", "-", "++", "+++"};
    static constexpr const char* words[] = {"not at all important", "not important", "not very important",
                                            "quite important", "very important"};
    const int step = tenths(weighting) - 6;
    if (step < 0 || step > 4) return {};
    return verbose ? localize(words[step]) : signs[step];
}

std::optional<MissionWeightingHintType> Knowledge::getMissionWeightingHint(const BaseMission& mission,
                                                                           const Game& game) const {
    const Company& company = *gameManager_->company;
    const bool exact = hasMissionWeightingKnowledge(company, mission, game, false);
    if (!exact && !hasMissionWeightingKnowledge(company, mission, game, true)) return {};
    const double weighting =
        exact ? missions_->getGenreWeighting(mission, game)
              : gameGenre_->getGenreWeighting(mission.genreWeightings, *game.genre, game.secondGenre.get());
    if (weighting == 0) return {};
    return MissionWeightingHintType{getMissionWeightingDisplayText(weighting, false), exact};
}

std::optional<Knowledge::GenreHints> Knowledge::getPlatformGenreHintHtml(Company& company,
                                                                         const PlatformType& platform) const {
    const auto weightings = getPlatformGenreWeightingKnowledge(company, platform);
    if (!weightings || weightings->sum() == 0) return {};
    GenreHints hints;
    for (const auto& genre : general_->getAvailableGenres(company)) {
        const int key = int(hints.size());
        hints.emplace_back(genre, weightings->IsInitialized(key) ? colouredSign((*weightings)[key]) : Hint());
    }
    return hints;
}

std::optional<Knowledge::AudienceHints> Knowledge::getPlatformAudienceHintHtml(
    Company& company, const PlatformType& platform) const {
    if (!company.canSetTargetAudience()) return {};
    return audienceHints(getPlatformAudienceWeightingKnowledge(company, platform));
}

std::optional<Knowledge::AudienceHints> Knowledge::getTopicAudienceHtml(Company& company,
                                                                        const TopicType& topic) const {
    return audienceHints(getTopicAudienceWeightingKnowledge(company, topic));
}

std::optional<std::vector<TrainingWeightingHintType>> Knowledge::getTrainingKnowledgeHtml(
    const ResearchItem& training) const {
    if (!hasTrainingKnowledge(training)) return {};
    std::vector<TrainingWeightingHintType> hints = {{"tF", localize("Technology"), {}},
                                                    {"dF", localize("Design"), {}},
                                                    {"rF", localize("Research"), {}},
                                                    {"sF", localize("Speed"), {}}};
    const auto value = [&](const TrainingWeightingHintType& hint) {
        return training.GetTrainingValueByKey(hint.key);
    };
    std::ranges::stable_sort(hints, std::greater(), value);
    for (auto& hint : hints)
        if (value(hint) != 0) hint.value = getAdj(value(hint));
    return hints;
}

// --- the player's own store

void Knowledge::loadPlayerKnowledge(std::function<void()> callback) {
    const auto addText = [this](const std::string& text) {
        try {
            const auto stored = readStore(text);
            if (!stored) log_.Warn("Reinitialize playerKnowledge");
            add(*playerKnowledge, stored.value_or(KnowledgeType()));
        } catch (const engine::JsonError& error) {
            log_.Error(std::string("Could not load already gained knowledge. e: ") + error.what());
            dataStore_->setAside(playerSlot, text);  // the next save takes its place
        }
    };
    dataStore_->readEverywhere(playerSlot, [=](const std::vector<std::string>& texts) {
        std::ranges::for_each(texts, addText);
        callback();
    });
}

void Knowledge::savePlayerKnowledge(std::function<void()> callback) {
    dataStore_->saveHere(playerSlot, engine::toJson(*playerKnowledge),
                         [callback](const std::string&) { callback(); });
}

void Knowledge::usePlayerKnowledge(Company& company) { company.knowledge = playerKnowledge; }

bool Knowledge::isPlayerKnowledgeAvailable() const {
    const KnowledgeType& store = *playerKnowledge;
    return std::ranges::any_of(
        std::array{&store.combos, &store.missionWeightings, &store.platformKnowledge, &store.topicKnowledge},
        [](const Items* items) { return *items && !(*items)->empty(); });
}

}  // namespace Quorvane::KVT
