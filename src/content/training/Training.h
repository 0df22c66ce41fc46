#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "content/training/TrainingCategory.h"
#include "content/training/TrainingItems.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class DecisionNotifications;
class GameConfig;
class GameManager;
class IOffice;
class IScreens;
class Missions;
class Tutorial;

// Everything that a staff member can be sent to learn.
class Training : public TrainingItems {
public:
    using Items = std::vector<Item>;

    void Initialize();  // once, after the training file was read

    Items items() const;  // those of the file
    // The trainings on offer: those of the file, then a specialisation for each development mission. These
    // are made anew each time, so trainings are compared by their ids.
    Items getAllTrainings() const;
    Items getSpecializationTrainings() const;
    // What the training screen lists for a member. Only those that pass canUseTraining can be started.
    Items getAvailableTraining(const Character& member) const;

    Items managementItems() const { return itemsOf(TrainingCategory::Management); }
    Items specialistsItems() const { return itemsOf(TrainingCategory::Specialists); }
    Items teachAndLearnItems() const { return itemsOf(TrainingCategory::TeachAndLearn); }
    Items practicePracticePracticeItems() const {
        return itemsOf(TrainingCategory::PracticePracticePractice);
    }
    Items bookStudiesItems() const { return itemsOf(TrainingCategory::BookStudies); }
    std::optional<Items> GetByCategory(TrainingCategory category) const;
    std::optional<std::string> GetCategoryDisplayName(TrainingCategory category) const;
    TrainingCategory GetCategory(const ResearchItem* item) const;

private:
    Items itemsOf(TrainingCategory category) const;
    Items getCatalogueTrainings() const;  // those of the file that have an id, a price and a duration
    void attachTests();
    void attachEffects();
    void attachSpecialization(ResearchItem& item, const std::string& missionId) const;

    void say(Character& member, const std::string& text) const;
    void openHiring();
    void releasePatch(Character& member);
    void tickGameReport(Character& member);
    void finishGameReport(Character& member);

    static inline const Common::Logger log_{"Quorvane.KVT.Training"};
    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Missions> missions_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<IScreens> screens_;
    engine::Inject<IOffice> office_;
};

}  // namespace Quorvane::KVT
