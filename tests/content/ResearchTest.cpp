#include "content/research/Research.h"

#include "engine/core/Log.h"
#include "support/GameFixture.h"

namespace Quorvane::KVT {
namespace {

class ResearchTest : public GameFixture {
protected:
    Research& research = get<Research>();
    std::vector<std::string> reports;
    engine::ReportCapture capture{
        [this](engine::Severity, const std::string& text) { reports.push_back(text); }};
};

TEST_F(ResearchTest, ListsWhatCanBeResearched) {
    const auto& all = research.getAllItems();
    EXPECT_EQ(all.size(), 86u);
    EXPECT_EQ(std::ranges::count(all, research.simpleAI), 0);
    EXPECT_EQ(std::ranges::count(all, research.AAA), 0);
    const auto engine = research.GetByCategory(ResearchCategory::Engine);
    ASSERT_TRUE(engine);
    EXPECT_EQ(engine->size(), 17u);
    EXPECT_EQ(engine->back()->name, "Copy Protection V6");
    EXPECT_EQ(engine->back()->v, 12);
}

TEST_F(ResearchTest, FindsTheCategoryOfAText) {
    const std::pair<const char*, ResearchCategory> cases[] = {
        {"Story/Quests", ResearchCategory::Story},         {"Dialogs", ResearchCategory::Dialogues},
        {"Artificial Intelligence", ResearchCategory::AI}, {"AI", ResearchCategory::AI},
        {"Level Design", ResearchCategory::LevelDesign},   {"DRM", ResearchCategory::General}};
    for (const auto& [text, category] : cases) EXPECT_EQ(research.GetCategory(text), category) << text;
    EXPECT_TRUE(reports.empty());
    EXPECT_EQ(research.GetCategory("level design"), ResearchCategory::General);
    EXPECT_EQ(research.GetCategory(""), ResearchCategory::General);
    EXPECT_FALSE(research.GetByCategory(ResearchCategory::Cash));
    ASSERT_EQ(reports.size(), 3u);
    EXPECT_NE(reports[2].find("Invalid category: Cash"), std::string::npos);
}

}  // namespace
}  // namespace Quorvane::KVT
