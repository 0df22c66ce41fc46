/*
 * Declares the function that registers the market's services.
 */
#pragma once

namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerMarket(engine::Services& services);

}  // namespace Quorvane::KVT
