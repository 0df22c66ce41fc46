#include "content/data/DataRules.h"

#include <algorithm>
#include <array>
#include <map>
#include <set>
#include <span>

#include "content/Names.h"
#include "content/Topics.h"
#include "content/data/DataCheck.h"
#include "content/missions/MissionItems.h"
#include "content/platforms/PlatformItems.h"
#include "content/research/ResearchItems.h"
#include "content/training/TrainingItems.h"
#include "model/Zone.h"
#include "model/games/BaseMission.h"

namespace Quorvane::KVT {

namespace {

constexpr std::array devMissions = {"Engine", "Gameplay",     "Story/Quests", "Dialogs", "Level Design",
                                    "AI",     "World Design", "Graphic",      "Sound"};

bool contains(const auto& list, const auto& value) { return std::ranges::count(list, value) > 0; }

// --- research

// Rules and saved games look these up by their ids.
const std::map<std::string, std::string, std::less<>> fixedIds = {
    {"ResearchTopicItem", "New Topic"},
    {"textGraphics", "Text Based"},
    {"simpleSounds", "Basic Sound"},
    {"TwoDGraphicsV1", "2D Graphics V1"},
    {"TwoDGraphicsV2", "2D Graphics V2"},
    {"TwoDGraphicsV3", "2D Graphics V3"},
    {"TwoDGraphicsV4", "2D Graphics V4"},
    {"TwoDGraphicsV5", "2D Graphics V5"},
    {"ThreeDGraphicsV1", "3D Graphics V1"},
    {"ThreeDGraphicsV2", "3D Graphics V2"},
    {"ThreeDGraphicsV3", "3D Graphics V3"},
    {"ThreeDGraphicsV4", "3D Graphics V4"},
    {"ThreeDGraphicsV5", "3D Graphics V5"},
    {"ThreeDGraphicsV6", "3D Graphics V6"},
    {"ThreeDGraphicsV7", "3D Graphics V7"},
    {"MultiPlatformOptimized", "MultiPlatformOptimized"},
    {"MMOSupport", "mmoSupport"}};

constexpr std::array startItems = {"textGraphics", "TwoDGraphicsV1", "simpleSounds"};
constexpr std::array engineParts = {"TwoDGraphicsV2", "linearStory", "saveGame",
                                    "MMOSupport",     "sdk",         "MultiPlatformOptimized"};
constexpr std::array unlocks = {"ResearchTopicItem", "CustomEngine",  "MediumSizeGames", "LargeSizeGames",
                                "TargetAudience",    "Sequels",       "CasualGames",     "Marketing",
                                "MultiGenre",        "expansionPack", "MultiPlatform",   "ProductPlacement1"};
constexpr std::array projects = {"opportunityInternet",
                                 "grid",
                                 "ownConvention",
                                 "ThreeDGraphicsV6Project",
                                 "ThreeDGraphicsV7PRoject",
                                 "sublicenseEngines",
                                 "hardware",
                                 "MMO",
                                 "AAA",
                                 "AAAMarketingCampaign",
                                 "AAACustomHardware"};

void checkFeature(std::string_view entry, const ResearchItem& item, DataCheck& check) {
    check.expect(item.v && contains(ResearchItem::possibleBalanceFactors, *item.v), entry, "v",
                 "a balance class is expected: 1, 2, 4, 6, 8, 10, 12 or 14");
    check.expect(contains(devMissions, item.category), entry, "category",
                 "\"" + item.category + "\" is no development mission");
    check.expect(item.showXPGain.value_or(false), entry, "showXPGain", "without it the feature never levels");
    // The development screen takes whatever has a technology level for a graphics style.
    const bool isStyle = item.isGraphicStyle();
    check.expect(item.techLevel.has_value() == isStyle, entry, "techLevel",
                 "graphics styles have one, nothing else does");
    check.expect(!item.techLevel || (*item.techLevel >= 0 && *item.techLevel <= 7), entry, "techLevel",
                 "0 to 7 is expected");
    // A new company owns every item without a duration.
    check.expect(item.duration.has_value() != contains(startItems, entry), entry, "duration",
                 "what needs no research has none, everything else does");
    if (contains(engineParts, entry))
        check.expect(!item.enginePoints, entry, "enginePoints", "is an engine part");
}

void checkUnlock(std::string_view entry, const ResearchItem& item, DataCheck& check) {
    check.expect(!item.v, entry, "v", "an unlock has none: it would need a custom engine");
    check.expect(item.pointsCost.has_value(), entry, "pointsCost", "is missing");
    check.expect(item.duration.has_value(), entry, "duration", "is missing");
    check.expect(item.cost.has_value(), entry, "cost", "is missing");
    static constexpr std::array categories = {"Game Design", "Publishing", "Project Management", "Technology",
                                              "Special Items"};
    check.expect(contains(categories, item.category), entry, "category",
                 "\"" + item.category + "\" is not known");
}

void checkProject(std::string_view entry, const ResearchItem& item, DataCheck& check) {
    check.expect(item.pointsCost.value_or(0) > 0, entry, "pointsCost", "is missing");
    check.expect(item.targetZone == (entry == "AAACustomHardware" ? Zone::hardwareLab : Zone::researchLab),
                 entry, "targetZone", "is not the lab that can run it");
    check.expect(item.iconUri.starts_with("./images/projectIcons/superb/") && item.iconUri.ends_with(".png"),
                 entry, "iconUri", "is no project picture");
    check.expect(!item.description.empty(), entry, "description", "is missing");
}

// --- trainings

constexpr std::array trainingCategories = {"Management", "Specialists", "Teach and learn",
                                           "Practice, Practice, Practice", "Book studies"};

void checkSkillTraining(std::string_view entry, const ResearchItem& item, DataCheck& check) {
    check.expect(item.isSkillTraining, entry, "isSkillTraining", "is missing");
    check.expect(item.basePoints > 0, entry, "basePoints", "is missing");
    check.expect(item.maxP > 0, entry, "maxP", "is missing");
    check.expect(item.tF + item.dF + item.rF + item.sF > 0, entry, "tF, dF, rF, sF", "no skill is trained");
}

// --- platforms

void checkPlatform(const PlatformType& platform, DataCheck& check) {
    const std::string& entry = platform.id;
    check.expect(!platform.name.empty(), entry, "name", "is missing");
    check.expect(platform.techLevel >= 1 && platform.techLevel <= 8, entry, "techLevel",
                 "1 to 8 is expected");
    check.expect(platform.published.year > 0, entry, "published", "is missing");
    check.expect(platform.platformRetireDate > platform.published, entry, "platformRetireDate",
                 "is not after the release");
    check.expect(platform.startAmount > 0, entry, "startAmount", "is missing");
    check.expect(platform.unitsSold > 0, entry, "unitsSold", "is missing");
    check.expect(platform.iconUri.empty(), entry, "iconUri", "would hide the dated pictures");
    check.weights(entry, "genreWeightings", platform.genreWeightings.value_or(GenreWeightings()).weights, 6);
    check.weights(entry, "audienceWeightings",
                  platform.audienceWeightings.value_or(AudienceWeightings()).weights, 3);
    Date last = platform.published;
    for (const MarketKeyPointType& point : platform.marketKeyPoints) {
        check.expect(point.date > last && point.date < platform.platformRetireDate, entry, "marketKeyPoints",
                     point.date.ToString() + " is out of order");
        last = point.date;
    }
}

// --- missions

void checkDevMission(const StageMission& mission, DataCheck& check) {
    check.expect(mission.missionType == "dev", mission.id, "missionType", "\"dev\" is expected");
    check.expect(mission.designFactor > 0, mission.id, "designFactor", "is missing");
    check.expect(mission.technologyFactor > 0, mission.id, "technologyFactor", "is missing");
    check.weights(mission.id, "genreWeightings", mission.genreWeightings.value_or(GenreWeightings()).weights,
                  6);
}

void checkMarketing(const MarketingMission& mission, DataCheck& check) {
    check.id("MarketingMissions", mission.id);
    static constexpr std::array others = {"", "dev", "mission", BaseMission::typePreparation,
                                          BaseMission::typeBugFixing};
    check.expect(!contains(others, mission.missionType), mission.id, "missionType",
                 "it would count as a development stage");
    check.expect(mission.marketingFactor > 0, mission.id, "marketingFactor", "is missing");
    check.expect(mission.cost > 0, mission.id, "cost", "is missing");
}

}  // namespace

void checkData(const ResearchItems& research, DataCheck& check) {
    engine::forEachMember(research, [&](std::string_view entry, const ResearchItems::Item& item) {
        if (!item) return check.fault(entry, "", "is missing");
        check.id(entry, item->id);
        check.expect(!item->id.starts_with("DRMV") && !item->isConsole(), entry, "id", "is taken");
        check.expect(!item->name.empty(), entry, "name", "is missing");
        if (const auto fixed = fixedIds.find(entry); fixed != fixedIds.end())
            check.expect(item->id == fixed->second, entry, "id", "\"" + fixed->second + "\" is expected");
        const auto rule = contains(projects, entry)  ? checkProject
                          : contains(unlocks, entry) ? checkUnlock
                                                     : checkFeature;
        rule(entry, *item, check);
    });
}

void checkData(const TrainingItems& training, DataCheck& check) {
    engine::forEachMember(training, [&](std::string_view entry, const TrainingItems::Item& item) {
        if (!item) return check.fault(entry, "", "is missing");
        check.id(entry, item->id);
        check.expect(!item->id.starts_with("specialization_"), entry, "id", "is taken");
        check.expect(!item->name.empty(), entry, "name", "is missing");
        check.expect(item->pointsCost.has_value(), entry, "pointsCost", "is missing");
        check.expect(item->duration.value_or(0) > 0, entry, "duration", "is missing");
        check.expect(item->cost.has_value(), entry, "cost", "is missing");
        check.expect(contains(trainingCategories, item->category), entry, "category",
                     "\"" + item->category + "\" is not known");
        if (contains(std::span(trainingCategories).subspan(2), item->category))
            checkSkillTraining(entry, *item, check);
        if (entry == "postMortem" || entry == "codingContest")
            check.expect(item->id == entry, entry, "id", "\"" + std::string(entry) + "\" is expected");
    });
    if (training.postMortem)
        check.expect(training.postMortem->baseDuration == training.postMortem->duration, "postMortem",
                     "baseDuration", "the duration is expected");
}

void checkData(const PlatformItems& platforms, DataCheck& check) {
    bool canStart = false, hasPC = false;
    for (const auto* list : {&platforms.earlyPlatforms, &platforms.laterPlatforms})
        for (const auto& platform : *list) {
            check.id("platforms", platform->id);
            checkPlatform(*platform, check);
            canStart |= platform->published == Date{1, 1, 1} && platform->licencePrize == 0;
            hasPC |= platform->id == "PC";
        }
    check.expect(canStart, "", "", "no platform is free of charge in the first week");
    check.expect(hasPC, "", "", "the rules of the market need the platform \"PC\"");
}

void checkData(const Topics& topics, DataCheck& check) {
    check.expect(topics.topics.size() >= 4, "", "", "a company starts with four topics");
    for (const auto& topic : topics.topics) {
        check.id("topics", topic->id);
        check.expect(!topic->name.empty(), topic->id, "name", "is missing");
        check.weights(topic->id, "genreWeightings",
                      topic->genreWeightings.value_or(GenreWeightings()).weights, 6);
        check.weights(topic->id, "audienceWeightings",
                      topic->audienceWeightings.value_or(AudienceWeightings()).weights, 3);
        if (!topic->missionOverrides) continue;
        check.expect(topic->missionOverrides->Count() == 6, topic->id, "missionOverrides",
                     "a row for each genre is expected");
        for (const auto& row : topic->missionOverrides->data) {
            auto set = row.data;
            std::erase(set, 0);
            check.weights(topic->id, "missionOverrides", set, set.size());
            check.expect(row.data.size() == devMissions.size(), topic->id, "missionOverrides",
                         "a column for each development mission is expected");
        }
    }
}

void checkData(const MissionItems& missions, DataCheck& check) {
    std::vector<std::string> ids;
    for (const auto* stage : {&missions.Stage1Missions, &missions.Stage2Missions, &missions.Stage3Missions}) {
        check.expect(stage->size() == 3, "", "", "three missions are expected in each stage");
        for (const auto& mission : *stage) {
            check.id("missions", mission->id);
            checkDevMission(*mission, check);
            ids.push_back(mission->id);
        }
    }
    check.expect(std::ranges::equal(ids, devMissions), "", "",
                 "the nine development missions are expected in their order");
    for (const auto& mission : missions.MarketingMissions) checkMarketing(*mission, check);
    const auto is = [](const auto& mission, std::string_view type) {
        return mission && !mission->id.empty() && mission->missionType == type;
    };
    check.expect(is(missions.PreparationMission, BaseMission::typePreparation), "PreparationMission",
                 "missionType", "\"preparation\" is expected");
    check.expect(is(missions.BugFixingMission, BaseMission::typeBugFixing) &&
                     missions.BugFixingMission->id == BaseMission::typeBugFixing,
                 "BugFixingMission", "id", "\"BugFixing\" is expected, as the type too");
}

void checkData(const Names& names, DataCheck& check) {
    engine::forEachMember(names, [&](std::string_view entry, const Names::List& list) {
        check.expect(list.size() >= 12, entry, "", "a dozen names are expected at least");
        check.expect(std::set(list.begin(), list.end()).size() == list.size(), entry, "",
                     "a name occurs twice");
    });
}

}  // namespace Quorvane::KVT
