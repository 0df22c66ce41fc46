#include "content/training/Training.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

static_assert(sizeof(TrainingItems) ==
                  engine::reflection::names<TrainingItems>.size() * sizeof(TrainingItems::Item),
              "REFLECT lacks a training, which would never be read");

Training::Items Training::items() const {
    const TrainingItems& all = *this;
    Items items;
    engine::forEachMember(all, [&](std::string_view, const Item& item) { items.push_back(item); });
    return items;
}

Training::Items Training::getCatalogueTrainings() const {
    Items trainings = KVTExtensions::filter(items(), [](const Item& item) {
        return item->id.find_first_not_of(" \t\r\n") != std::string::npos && item->pointsCost &&
               item->duration;
    });
    const auto isBoost = [this](const Item& item) { return item == boostL1 || item == boostL2; };
    std::ranges::stable_partition(trainings, isBoost);  // these come first
    return trainings;
}

Training::Items Training::getAllTrainings() const {
    return KVTExtensions::concat(getCatalogueTrainings(), getSpecializationTrainings());
}

static Training::Item specialization(const StageMission& mission) {
    auto item = std::make_shared<ResearchItem>();
    item->requiredD = KVTExtensions::RoundToInt(mission.designFactor * 900);
    item->requiredT = KVTExtensions::RoundToInt(mission.technologyFactor * 900);
    item->id = "specialization_" + mission.id;
    item->category = "Specialists";
    item->categoryDisplayName = localize("Specialists");
    item->name = KVTExtensions::format(localize("{0} [Req. {1}D/{2}T]"), mission.NameLocalized(),
                                       item->requiredD, item->requiredT);
    item->cost = 5000000;
    item->pointsCost = 200;
    item->duration = 20000;
    item->isTraining = true;
    item->style = "trainingItemSmall";
    return item;
}

Training::Items Training::getSpecializationTrainings() const {
    Items items;
    for (const auto& mission : missions_->DevMissions()) {
        items.push_back(specialization(*mission));
        attachSpecialization(*items.back(), mission->id);
    }
    return items;
}

// The contest is on no list: an event invites to it.
Training::Items Training::itemsOf(TrainingCategory category) const {
    return KVTExtensions::filter(items(), [&](const Item& item) {
        return item != codingContest && GetCategory(item.get()) == category;
    });
}

std::optional<Training::Items> Training::GetByCategory(TrainingCategory category) const {
    if (Items items = itemsOf(category); !items.empty()) return items;
    log_.Error("Invalid category: " + std::to_string(int(category)));
    return {};
}

std::optional<std::string> Training::GetCategoryDisplayName(TrainingCategory category) const {
    switch (category) {
        case TrainingCategory::Management:
            return localize("Management");
        case TrainingCategory::Specialists:
            return localize("Specialists");
        case TrainingCategory::TeachAndLearn:
            return localize("Teach and learn");
        case TrainingCategory::PracticePracticePractice:
            return localize("Practice, Practice, Practice");
        case TrainingCategory::BookStudies:
            return localize("Book studies");
    }
    log_.Error("Invalid category: " + std::to_string(int(category)));
    return {};
}

TrainingCategory Training::GetCategory(const ResearchItem* item) const {
    TrainingCategory category = TrainingCategory::Management;
    if (!item) {
        log_.Error("item == null. Cannot evaluate category properly.");
    } else if (item->category.empty()) {
        log_.Error("Failed to parse category for researchitem " + item->ToString());
    } else if (item->category == "Teach and learn") {
        category = TrainingCategory::TeachAndLearn;
    } else if (item->category == "Book studies") {
        category = TrainingCategory::BookStudies;
    } else {
        std::string name = item->category;
        std::erase_if(name, [](char c) { return c == ' ' || c == ','; });
        engine::valueOf(name, category);
    }
    return category;
}

}  // namespace Quorvane::KVT
