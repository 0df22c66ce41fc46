#pragma once

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/KnowledgeType.h"

namespace Quorvane::KVT {

class Company;
class DataStore;
class Game;
class GameGenre;
class GameManager;
class General;
class Missions;
class Platforms;
struct BaseMission;
struct GameGenreType;
struct PlatformType;
struct ResearchItem;
struct TopicType;

enum class ComboRating { Great, Good, Okay, Bad, Terrible };

struct MissionWeightingHintType {
    std::string hint;
    bool exactMatch = false;  // learned with the same topic
};

struct TrainingWeightingHintType {
    std::string key, name;
    std::string value;  // empty: no effect on this skill
};

// What the player has found out about what works, and the hints that follow from it. There are two stores:
// the running company's, and the player's own over all companies.
class Knowledge {
public:
    using Hint = std::optional<std::string>;  // a coloured sign
    using AudienceHints = std::array<Hint, 3>;
    using GenreHints = std::vector<std::pair<std::shared_ptr<GameGenreType>, Hint>>;

    std::shared_ptr<KnowledgeType> playerKnowledge = std::make_shared<KnowledgeType>();

    // Each adds to both stores.
    void setComboKnowledge(Company& company, const Game& game);
    void setMissionWeightingKnowledge(Company& company, const BaseMission& mission, const Game& game);
    void setPlatformGenreWeightingKnowledge(Company& company, const PlatformType& platform,
                                            const GameGenreType& genre);
    void setPlatformAudienceWeightingKnowledge(Company& company,
                                               const std::shared_ptr<PlatformType>& platform,
                                               std::string_view audience);
    void setTopicAudienceWeightingKnowledge(Company& company, const TopicType& topic,
                                            std::string_view audience);
    void setTrainingKnowledge(const ResearchItem& training);  // only to the running company's

    // Each adds to one store.
    void setComboKnowledgeTo(const Company& company, const Game& game, KnowledgeType& store) const;
    void setMissionWeightingKnowledgeTo(const Company& company, const BaseMission& mission, const Game& game,
                                        KnowledgeType& store) const;
    void setPlatformGenreWeightingKnowledgeTo(const PlatformType& platform, const GameGenreType& genre,
                                              KnowledgeType& store) const;
    void setPlatformAudienceWeightingKnowledgeTo(const std::shared_ptr<PlatformType>& platform,
                                                 std::string_view audience, KnowledgeType& store) const;
    void setTopicAudienceWeightingKnowledgeTo(const TopicType& topic, std::string_view audience,
                                              KnowledgeType& store) const;

    bool hasComboKnowledge(const Company& company, const Game& game,
                           const KnowledgeType* store = nullptr) const;
    bool hasMissionWeightingKnowledge(const Company& company, const BaseMission& mission, const Game& game,
                                      bool ignoreTopic, const KnowledgeType* store = nullptr) const;
    bool hasPlatformGenreWeightingKnowledge(Company& company, const PlatformType& platform,
                                            const GameGenreType& genre) const;
    bool hasPlatformAudienceWeightingKnowledge(Company& company, const PlatformType& platform,
                                               std::string_view audience) const;
    bool hasTopicAudienceWeightingKnowledge(Company& company, const TopicType& topic,
                                            std::string_view audience = {}) const;
    std::optional<GenreWeightings> getPlatformGenreWeightingKnowledge(Company& company,
                                                                      const PlatformType& platform) const;
    std::optional<AudienceWeightings> getPlatformAudienceWeightingKnowledge(
        Company& company, const PlatformType& platform) const;
    std::optional<AudienceWeightings> getTopicAudienceWeightingKnowledge(Company& company,
                                                                         const TopicType& topic) const;
    const KnowledgeItemType* hasTrainingKnowledge(const ResearchItem& training) const;

    ComboRating GetComboRating(const Game& game) const;
    static ComboRating GetComboRating(double factor);
    static std::string getFactorAdj(double factor, bool verbose);
    static std::string getAdj(double value);
    std::string getComboHintText(const Game& game) const;
    std::string getComboHintTextForNewGame(const Game& game) const;
    std::string getComboHintTextForPostMortem(const Game& game) const;
    static std::string getMissionWeightingDisplayText(double weighting, bool verbose);
    std::optional<MissionWeightingHintType> getMissionWeightingHint(const BaseMission& mission,
                                                                    const Game& game) const;
    std::optional<GenreHints> getPlatformGenreHintHtml(Company& company, const PlatformType& platform) const;
    std::optional<AudienceHints> getPlatformAudienceHintHtml(Company& company,
                                                             const PlatformType& platform) const;
    std::optional<AudienceHints> getTopicAudienceHtml(Company& company, const TopicType& topic) const;
    std::optional<std::vector<TrainingWeightingHintType>> getTrainingKnowledgeHtml(
        const ResearchItem& training) const;

    // The player's store outlives all companies. The callback runs exactly once, even if the data store
    // fails.
    void loadPlayerKnowledge(std::function<void()> callback);
    void savePlayerKnowledge(std::function<void()> callback);
    void usePlayerKnowledge(Company& company);  // shares one store between the company and the player
    bool isPlayerKnowledgeAvailable() const;

private:
    std::array<KnowledgeType*, 2> storesOf(Company& company);
    double comboFactor(const Game& game) const;

    static inline const Common::Logger log_{"Quorvane.KVT.Knowledge"};
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Missions> missions_;
    engine::Inject<Platforms> platforms_;
};

}  // namespace Quorvane::KVT
