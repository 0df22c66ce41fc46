#include "content/training/Training.h"

#include "support/GameFixture.h"

namespace Quorvane::KVT {
namespace {

class TrainingTest : public GameFixture {
protected:
    Training& training = get<Training>();
};

TEST_F(TrainingTest, OffersWhatIsCompleteAndASpecialisationForEachMission) {
    EXPECT_EQ(training.getAllTrainings().front(), training.boostL1);
    training.boostL1->duration.reset();
    const auto all = training.getAllTrainings();
    EXPECT_EQ(all.front(), training.boostL2);
    EXPECT_EQ(all.size(), training.items().size() - 1 + 9);
    EXPECT_EQ(all.back()->id, "specialization_Sound");
    EXPECT_EQ(all.back()->name, "Sound [Req. 180D/720T]");
}

TEST_F(TrainingTest, FindsTheCategoryOfAText) {
    const std::pair<const char*, TrainingCategory> cases[] = {
        {"Practice, Practice, Practice", TrainingCategory::PracticePracticePractice},
        {"Teach and learn", TrainingCategory::TeachAndLearn},
        {"Book studies", TrainingCategory::BookStudies},
        {"Specialists", TrainingCategory::Specialists},
        {"specialists", TrainingCategory::Management}};
    for (const auto& [text, category] : cases) {
        ResearchItem item;
        item.category = text;
        EXPECT_EQ(training.GetCategory(&item), category) << text;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
