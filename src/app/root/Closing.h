#pragma once

#include <functional>

namespace Quorvane::KVT {

// Writes the running company into the automatic slot when the program is about to end. The last save is kept
// instead if the company is unfounded or bankrupt, or would not load back.
//
// `frame` runs one frame. Some are needed to let a change of screen finish and the cloud answer; the game
// takes no input any more. The disk itself is waited for when the engine's services go.
void SaveBeforeClosing(const std::function<void()>& frame);

}  // namespace Quorvane::KVT
