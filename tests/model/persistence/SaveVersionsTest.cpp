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

struct State {
    std::string words, name = "1L0", machine = {};
};
SaveVersions versionsOf(const std::vector<State>& states) {
    SaveVersions versions;
    for (const State& state : states)
        if (const auto origin = SaveOrigin::read(textOf(state.words)))
            versions.push_back({*origin, state.name, state.machine});
    return versions;
}

// "1: A r2 | A s1, 2: B s1" - the slots, and what a load of each offers
std::string shown(const std::vector<SavedCompany>& companies) {
    std::map<std::string, std::string> slots;
    for (const SavedCompany& company : companies)
        for (const SaveVersion& state : company.states) {
            std::string& all = slots[company.slot.empty() ? "waits" : company.slot];
            all += (all.empty() ? "" : " | ") + state.origin.summary.companyName;
        }
    std::string text;
    for (const auto& [slot, states] : slots) text += (text.empty() ? "" : ", ") + slot + ": " + states;
    return text;
}

TEST(SaveVersions, ThePlayerSeesEveryStateThatNobodyWentOnFrom) {
    const std::string pc = "pc", laptop = "laptop";
    struct Case {
        const char* what;
        std::vector<State> states;  // this machine's first
        std::string shown;
        DeletedSaves deleted = {};
    };
    const Case cases[] = {
        {"nothing", {}, ""},
        {"the usual", {{"A r2"}, {"A r1", "1"}, {"A r2", "1L0", pc}}, "1: A r2"},
        {"only another machine has it", {{"A r2", "4L0", pc}}, "1: A r2"},
        {"played on elsewhere, in another slot", {{"A r2"}, {"A r2 s1", "3L0", pc}}, "1: A r2 s1"},
        {"the folder missed the last saves", {{"A r5"}, {"A r2", "1L0", pc}}, "1: A r5"},
        {"the folder came back older, after a restart", {{"A r2 t3"}, {"A r2", "1L0", pc}}, "1: A r2 t3"},
        {"two machines went on from one state",
         {{"A r2 t1"}, {"A r2 s1", "1L0", pc}},
         "1: A r2 t1 | A r2 s1"},
        {"a data folder restored from a copy", {{"A r2 t1"}, {"A r2 s9", "1L0", pc}}, "1: A r2 t1 | A r2 s9"},
        {"one of them lies beside", {{"A r2 t1"}, {"A r2 s1", "1L0_1"}}, "1: A r2 t1 | A r2 s1"},
        {"the player has chosen",
         {{"A r2 t1"}, {"A r2 s1", "1L0", pc}, {"A r2 t1 s1 v1", "1L0", laptop}},
         "1: A r2 t1 s1 v1"},
        {"three machines",
         {{"A r1"}, {"A s1", "1L0", pc}, {"A t1", "1L0", laptop}, {"A s1 t1 u1", "2L0", "x"}},
         "1: A r1 | A s1 t1 u1"},
        {"an earlier version went on from an older state", {{"A r2"}, {"A w64", "auto"}}, "1: A r2 | A w64"},
        {"the file here is damaged", {{"broken"}, {"A r2", "1L0", pc}}, "1: A r2"},
        {"only the automatic save has the latest state", {{"A r1", "1"}, {"A r2", "auto"}}, "1: A r2"},
        {"a snapshot is no company", {{"A r1", "1L1"}}, ""},
        {"two machines founded companies there", {{"A r1"}, {"B s1", "1L0", pc}}, "1: A r1, 2: B s1"},
        {"the same, seen from a third machine",
         {{"A r1", "1L0", laptop}, {"B s2", "1L0", pc}},
         "1: B s2, 2: A r1"},
        {"more than the slots",
         {{"A r1"}, {"B s1", "2L0"}, {"C t1", "3L0"}, {"D u1", "4L0"}, {"E v1", "5L0"}, {"F w1", "1L0", pc}},
         "1: A r1, 2: B s1, 3: C t1, 4: D u1, 5: E v1, waits: F w1"},
        {"deleted here, the folder comes back with it", {{"A r2", "1L0", pc}}, "", {{"A", {{"r", 2}}}}},
        {"deleted and replaced meanwhile", {{"B s1"}, {"A r2", "1L0", pc}}, "1: B s1", {{"A", {{"r", 2}}}}},
        {"deleted elsewhere, but played on", {{"A r2 t1"}}, "1: A r2 t1", {{"A", {{"r", 2}}}}},
        {"deleted elsewhere, and the slot used again",
         {{"A r2"}, {"A r2", "auto"}, {"B s1", "1L0", pc}},
         "1: B s1",
         {{"A", {{"r", 2}}}}},
        {"one of two states deleted",
         {{"A r2 t1"}, {"A r2 s1", "1L0", pc}},
         "1: A r2 s1",
         {{"A", {{"r", 2}, {"t", 1}}}}},
    };
    for (const Case& each : cases)
        EXPECT_EQ(shown(companiesIn(versionsOf(each.states), each.deleted)), each.shown) << each.what;
}

TEST(SaveVersions, ACompanyStaysWhereItWasShown) {
    const SaveVersions versions = versionsOf({{"A r1", "1L0", "pc"}, {"B s2", "1L0", "laptop"}});
    EXPECT_EQ(shown(companiesIn(versions, {})), "1: B s2, 2: A r1");
    EXPECT_EQ(shown(companiesIn(versions, {}, {{"A", "1"}})), "1: A r1, 2: B s2");
}

// Whatever two or three machines do, every state is continued by one that is offered.
TEST(SaveVersions, EveryStateLeadsToOneThatIsOffered) {
    std::vector<std::string> clocks{"r1", "r2", "r1 s1", "r2 s1", "r1 s2", "s1", "r2 s2", "t1", "r1 t1"};
    for (unsigned chosen = 1; chosen < 1u << clocks.size(); ++chosen) {
        std::vector<State> states;
        for (std::size_t i = 0; i < clocks.size(); ++i)
            if (chosen >> i & 1) states.push_back({"A " + clocks[i]});
        const SaveVersions versions = versionsOf(states), newest = newestOf(versions);
        for (const SaveVersion& version : versions)
            ASSERT_TRUE(std::ranges::any_of(newest, [&](const auto& each) {
                return each.origin.continues(version.origin);
            })) << chosen;
        for (const SaveVersion& one : newest)
            for (const SaveVersion& other : newest)
                ASSERT_TRUE(&one == &other || !one.origin.continues(other.origin)) << chosen;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
