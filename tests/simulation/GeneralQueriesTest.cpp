#include "content/Topics.h"
#include "content/research/Research.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class GeneralQueries : public CompanyFixture {};

TEST_F(GeneralQueries, DatesStretchWithTheCareer) {
    struct Case {
        const char* date;
        double plain, stretched;
    };
    const Case cases[] = {
        {"1/1/1", 0, 0}, {"1/1/2", 1, 2}, {"1/1/4", 3, 4}, {"2/1/1", 48, 72}, {"1/1", 0, 0}};
    for (const Case& c : cases) {
        manager->flags.gameLengthModifier = 1;
        EXPECT_EQ(general->getWeekFromDateString(c.date), c.plain) << c.date;
        manager->flags.gameLengthModifier = 1.5;
        EXPECT_EQ(general->getWeekFromDateString(c.date), c.stretched) << c.date;
        EXPECT_EQ(general->getWeekFromDateString(c.date, true), c.plain) << c.date;
    }
}

TEST_F(GeneralQueries, ACompanySeesTheNextFourTopicsOfItsOwnOrder) {
    const auto order = general->getTopicOrder(company());
    EXPECT_EQ(general->getTopicOrder(company()), order);
    EXPECT_EQ(company().randomCalled, 0);
    EXPECT_EQ(order.size(), get<Topics>().topics.size());

    company().topics = {order[0], order[2]};
    auto running = std::make_shared<ResearchItem>();
    running->topicId = order[1]->id;
    manager->currentResearches = {running};
    EXPECT_EQ(general->getTopicsAvailableForResearch(company()),
              (General::TopicList{order[3], order[4], order[5], order[6]}));
    company().seedRandom(8);
    EXPECT_NE(general->getTopicOrder(company()), order);
}

TEST_F(GeneralQueries, EnginePartsComeWithTheFirstEngine) {
    const Research& research = get<Research>();
    company().researchCompleted = {research.stereo, research.BetterUI, research.surround};
    EXPECT_TRUE(general->getAvailableEngineParts(company()).empty());
    company().researchCompleted.push_back(research.CustomEngine);
    EXPECT_EQ(general->getAvailableEngineParts(company()),
              (General::ResearchItems{research.TwoDGraphicsV2, research.linearStory, research.saveGame,
                                      research.stereo, research.surround}));
    EXPECT_EQ(general->getAvailableFeaturesForConsole(), (General::ResearchItems{research.surround}));
}

}  // namespace
}  // namespace Quorvane::KVT
