#pragma once

#include <functional>

namespace Quorvane::KVT {

// Saves the running company on this machine, unless it is just changing its screen.
void SaveAtOnce();

// Saves the running company when the program is about to end. The last save is kept instead if the company is
// unfounded or bankrupt, or would not load back. If the save fails, the player may try again, provided that
// somebody is there.
//
// `frame` runs one frame. Some are needed to let a change of screen finish and the cloud answer; the game
// takes no other input any more.
void SaveBeforeClosing(const std::function<void()>& frame, bool isSomebodyThere = false);

}  // namespace Quorvane::KVT
