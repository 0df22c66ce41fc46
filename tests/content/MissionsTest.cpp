#include "content/missions/Missions.h"

#include "content/Topics.h"
#include "support/GameFixture.h"

namespace Quorvane::KVT {
namespace {

class MissionsTest : public GameFixture {
protected:
    Missions& missions = get<Missions>();
    GameGenre& genres = get<GameGenre>();
};

TEST_F(MissionsTest, ATopicOverridesTheWeightsOfItsMissions) {
    const auto sound = missions.getMissionWithId("Sound");
    const double own = sound->genreWeightings->weights[0];
    TopicType topic;
    topic.missionOverrides = MissionOverrides(std::vector(6, std::vector<double>(9)));
    (*topic.missionOverrides)(1, 8) = 0.6;
    const auto weight = [&](const BaseMission& mission, const GameGenreType& genre) {
        return missions.getGenreWeighting(mission, &topic, genre, nullptr);
    };
    EXPECT_EQ(weight(*sound, *genres.Action), own);
    EXPECT_EQ(weight(*sound, *genres.Adventure), 0.6);

    BaseMission copy;  // as it comes from a saved game
    copy.id = "Sound";
    EXPECT_EQ(weight(copy, *genres.Adventure), 0.6);
    copy.genreWeightings = GenreWeightings({1, 1, 1, 1, 1, 1});
    EXPECT_EQ(weight(copy, *genres.Adventure), 1);
}

TEST_F(MissionsTest, AnyStageAfterTheSecondIsTheThird) {
    EXPECT_EQ(&missions.GetStageMissions(7), &missions.Stage3Missions);
    EXPECT_EQ(missions.AllMissions().size(), 9 + missions.MarketingMissions.size() + 2);
    EXPECT_EQ(missions.getMissionWithId("nothing"), nullptr);
}

}  // namespace
}  // namespace Quorvane::KVT
