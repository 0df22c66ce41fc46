#include <set>
#include <tuple>

#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {
namespace {

struct HiringTest : HostTest {
    std::vector<ApplicantData> search(double ratio, std::string test = {}, std::optional<double> seed = {}) {
        FindStaffData search;
        search.ratio = ratio;
        search.tests = std::move(test);
        search.seed = seed;
        search.slot = 3;
        office.manager->uiSettings.findStaffData = search;
        return ui->_generateJobApplicants();
    }

    BusyOffice office{host, 2, 3};
    engine::Inject<UI> ui;
};

TEST_F(HiringTest, ABigSearchFindsMorePeople) {
    const std::pair<double, std::size_t> cases[] = {{0, 2}, {0.3, 3}, {0.8, 5}, {1, 5}};
    for (const auto& [ratio, count] : cases) EXPECT_EQ(search(ratio).size(), count) << ratio;
}

TEST_F(HiringTest, ASearchMeetsTheSamePeopleAgain) {
    const auto applicants = search(1);
    const auto again = ui->_generateJobApplicants();
    ASSERT_EQ(again.size(), applicants.size());
    std::set<int> heads;
    for (const auto& member : office.company().staff) heads.insert(member->flags.head);
    for (std::size_t i = 0; i < again.size(); ++i) {
        EXPECT_EQ(again[i].name, applicants[i].name);
        EXPECT_EQ(again[i].body, applicants[i].body);
        EXPECT_EQ(again[i].head, applicants[i].head);
        EXPECT_TRUE(heads.insert(again[i].head).second) << "two look alike";
        EXPECT_EQ(again[i].salary, applicants[i].salary);
    }
}

// A save holds only the seed, so the order of the draws is part of its format. This seed meets refusals, a
// raised spread and somebody famous.
TEST_F(HiringTest, ASeedStandsForTheSamePeopleInEveryVersion) {
    using Person = std::tuple<int, int, int, int, Sex, bool>;  // design, research, speed, salary, sex, famous
    std::vector<Person> met;
    for (const ApplicantData& each : search(0.5, {}, 4))
        met.emplace_back(int(each.designFactor * 500), int(each.researchFactor * 500),
                         int(each.speedFactor * 500), int(each.salary), each.sex, each.isFamous);
    const std::vector<Person> expected{
        {218, 134, 294, 17000, Sex::male, false},
        {144, 395, 281, 22000, Sex::female, true},
        {77, 179, 113, 10000, Sex::male, false},
        {506, 222, 377, 35000, Sex::male, false},
    };
    EXPECT_EQ(met, expected);
}

TEST_F(HiringTest, ApplicantsKeepWithinTheirLimits) {
    std::set<std::string> famous;
    for (int seed = 0; seed < 300; ++seed) {
        std::set<std::string> names;
        for (const auto& member : office.company().staff) names.insert(member->name);
        for (const ApplicantData& applicant : search(0.6, "GameDemo", seed)) {
            EXPECT_TRUE(names.insert(applicant.name).second) << applicant.name;
            const double points = applicant.designFactor + applicant.technologyFactor;
            EXPECT_GE(std::min(applicant.designFactor, applicant.technologyFactor), 0.299 * points);
            const double level = std::round(points * 500 / 200);
            EXPECT_GE(applicant.salary, 8000 * level - 1000);
            EXPECT_LE(applicant.salary, 12000 * level);
            EXPECT_EQ(std::fmod(applicant.salary, 1000), 0);
            if (applicant.isFamous) famous.insert(applicant.name);
        }
    }
    EXPECT_GT(famous.size(), 10u);
}

TEST_F(HiringTest, ANewMemberTakesTheDeskAndTheOthersTime) {
    for (const auto& member : office.company().staff) member->efficiency = 1;
    office.manager->gameTime = 40000;
    ApplicantData applicant = search(0.5).front();
    applicant.qualityFactor = 0.55;
    ui->_hireStaff(applicant);
    office.driver.frames(2);

    const Character& member = *office.company().staff.back();
    EXPECT_EQ(member.name, applicant.name);
    EXPECT_EQ(member.slot, 3);
    EXPECT_EQ(member.flags.head, applicant.head) << "not the person in the photo";
    EXPECT_EQ(member.getLevel(), 2);
    EXPECT_EQ(member.flags.nextVacation, 40000 + 192000);
    EXPECT_EQ(member.flags.workload, 0) << "without one it would learn next to nothing from this game";
    EXPECT_LT(member.efficiency, 0.1);
    EXPECT_NEAR(office.company().staff[0]->efficiency, 0.6, 0.01);
    EXPECT_FALSE(office.manager->uiSettings.findStaffData);
    EXPECT_TRUE(office.company().flags.mediumContractsScheduled);
}

}  // namespace
}  // namespace Quorvane::KVT
