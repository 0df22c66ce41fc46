#pragma once

#include <functional>

namespace engine {
class Services;
}

namespace Quorvane::KVT {

// Binds all services of the game and opens the start scene in the running engine. From then on the program
// needs nothing but frames. A tool may put services of its own in place before the first one is used.
void StartApplication(const std::function<void(engine::Services&)>& rebind = {});

}  // namespace Quorvane::KVT
