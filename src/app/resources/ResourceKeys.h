/*
 * Names pictures by the paths that serve as their keys, and gathers those of whole offices.
 * getLevelResources turns office numbers into keys by way of KeysOfLevel, which picks from the
 * constants here; a constant that it does not name is not part of the result. The constants point
 * to literals, so they stay valid for the whole run, and getLevelResources copies them into
 * strings.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"

namespace Quorvane::KVT {

// The keys of the pictures that are only held while an office or a screen needs them.
class ResourceKeys {
public:
    using Keys = std::vector<std::string>;

    // All pictures of these offices, 1 to 4; always in the order of the offices.
    Keys getLevelResources(const std::vector<int>& levels) const;

    // The same text as the initial resourceKey of AbstractImageResource. The keys below spell it
    // out themselves, so a change here does not move them.
    static constexpr std::string_view baseFolder = "./images/";

    // --- the founder's parts
    static constexpr std::string_view PreviewChair = "./images/player/chair.png";
    // The founder's keys, from the chair to the last head, are in no list of KeysOfLevel; whoever
    // needs one must name it.
    static constexpr std::string_view PreviewDesk = "./images/player/desk.png";
    // The path has no digit, unlike those of the first hands, body and head.
    static constexpr std::string_view PreviewPants1 = "./images/player/pants.png";
    static constexpr std::string_view PreviewPants9 = "./images/player/pants9.png";
    static constexpr std::string_view PreviewHands1 = "./images/player/hands1.png";
    // The numbers have gaps: there are hands for 1, 4, 5, 9, 10 and 12, so a path put together
    // from another number matches no key of this class.
    static constexpr std::string_view PreviewHands4 = "./images/player/hands4.png";
    static constexpr std::string_view PreviewHands5 = "./images/player/hands5.png";
    static constexpr std::string_view PreviewHands9 = "./images/player/hands9.png";
    static constexpr std::string_view PreviewHands10 = "./images/player/hands10.png";
    static constexpr std::string_view PreviewHands12 = "./images/player/hands12.png";
    // Bodies and heads run from 1 to 12 without gaps, each with its number in the path.
    static constexpr std::string_view PreviewBody1 = "./images/player/body1.png";
    static constexpr std::string_view PreviewBody2 = "./images/player/body2.png";
    static constexpr std::string_view PreviewBody3 = "./images/player/body3.png";
    static constexpr std::string_view PreviewBody4 = "./images/player/body4.png";
    static constexpr std::string_view PreviewBody5 = "./images/player/body5.png";
    static constexpr std::string_view PreviewBody6 = "./images/player/body6.png";
    static constexpr std::string_view PreviewBody7 = "./images/player/body7.png";
    static constexpr std::string_view PreviewBody8 = "./images/player/body8.png";
    static constexpr std::string_view PreviewBody9 = "./images/player/body9.png";
    static constexpr std::string_view PreviewBody10 = "./images/player/body10.png";
    static constexpr std::string_view PreviewBody11 = "./images/player/body11.png";
    static constexpr std::string_view PreviewBody12 = "./images/player/body12.png";
    static constexpr std::string_view PreviewHead1 = "./images/player/head1.png";
    static constexpr std::string_view PreviewHead2 = "./images/player/head2.png";
    static constexpr std::string_view PreviewHead3 = "./images/player/head3.png";
    static constexpr std::string_view PreviewHead4 = "./images/player/head4.png";
    static constexpr std::string_view PreviewHead5 = "./images/player/head5.png";
    static constexpr std::string_view PreviewHead6 = "./images/player/head6.png";
    static constexpr std::string_view PreviewHead7 = "./images/player/head7.png";
    static constexpr std::string_view PreviewHead8 = "./images/player/head8.png";
    static constexpr std::string_view PreviewHead9 = "./images/player/head9.png";
    static constexpr std::string_view PreviewHead10 = "./images/player/head10.png";
    static constexpr std::string_view PreviewHead11 = "./images/player/head11.png";
    static constexpr std::string_view PreviewHead12 = "./images/player/head12.png";

    // --- the offices
    static constexpr std::string_view Level1Custom = "./images/levels/level1.png";
    // Offices 2 and 3 have three such pictures each, a to c, where office 1 has a single one.
    // KeysOfLevel lists them before the computers.
    static constexpr std::string_view Level2CustomA = "./images/levels/level2a.png";
    static constexpr std::string_view Level2CustomB = "./images/levels/level2b.png";
    static constexpr std::string_view Level2CustomC = "./images/levels/level2c.png";
    static constexpr std::string_view Level3CustomA = "./images/levels/level3a.png";
    static constexpr std::string_view Level3CustomB = "./images/levels/level3b.png";
    static constexpr std::string_view Level3CustomC = "./images/levels/level3c.png";
    // Office 4 has ten, a to j. A further one needs a line here and its name in KeysOfLevel, or
    // getLevelResources leaves it out.
    static constexpr std::string_view Level4CustomA = "./images/levels/level4a.png";
    static constexpr std::string_view Level4CustomB = "./images/levels/level4b.png";
    static constexpr std::string_view Level4CustomC = "./images/levels/level4c.png";
    static constexpr std::string_view Level4CustomD = "./images/levels/level4d.png";
    static constexpr std::string_view Level4CustomE = "./images/levels/level4e.png";
    static constexpr std::string_view Level4CustomF = "./images/levels/level4f.png";
    static constexpr std::string_view Level4CustomG = "./images/levels/level4g.png";
    static constexpr std::string_view Level4CustomH = "./images/levels/level4h.png";
    static constexpr std::string_view Level4CustomI = "./images/levels/level4i.png";
    static constexpr std::string_view Level4CustomJ = "./images/levels/level4j.png";

    // --- their computers
    static constexpr std::string_view Level2C1 = "./images/superb/level2C1.png";
    static constexpr std::string_view Level2C2 = "./images/superb/level2C2.png";
    // A key of its own beside Level2C2. The list of the office names both, so they are asked for
    // together.
    static constexpr std::string_view Level2C2Keyboard = "./images/superb/level2C2Keyboard.png";
    static constexpr std::string_view Level2C3 = "./images/superb/level2C3.png";
    static constexpr std::string_view Level2C4 = "./images/superb/level2C4.png";
    static constexpr std::string_view Level3C1 = "./images/superb/level3C1.png";
    static constexpr std::string_view Level3C2 = "./images/superb/level3C2.png";
    static constexpr std::string_view Level3C2Keyboard = "./images/superb/level3C2Keyboard.png";
    static constexpr std::string_view Level3C3 = "./images/superb/level3C3.png";
    static constexpr std::string_view Level3C4 = "./images/superb/level3C4.png";
    // Office 4 has C1, C2 and the keyboard, but no C3 or C4 as offices 2 and 3 do.
    static constexpr std::string_view Level4C1 = "./images/superb/level4C1.png";
    static constexpr std::string_view Level4C2 = "./images/superb/level4C2.png";
    static constexpr std::string_view Level4C2Keyboard = "./images/superb/level4C2Keyboard.png";

    // --- in no office's list; whole offices are drawn in parts by now
    static constexpr std::string_view Level1 = "./images/level1.png";
    // Not to be mixed up with Level2CustomA to C: holders are matched by the whole key, so one
    // with this key is not filled when the list of office 2 is loaded.
    static constexpr std::string_view Level2 = "./images/superb/level2.png";
    static constexpr std::string_view Level3 = "./images/superb/level3.png";
    static constexpr std::string_view Level4 = "./images/superb/level4.png";
    static constexpr std::string_view Level4LockedLeft = "./images/superb/level4LockedLeft.png";
    static constexpr std::string_view Level4LockedRight = "./images/superb/level4LockedRight.png";

private:
    // Takes 1 to 4 and does no check of its own, so callers must keep to that range. The reference
    // is to a static list.
    static const std::vector<std::string_view>& KeysOfLevel(int level);

    static inline const Common::Logger log_{"Quorvane.KVT.ResourceKeys"};
};

}  // namespace Quorvane::KVT
