#include <gtest/gtest.h>

#include "play/memory/Sequence.h"

namespace elephant {
namespace {

// Ways in which companies once lost weeks. Sequence.h explains the actions; the search in tools/elephant
// finds new ones.
struct Way {
    const char* actions;
    bool hasCloud = false;
};
const Way ways[] = {
    {"companies:5 start menu new found view-close menu new found tile:3 yes play autosave close start"},
    {"companies:2 start menu load tile:1 play menu load tile:auto"},
    {"companies:1 start bankrupt startover found play menu new"},
    {"companies:3 start menu save menu load tile:auto yes play menu new"},
    {"companies:1 start menu new found menu load settings:2 delete yes back continue play autosave menu new "
     "found"},
    {"start disk-full found no disk-room play menu new found"},
    {"companies:1 start play close start disk-full bankrupt startover found no disk-room autosave"},
    {"companies:2 start menu load import:2 menu load tile:1 play menu save"},
    {"start found play close start menu load tile:1 play autosave"},
    {"companies:1 start play kill damage:1 start menu new found"},
    {"start found play autosave damage:1L0 menu load settings:auto delete yes"},
    {"start found clock-back play close start autosave"},
    {"start found play clock-back menu new found"},
    {"companies:2 start play earlier menu load tile:1 autosave"},
    {"start found play close-switch menu new found", true},
    {"start found play menu save close-switch start play menu new found play close-switch start play", true},
    {"start found play autosave other:plays play autosave", true},
    {"start found play menu save kill-switch menu new found play menu save close-switch start play menu save "
     "close-switch start play menu save close-switch",
     true},
    {"start found play menu other:loads new kill start", true},
    {"start other:founds found close-switch start play menu new found kill-switch other:loads", true},
    {"companies:5 kill-switch menu new found kill-switch other:plays menu load tile:1 close", true},
    {"companies:5 menu continue other:saves autosave close other:saves", true},
    {"companies:5 start play menu load other:saves tile:5", true},
    {"companies:1 damage:1L0 start kill-switch menu new found kill-switch", true},
    {"companies:4 kill-switch menu new found play close-switch menu load settings:1 delete yes", true},
    {"companies:1 start autosave play menu new kill-switch start kill menu load tile:1", true},
    {"start found autosave play menu new damage:1L0 start kill-switch", true},
    {"start found menu load import:1!8 other:plays autosave kill", true},
    {"companies:1 other:founds earlier other:founds menu load tile:auto close-switch damage:1L0", true},
    {"start other:founds found close-third start", true},
    {"companies:5 menu continue!3 kill kill-switch", true},
    {"companies:5 menu kill-switch menu continue menu new found tile:5 yes play close-switch", true},
    {"start found menu load other:founds import:2 close-switch close-switch", true},
    {"menu new other:founds found play autosave other:loads play autosave unplug menu load settings:1 delete "
     "yes back new found",
     true},
    {"companies:5 damage:2 damage:2L0", true},
    {"start found other:plays autosave close-switch menu load tile:auto right play", true},
    {"companies:1 menu new found play autosave disk-full damage:2L0 close-switch", true},
};

class Progress : public testing::TestWithParam<Way> {};

TEST_P(Progress, IsNeverLostWithoutThePlayersConsent) {
    const Settings settings{.hasCloud = GetParam().hasCloud,
                            .mayFillDisk = true,
                            .mayTurnClock = true,
                            .mayDamage = true,
                            .mayLoseCloud = true,
                            .mayReturnToEarlier = true,
                            .isExact = true};
    const std::string actions = GetParam().actions;
    EXPECT_EQ(Sequence::play(Sequence::split(actions), settings), Sequence::Words()) << actions;
}

INSTANTIATE_TEST_SUITE_P(, Progress, testing::ValuesIn(ways));

}  // namespace
}  // namespace elephant
