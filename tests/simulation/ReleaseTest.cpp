#include "model/Notification.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"

namespace Quorvane::KVT {

struct ReleaseTest : HostTest {
    BusyOffice office{host, 2, 3};
};

// The others may put down their pencils while the player reads the results already.
TEST_F(ReleaseTest, AGameIsReleasedOnceHoweverManyPeopleFinishIt) {
    office.developGame();
    Company& company = office.company();
    office.manager->transitionToState(GameManagerState::ReleaseGame);
    company.activeNotifications = {std::make_shared<Notification>(Notification::tagReleaseGame)};
    for (const auto& member : company.staff) office.manager->workEnded(*member);
    EXPECT_EQ(company.activeNotifications.size(), 1u);
    EXPECT_TRUE(company.notifications.empty());
}

}  // namespace Quorvane::KVT
