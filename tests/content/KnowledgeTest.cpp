#include "content/Knowledge.h"

#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class KnowledgeTest : public CompanyFixture {
protected:
    Knowledge& knowledge = get<Knowledge>();
    GameGenre& genres = get<GameGenre>();
    Game& game = startGame(genres.Action);
};

TEST_F(KnowledgeTest, ASecondGenreCoversTheFirstAlone) {
    game.secondGenre = genres.RPG;
    knowledge.setComboKnowledge(company(), game);
    knowledge.setComboKnowledge(company(), game);
    game.secondGenre = nullptr;
    knowledge.setComboKnowledge(company(), game);
    EXPECT_EQ(company().knowledge->combos->size(), 1u);
    EXPECT_EQ(knowledge.playerKnowledge->combos->size(), 1u);
    game.secondGenre = genres.Strategy;
    EXPECT_FALSE(knowledge.hasComboKnowledge(company(), game));
}

TEST_F(KnowledgeTest, RatesHalvesToTheEvenNeighbour) {
    const std::pair<double, ComboRating> cases[] = {{1, ComboRating::Great},  {0.95, ComboRating::Great},
                                                    {0.9, ComboRating::Good}, {0.85, ComboRating::Okay},
                                                    {0.7, ComboRating::Bad},  {0.6, ComboRating::Terrible}};
    for (const auto& [factor, rating] : cases) EXPECT_EQ(Knowledge::GetComboRating(factor), rating) << factor;
    EXPECT_EQ(Knowledge::getMissionWeightingDisplayText(0.8, false), "-");
    EXPECT_EQ(Knowledge::getMissionWeightingDisplayText(0.8, true), "not very important");
    EXPECT_EQ(Knowledge::getMissionWeightingDisplayText(1.1, false), "");
    EXPECT_EQ(Knowledge::getMissionWeightingDisplayText(0.5, false), "");
}

TEST_F(KnowledgeTest, AMissionsHintKnowsWhetherTheTopicWasTheSame) {
    const BaseMission& sound = *get<Missions>().getMissionWithId("Sound");
    EXPECT_FALSE(knowledge.getMissionWeightingHint(sound, game));
    knowledge.setMissionWeightingKnowledge(company(), sound, game);
    ASSERT_TRUE(knowledge.getMissionWeightingHint(sound, game));
    EXPECT_TRUE(knowledge.getMissionWeightingHint(sound, game)->exactMatch);
    game.topic = get<Topics>().topics.back();
    ASSERT_TRUE(knowledge.getMissionWeightingHint(sound, game));
    EXPECT_FALSE(knowledge.getMissionWeightingHint(sound, game)->exactMatch);
}

TEST_F(KnowledgeTest, APlatformShowsOnlyTheGenresThatWereLearned) {
    const auto pc = get<Platforms>().earlyPlatforms.front();
    EXPECT_FALSE(knowledge.getPlatformGenreHintHtml(company(), *pc));
    knowledge.setPlatformGenreWeightingKnowledge(company(), *pc, *genres.Adventure);
    const auto hints = knowledge.getPlatformGenreHintHtml(company(), *pc);
    ASSERT_TRUE(hints);
    ASSERT_EQ(hints->size(), 5u);  // casual games are not known yet
    EXPECT_FALSE((*hints)[0].second);
    EXPECT_EQ((*hints)[1].second, "<color=green><b>+++</b></color>");
    EXPECT_FALSE((*hints)[2].second);
}

TEST_F(KnowledgeTest, AudienceHintsNeedTheTargetAudience) {
    const auto g64 = get<Platforms>().earlyPlatforms[1];
    knowledge.setPlatformAudienceWeightingKnowledge(company(), g64, "young");
    EXPECT_FALSE(knowledge.getPlatformAudienceHintHtml(company(), *g64));
    company().researchCompleted.push_back(get<Research>().TargetAudience);
    const auto hints = knowledge.getPlatformAudienceHintHtml(company(), *g64);
    ASSERT_TRUE(hints);
    EXPECT_EQ((*hints)[0], "<color=green><b>++</b></color>");
    EXPECT_FALSE((*hints)[1]);
}

TEST_F(KnowledgeTest, ATrainingShowsItsStrongestSkillFirst) {
    ResearchItem training;
    training.id = "course";
    training.dF = training.tF = 0.5;
    training.sF = 1;
    EXPECT_FALSE(knowledge.getTrainingKnowledgeHtml(training));
    knowledge.setTrainingKnowledge(training);
    const auto hints = knowledge.getTrainingKnowledgeHtml(training).value();
    std::string text;
    for (const auto& hint : hints) text += hint.name + hint.value + " ";
    EXPECT_EQ(text, "Speed+++ Technology++ Design++ Research ");
}

TEST_F(KnowledgeTest, ACompanyCanShareThePlayersKnowledge) {
    ResearchItem training;
    training.id = "course";
    knowledge.setTrainingKnowledge(training);
    EXPECT_FALSE(knowledge.playerKnowledge->trainingKnowledge);
    knowledge.usePlayerKnowledge(company());
    knowledge.setTrainingKnowledge(training);
    EXPECT_EQ(knowledge.playerKnowledge->trainingKnowledge->size(), 1u);
    EXPECT_FALSE(knowledge.isPlayerKnowledgeAvailable());
    knowledge.setComboKnowledge(company(), game);
    EXPECT_EQ(knowledge.playerKnowledge->combos->size(), 1u);
    EXPECT_TRUE(knowledge.isPlayerKnowledgeAvailable());
}

}  // namespace
}  // namespace Quorvane::KVT
