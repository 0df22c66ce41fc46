#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class Company;
class Game;
class GameGenre;
class GameManager;
class Missions;
class Research;
struct AudienceWeightings;
struct BaseMission;
struct Date;
struct EngineType;
struct GameFlags;
struct GameGenreType;
struct ResearchItem;
struct TopicType;
struct Topics;

// The rules of work, time and money that all of the simulation shares.
class General {
public:
    using ResearchItems = std::vector<std::shared_ptr<ResearchItem>>;
    using TopicList = std::vector<std::shared_ptr<TopicType>>;

    virtual ~General() = default;

    // What a work item is worth for a game, in points.
    virtual double getD(const Game& game, const ResearchItem& workItem) const = 0;
    virtual double getT(const Game& game, const ResearchItem& workItem) const = 0;
    virtual double getR(const Game& game, const ResearchItem& workItem) = 0;  // one draw for a focus item

    int getOptimalTeamSize(const Game& game) const;
    // Percent of what a member of a good team does; none until work was shared out.
    std::optional<double> getEffectiveWorkload(const Character& character, const Game& game) const;
    virtual double getGameSizePointsFactor(const Game& game) const = 0;
    double getGameSizeDurationFactor(std::string_view gameSize) const;
    // Each further platform takes longer, half as much so with an engine made for several.
    double getMultiPlatformDurationFactor(const Game& game, bool ignoreOptimized) const;

    // The week of a date, counted from 0. Longer careers stretch the dates of the world with them.
    double getWeekFromDateString(std::string_view date, bool ignoreGameLengthModifier = false) const;
    double getWeekFromDateString(const Date& date, bool ignoreGameLengthModifier = false) const;

    std::string getAudienceLabel(std::string_view audience) const;
    std::string getShortAudienceLabel(std::string_view audience) const;
    std::string getGameSizeLabel(std::string_view gameSize) const;
    int getAudienceWeightinIndex(std::string_view audience) const;  // -1: none of the three
    double getAudienceWeighting(const std::optional<AudienceWeightings>& weightings,
                                std::string_view audience) const;

    std::vector<std::shared_ptr<GameGenreType>> getAvailableGenres(const Company& company) const;
    TopicList getTopicOrder(const Company& company) const;  // shuffled once for each company
    TopicList getTopicsAvailableForResearch(const Company& company) const;
    ResearchItems getAvailableEngineParts(const Company& company) const;
    ResearchItems getAvailableFeaturesForConsole() const;
    bool hasEnginePart(const EngineType& engine, const ResearchItem& part) const;
    ResearchItems getAvailableProjects(const Company& company, int zone) const;
    std::shared_ptr<ResearchItem> getFeature(std::string_view id) const;
    std::shared_ptr<BaseMission> getMission(std::string_view id) const;

private:
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Missions> missions_;
    engine::Inject<Research> research_;
    engine::Inject<Topics> topics_;
};

}  // namespace Quorvane::KVT
