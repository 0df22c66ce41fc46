#include <gtest/gtest.h>

#include <boost/json.hpp>

#include "content/Names.h"
#include "content/Topics.h"
#include "content/data/BalancingData.h"
#include "content/data/DataCheck.h"
#include "content/data/ResearchItemImportable.h"
#include "content/missions/MissionSettings.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "engine/services/Assets.h"

namespace Quorvane::KVT {
namespace {

std::string dataFile(const std::string& name) { return engine::Assets().text("data/" + name).value(); }

void import(const std::string& file, const std::string& text) {
    Research research;
    Training training;
    Platforms platforms;
    Topics topics;
    Missions missions;
    MissionSettings settings;
    Names names;
    if (file == "research.json") ResearchImportable(file, text).ToImportedType(research);
    if (file == "training.json") TrainingImportable(file, text).ToImportedType(training);
    if (file == "platforms.json") PlatformsImportable(file, text).ToImportedType(platforms);
    if (file == "topics.json") Importable<Topics>(file, text).ToImportedType(topics);
    if (file == "missions.json") importMissions(file, text, missions, settings);
    if (file == "names.json") Importable<Names>(file, text).ToImportedType(names);
}

const std::vector<std::string> files = {"research.json", "training.json", "platforms.json",
                                        "topics.json",   "missions.json", "names.json"};

TEST(Data, EveryFileIsFreeOfFaults) {
    for (const std::string& file : files) EXPECT_NO_THROW(import(file, dataFile(file)));
}

// --- what the checker says of a file with one fault in it

struct Fault {
    std::string file, from, to, report;
};

class DataFault : public testing::TestWithParam<Fault> {};

TEST_P(DataFault, IsReportedWithItsPlace) {
    const Fault& fault = GetParam();
    std::string text = dataFile(fault.file);
    const std::size_t at = text.find(fault.from);
    ASSERT_NE(at, text.npos) << "the file no longer holds " << fault.from;
    text.replace(at, fault.from.size(), fault.to);
    try {
        import(fault.file, text);
        FAIL() << "the fault went unnoticed";
    } catch (const DataError& e) {
        const std::string_view report = e.what();
        EXPECT_TRUE(report.starts_with(fault.file + ": ") && report.ends_with(fault.report)) << report;
    }
}

INSTANTIATE_TEST_SUITE_P(
    , DataFault,
    testing::Values(
        Fault{"research.json", "\"mono\":", "\"monno\":", "mono: is missing"},
        Fault{"research.json", "\"id\": \"2D Graphics V3\"", "\"id\": \"2D Graphics V2\"",
              "TwoDGraphicsV3: id: \"2D Graphics V2\" is taken\n"
              "research.json: TwoDGraphicsV3: id: \"2D Graphics V3\" is expected"},
        Fault{"research.json", "\"v\": 14", "\"v\": 13",
              "ThreeDGraphicsV6: v: a balance class is expected: 1, 2, 4, 6, 8, 10, 12 or 14"},
        Fault{"research.json", "\"pointsCost\": 40, ", "", "CustomEngine: pointsCost: is missing"},
        Fault{"research.json", "\"category\": \"AI\"", "\"category\": \"Artificial Intelligence\"",
              "simpleAI: category: \"Artificial Intelligence\" is no development mission"},
        Fault{"training.json", "\"Book studies\"", "\"Book Studies\"",
              "holisticTraining: category: \"Book Studies\" is not known"},
        Fault{"platforms.json", "\"published\": \"7/7/1\"", "\"published\": \"7/7\"",
              "laterPlatforms[3].published: a date has a year, a month and a week"},
        Fault{"platforms.json", "\"id\": \"TES\"", "\"id\": \"G64\"", "platforms: id: \"G64\" is taken"},
        Fault{"topics.json", "[1, 0.6, 0.6, 1, 0.8, 1]", "[1, 0.6, 0.6, 1, 0.8]",
              "Sports: genreWeightings: 6 weights are expected"},
        Fault{"topics.json", "[1, 1, 0.8]", "[1, 1, 0.85]",
              "Sports: audienceWeightings: a weight is none of 0.6, 0.7, 0.8, 0.9 and 1"},
        Fault{"missions.json", "\"missionType\": \"marketing\"", "\"missionType\": \"mission\"",
              "MagazineAdvert: missionType: it would count as a development stage"},
        Fault{"names.json", "\"Michael\"", "\"Jacob\"", "maleFirst: a name occurs twice"}));

TEST(Data, AFileWithAFaultChangesNothing) {
    Research research;
    ResearchImportable("research.json", dataFile("research.json")).ToImportedType(research);
    const auto before = research.textGraphics;
    EXPECT_THROW(ResearchImportable("research.json", "{}").ToImportedType(research), DataError);
    EXPECT_THROW(ResearchImportable("research.json", "{").ToImportedType(research), DataError);
    EXPECT_EQ(research.textGraphics, before);
}

TEST(Data, AnItemOfTheNarrowShapeFillsOnlyItsOwnMembers) {
    ResearchItem item;
    item.subCategory = "DRM";
    item.duration = 5;
    engine::fromJson<ResearchItemImportable>(R"({"id": "mono", "v": 2, "pointsCost": 12})")
        .ToImportedType(item);
    EXPECT_EQ(item.id, "mono");
    EXPECT_EQ(item.v, 2);
    EXPECT_EQ(item.pointsCost, 12);
    EXPECT_EQ(item.lastSpawnTick, 0);
    EXPECT_FALSE(item.duration);
    EXPECT_EQ(item.subCategory, "DRM");
}

// --- misspelt members would be skipped silently

template <class Record>
void expectMembersOf(const boost::json::object& object, const std::string& place) {
    std::set<std::string_view> known;
    const Record record{};
    engine::forEachMember(record, [&](std::string_view name, const auto&) { known.insert(name); });
    for (const auto& member : object)
        EXPECT_TRUE(known.contains(std::string_view(member.key())))
            << place << ": nothing reads " << member.key();
}

template <class Record>
void expectMembersInside(const boost::json::value& value, const std::string& place) {
    if (const auto* list = value.if_array())
        for (const auto& item : *list) expectMembersOf<Record>(item.as_object(), place);
    else if (const auto* object = value.if_object())
        for (const auto& item : *object)
            expectMembersOf<Record>(item.value().as_object(), place + ": " + std::string(item.key()));
}

TEST(Data, EveryMemberIsKnown) {
    for (const char* file : {"research.json", "training.json"})
        expectMembersInside<ResearchItem>(boost::json::parse(dataFile(file)), file);
    expectMembersOf<ResearchItems>(boost::json::parse(dataFile("research.json")).as_object(),
                                   "research.json");
    expectMembersOf<TrainingItems>(boost::json::parse(dataFile("training.json")).as_object(),
                                   "training.json");
    const auto platforms = boost::json::parse(dataFile("platforms.json"));
    for (const auto& list : platforms.as_object())
        expectMembersInside<PlatformType>(list.value(), "platforms.json");
    expectMembersInside<TopicType>(boost::json::parse(dataFile("topics.json")).at("topics"), "topics.json");
    const auto missions = boost::json::parse(dataFile("missions.json"));
    expectMembersOf<MissionSettings>(missions.at("settings").as_object(), "missions.json: settings");
    for (const auto& list : missions.as_object())
        if (list.value().is_array()) expectMembersInside<MarketingMission>(list.value(), "missions.json");
}

}  // namespace
}  // namespace Quorvane::KVT
