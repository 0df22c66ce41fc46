#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class Company;
class DecisionNotifications;
class Game;
class GameGenre;
class GameManager;
class GameTrends;
class INotificationSource;
class KVT;
class LevelCalculator;
class Media;
class Missions;
class Platforms;
class Research;
class Reviews;
class Sales;
class Tutorial;
struct AudienceWeightings;
struct BaseMission;
struct Date;
struct EngineType;
struct GameFlags;
struct GameGenreType;
struct MissionSettings;
struct Notification;
struct PlatformType;
struct ResearchItem;
struct TopicType;
class Topics;

enum class TechnologyOrDesign { t, d };

// The rules of work, time and money that all of the simulation shares. Virtual operations are seams for
// tests.
class General {
public:
    using ResearchItems = std::vector<std::shared_ptr<ResearchItem>>;
    using TopicList = std::vector<std::shared_ptr<TopicType>>;
    using PlatformList = std::vector<std::shared_ptr<PlatformType>>;

    static constexpr double levelPoints[] = {2, 5, 7, 10, 15, 20, 30, 40};  // base points by tech level

    virtual ~General() = default;

    // --- the week
    // A new game calls it for week 0 without the argument; that only puts the first platforms on the market.
    void proceedOneWeek(Company& company, std::optional<double> fractionalWeek = {});
    double getMonthlyCosts(const Company& company) const;
    void payMonthlyCosts(Company& company);
    void runConference(Company& company);
    void checkAndRemoveRetiredPlatforms(Company& company, const PlatformList& platforms, double week);
    void updateNotifications(Company& company);  // every tenth of a week

    // --- the end of a development
    void releaseGame(Company& company);
    void trashGame(Company& company);

    // --- answers of the player
    void registerAsNotificationSource(INotificationSource& source) {
        notificationSources_.push_back(&source);
    }
    void notificationShown(const Notification& notification, std::optional<int> selectedOption,
                           bool isAutoDismiss);
    // The player never opened it: its actions apply, and its event hears the last page's default option.
    void notificationExpired(const Notification& firstPage);
    void broadCastNofificationComplete(const Notification& notification, int selectedOption,
                                       bool isAutoDismiss);

    // --- work
    // What a work item is worth for a game, in points.
    virtual double getD(const Game& game, const ResearchItem& workItem) const;
    virtual double getT(const Game& game, const ResearchItem& workItem) const;
    virtual double getR(const Game& game, const ResearchItem& workItem);  // one draw for a stage's mission

    double getGameBasePoints(const Game& game) const;  // by its tech level
    double getFeatureValue(const ResearchItem& feature) const;
    // Percent: how much of the features the mission's share of time is enough for.
    double getFeatureEfficiencyFromMissionFocus(const Game& game, const ResearchItems& features,
                                                double focus) const;
    double getResponsibleStaffFactor(const Company& company, const BaseMission& mission,
                                     TechnologyOrDesign type) const;
    // In percent of a full load in a team of the optimal size; none until work was assigned.
    std::optional<double> getEffectiveWorkload(const Character& character, const Game& game) const;
    int getOptimalTeamSize(const Game& game) const;

    virtual double getGameSizePointsFactor(const Game& game) const;
    double getGameSizeDurationFactor(std::string_view gameSize) const;
    double getMultiPlatformDurationFactor(const Game& game, bool ignoreOptimized) const;
    double getMultiPlatformCostFactor(const Game& game) const;
    double getDuration(const Game& game, const ResearchItem& workItem) const;  // game milliseconds
    double getApproxWeeksToCompletion(const Game& game) const;

    // --- the calendar and catalogue queries

    // The week of a date, counted from 0. Dates are scaled by the length of the career.
    double getWeekFromDateString(std::string_view date, bool ignoreGameLengthModifier = false) const;
    double getWeekFromDateString(const Date& date, bool ignoreGameLengthModifier = false) const;

    std::string getETADescription(const Date& msgDate, const Date& targetDate) const;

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
    void proceedBusiness(Company& company, const Date& date);
    void payDividends(Company& company, double gain);
    void checkConference(Company& company, const Date& date);
    void announceOwnConference(Company& company);
    void releasePlatforms(Company& company, double week);
    void announcePlatform(Company& company, const PlatformType& platform);
    void announceRetirement(Company& company, const PlatformType& platform);
    double payLabs(Company& company);
    void openResearch(Company& company, double weeksUntilRelease);
    double minimumScore() const;
    void closeDevelopment(Company& company, bool hasFailed, double weeksUntilPayBack);

    double _getMissionValue(const Game& game, const ResearchItem& workItem, TechnologyOrDesign type) const;
    double getStageMissionValue(const Game& game, const BaseMission& mission, TechnologyOrDesign type) const;
    bool hasOptimizedEngine(const Game& game) const;

    static inline const Common::Logger log_{"Quorvane.KVT.General"};
    std::vector<INotificationSource*> notificationSources_;

    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<GameTrends> gameTrends_;
    engine::Inject<KVT> kvt_;
    engine::Inject<LevelCalculator> levelCalculator_;
    engine::Inject<Media> media_;
    engine::Inject<Missions> missions_;
    engine::Inject<MissionSettings> missionSettings_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Research> research_;
    engine::Inject<Reviews> reviews_;
    engine::Inject<Sales> sales_;
    engine::Inject<Topics> topics_;
    engine::Inject<Tutorial> tutorial_;
};

}  // namespace Quorvane::KVT
