#pragma once

namespace Quorvane::KVT {

// Binds all services of the game and opens the start scene in the running engine. From then on the program
// needs nothing but frames.
void StartApplication();

}  // namespace Quorvane::KVT
