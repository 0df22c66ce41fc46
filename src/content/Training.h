#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/Logger.h"
#include "content/TrainingCategory.h"
#include "content/TrainingItems.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Missions;

// Everything that a staff member can be sent to learn.
class Training : public TrainingItems {
public:
    using Items = std::vector<Item>;

    // The trainings on offer: those of the file, then a specialisation for each development mission. These
    // are made anew each time, so trainings are compared by their ids.
    Items getAllTrainings() const;
    Items getSpecializationTrainings() const;

    Items managementItems() const;
    Items specialistsItems() const;
    Items teachAndLearnItems() const;
    Items practicePracticePracticeItems() const;
    Items bookStudiesItems() const;
    std::optional<Items> GetByCategory(TrainingCategory category) const;
    std::optional<std::string> GetCategoryDisplayName(TrainingCategory category) const;
    TrainingCategory GetCategory(const ResearchItem* item) const;

private:
    Common::Logger log_{"Quorvane.KVT.Training"};
    engine::Inject<Missions> missions_;
};

}  // namespace Quorvane::KVT
