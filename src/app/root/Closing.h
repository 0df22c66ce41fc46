#pragma once

#include <functional>

namespace Quorvane::KVT {

// Saves the running company on this machine, unless it is just changing its screen.
void SaveAtOnce();

// Saves the running company when the program is about to end. The last save is kept instead if the company is
// unfounded or bankrupt, or would not load back. If the save fails and somebody is there, the game asks
// whether to try again.
//
// `frame` runs one frame of the game. It is called until a change of screen has finished and the cloud has
// answered, but for some seconds at the most. Meanwhile the game takes no input but the answer to that
// question.
void SaveBeforeClosing(const std::function<void()>& frame, bool isSomebodyThere = false);

}  // namespace Quorvane::KVT
