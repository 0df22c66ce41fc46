/*
 * Declares the single call that registers the simulation's services.
 */
#pragma once

namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerSimulation(engine::Services& services);

}  // namespace Quorvane::KVT
