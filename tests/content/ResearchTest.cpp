#include "content/research/Research.h"

#include "app/helpers/KVTExtensions.h"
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

TEST_F(ResearchTest, EverythingCanBeResearched) {
    const auto listed = KVTExtensions::concat(research.getAllItems(), research.bigProjects());
    // Every company knows the first four, an event brings the fifth, and nothing the last two.
    const std::set<std::string_view> exceptions = {"ResearchTopicItem", "CustomEngine",      "textGraphics",
                                                   "simpleSounds",      "ProductPlacement1", "simpleAI",
                                                   "soundTrack"};
    const ResearchItems& items = research;
    ::engine::forEachMember(items, [&](std::string_view name, const Research::Item& item) {
        const bool canOpen = item->canResearch && KVTExtensions::contains(listed, item);
        EXPECT_NE(canOpen, exceptions.contains(name))
            << "no list has " << name << ", or nothing in ResearchRules.cpp opens it";
    });
}

TEST_F(ResearchTest, CopyProtectionIsListedWithTheEngine) {
    const auto items = research.GetByCategory(ResearchCategory::Engine);
    ASSERT_TRUE(items);
    EXPECT_EQ(items->front(), research.saveGame);
    EXPECT_EQ(items->back()->name, "Copy Protection V6");
    EXPECT_EQ(items->back()->v, 12);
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
