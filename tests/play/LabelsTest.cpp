#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "shots/Shots.h"

namespace {

using WayInLanguage = std::tuple<const Subject*, const char*>;
struct LabelsTest : testing::TestWithParam<WayInLanguage> {};

std::vector<const Subject*> checkedWays() {
    std::vector<const Subject*> ways = Subject::all();
    std::erase_if(ways, [](const Subject* subject) { return subject->kind != Subject::Way; });
    return ways;
}

// To see a fault: shots WAY --language=CODE
TEST_P(LabelsTest, AllFitAndAreLargeEnough) {
    const auto& [way, language] = GetParam();
    const engine::ReportCapture quiet([](engine::Severity, const std::string&) {});
    const TemporaryFolder folder;
    const Studio studio({folder.path.string(), "--labels", std::string("--language=") + language});
    way->draw(studio);
    for (const std::string& fault : studio.labelFaults()) ADD_FAILURE() << fault;
}

INSTANTIATE_TEST_SUITE_P(
    Ways, LabelsTest, testing::Combine(testing::ValuesIn(checkedWays()), testing::Values("en", "de", "ar")),
    [](const testing::TestParamInfo<WayInLanguage>& test) {
        return std::string(std::get<0>(test.param)->name) + "_" + std::get<1>(test.param);
    });

}  // namespace
