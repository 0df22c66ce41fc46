#include "model/persistence/SaveVersions.h"

#include <gtest/gtest.h>

#include <sstream>

#include "engine/data/Json.h"

namespace Quorvane::KVT {
namespace {

// "A r1 s2" is a state of company A, to which the first save of bout r and the second one of bout s led. "A
// w7" is one in week 7 from an earlier version, which doesn't remember its saves; "broken" cannot be read.
std::string textOf(const std::string& words) {
    std::istringstream in(words);
    std::string uid, word, week = "0";
    SaveClock clock;
    for (in >> uid; in >> word;)
        word[0] == 'w' ? void(week = word.substr(1))
                       : void(clock[word.substr(0, 1)] = std::stod(word.substr(1)));
    if (uid == "broken") return R"({"company":{"uid":)";
    return R"({"company":{"uid":")" + uid + R"(","currentWeek":)" + week + R"(,"name":")" + words +
           R"(","flags":{"lastSaves":)" + engine::toJson(clock) + "}}}";
}

std::string names(const SaveVersions& versions) {
    std::string all;
    for (const SaveVersion& version : versions)
        all += (all.empty() ? "" : ", ") + version.origin.summary.companyName;
    return all;
}

TEST(SaveVersions, NoStateIsLostThatNobodyWentOnFrom) {
    struct Case {
        const char* what;
        std::string company;              // of the slot, on this machine
        std::vector<std::string> states;  // this machine's first, then the shared folder's
        std::string loaded, moved;        // two are loaded: the player chooses
        DeletedSaves deleted = {};
    };
    const Case cases[] = {
        {"the usual", "A", {"A r2", "A r2"}, "A r2", ""},
        {"only another machine has it", "", {"A r2"}, "A r2", ""},
        {"played on elsewhere", "A", {"A r2", "A r2 s1"}, "A r2 s1", ""},
        {"the folder missed the last saves", "A", {"A r5", "A r2"}, "A r5", ""},
        {"the folder came back older, after a restart", "A", {"A r2 t3", "A r2"}, "A r2 t3", ""},
        {"two machines went on from one state", "A", {"A r2 t1", "A r2 s1"}, "A r2 t1, A r2 s1", ""},
        {"so did two copies of one data folder", "A", {"A r2 t1", "A r2 u9"}, "A r2 t1, A r2 u9", ""},
        {"a data folder restored from a copy", "A", {"A r2 t1", "A r2 s9"}, "A r2 t1, A r2 s9", ""},
        {"the player has chosen", "A", {"A r2 t1", "A r2 s1", "A r2 t1 s1 v1"}, "A r2 t1 s1 v1", ""},
        {"three machines", "A", {"A r1", "A s1", "A t1", "A s1 t1 u1"}, "A r1, A s1 t1 u1", ""},
        {"an earlier version went on from an older state", "A", {"A r2", "A w64"}, "A r2, A w64", ""},
        {"the file here is damaged", "A", {"broken", "A r2"}, "A r2", ""},
        {"the file there is damaged", "A", {"A r2", "broken"}, "A r2", ""},
        {"two companies in one slot", "A", {"A r1", "B s1"}, "A r1", "B s1"},
        {"the same, seen from a third machine", "", {"A r1", "B s2"}, "B s2", "A r1"},
        {"deleted here, the folder comes back with it", "", {"A r2"}, "", "", {{"A", {{"r", 2}}}}},
        {"deleted and replaced meanwhile", "B", {"B s1", "A r2"}, "B s1", "", {{"A", {{"r", 2}}}}},
        {"deleted elsewhere, but played on", "A", {"A r2 t1"}, "A r2 t1", "", {{"A", {{"r", 2}}}}},
        {"replaced elsewhere by another company", "A", {"A r2", "B s1"}, "B s1", "", {{"A", {{"r", 2}}}}},
        {"nothing", "", {}, "", ""},
    };
    for (const Case& each : cases) {
        SaveVersions versions;
        for (const std::string& state : each.states)
            if (auto version = SaveVersion::read(textOf(state))) versions.push_back(std::move(*version));
        const SaveDecision decision = decide(each.company, versions, each.deleted);
        EXPECT_EQ(names(decision.own), each.loaded) << each.what;
        EXPECT_EQ(names(decision.others), each.moved) << each.what;
    }
}

// Whatever two or three machines do, every state is continued by one that is offered, or was deleted.
TEST(SaveVersions, EveryStateLeadsToOneThatIsOffered) {
    std::vector<std::string> clocks{"r1", "r2", "r1 s1", "r2 s1", "r1 s2", "s1", "r2 s2", "t1", "r1 t1"};
    for (unsigned chosen = 1; chosen < 1u << clocks.size(); ++chosen) {
        SaveVersions versions;
        for (std::size_t i = 0; i < clocks.size(); ++i)
            if (chosen >> i & 1) versions.push_back(*SaveVersion::read(textOf("A " + clocks[i])));
        const SaveDecision decision = decide("A", versions, {});
        for (const SaveVersion& version : versions)
            ASSERT_TRUE(std::ranges::any_of(decision.own, [&](const auto& each) {
                return each.origin.continues(version.origin);
            })) << names(versions);
        for (const SaveVersion& one : decision.own)
            for (const SaveVersion& other : decision.own)
                ASSERT_TRUE(&one == &other || !one.origin.continues(other.origin)) << names(versions);
    }
}

}  // namespace
}  // namespace Quorvane::KVT
