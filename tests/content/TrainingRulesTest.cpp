#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Topics.h"
#include "content/training/Training.h"
#include "model/Notification.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class TrainingRules : public CompanyFixture {
protected:
    TrainingRules() { engine.services.single<GameConfig>("GameConfig"); }
    bool isOffered(const Character& member, const std::string& id) {
        return KVTExtensions::findById(training.getAvailableTraining(member), id) != nullptr;
    }
    Training& training = get<Training>();
    Character& player = *company().staff.front();
};

TEST_F(TrainingRules, BooksAreOpenToEveryone) {
    EXPECT_EQ(training.getAvailableTraining(player), training.bookStudiesItems());
}

TEST_F(TrainingRules, ThePlayerLearnsToLeadInTheFirstRealOffice) {
    company().currentLevel = 2;
    EXPECT_TRUE(isOffered(player, "managementL1"));
    EXPECT_FALSE(isOffered(*hire(), "managementL1"));
    training.managementL1->completeTraining(player);
    EXPECT_EQ(company().maxStaff, 5);
    EXPECT_NE(company().notifications.back()->text.find("then tap the"), std::string::npos);
    EXPECT_FALSE(isOffered(player, "managementL1"));
}

TEST_F(TrainingRules, ASpecialisationIsListedBeforeTheSkillsSuffice) {
    const auto member = hire();
    member->experience = 4400;  // level 7
    EXPECT_TRUE(isOffered(*member, "specialization_Sound"));
    const auto sound = training.getSpecializationTrainings().back();
    member->designFactor = sound->requiredD / 500;
    member->technologyFactor = 2;
    EXPECT_FALSE(sound->canUseTraining(*member, company()));
    member->designFactor += 0.01;
    EXPECT_TRUE(sound->canUseTraining(*member, company()));
    sound->completeTraining(*member);
    EXPECT_EQ(member->flags.expert, "Sound");
    EXPECT_FALSE(isOffered(*member, "specialization_Sound"));
}

TEST_F(TrainingRules, BoostLevelsFollowEachOther) {
    const auto member = hire();
    member->experience = 3400;  // level 6
    member->designFactor = 1.4;
    member->boostRechargeProgress = 0.5;
    EXPECT_TRUE(isOffered(*member, "boostL1"));
    EXPECT_FALSE(isOffered(*member, "boostL2"));
    training.boostL1->completeTraining(*member);
    EXPECT_EQ(member->boostRechargeProgress, 0);
    EXPECT_FALSE(isOffered(*member, "boostL1"));
    EXPECT_TRUE(isOffered(*member, "boostL2"));
}

TEST_F(TrainingRules, ATimelyPatchTurnsTheComplaintIntoPraise) {
    company().flags.patchData = PatchDataType();
    company().flags.patchData->gameName = "Moonbeam";
    company().flags.patchData->fansChange = 101;
    auto complaint = std::make_shared<Notification>("News", "What a mess!");
    complaint->flags = NotificationFlags{true};
    company().notifications = {complaint};
    training.patchGame->completeTraining(player);
    EXPECT_NE(complaint->text.find("much needed patch for Moonbeam"), std::string::npos);
    EXPECT_EQ(complaint->actions.size(), 1u);
    EXPECT_EQ(company().fansChange, 0);

    company().notifications.clear();
    training.patchGame->completeTraining(player);
    EXPECT_EQ(company().notifications.size(), 1u);
    EXPECT_EQ(company().fansChange, 50);
}

TEST_F(TrainingRules, AGameReportDrawsTwiceAtItsStartAndOnceForEachCheck) {
    auto report = std::make_shared<ResearchItem>();
    report->duration = training.postMortem->baseDuration;
    player.currentResearch = report;
    training.postMortem->tick(player, 16);
    EXPECT_EQ(company().randomCalled, 2);
    EXPECT_GE(report->targetRPoints, 6);
    EXPECT_LT(report->targetRPoints, 7.5);
    training.postMortem->tick(player, 16);
    EXPECT_EQ(company().randomCalled, 2);

    auto game = std::make_shared<Game>(company());
    company().gameLog = {game};
    player.flags.postMortemGameId = game->id;
    training.postMortem->completeTraining(player);
    EXPECT_TRUE(game->flags.postMortemCompleted);
    EXPECT_EQ(company().notifications.back()->header, Notification::tagPostMortemComplete);
    EXPECT_EQ(company().notifications.back()->text, game->id);
}

}  // namespace
}  // namespace Quorvane::KVT
