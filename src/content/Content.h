#pragma once

namespace engine {
class Assets;
class Services;
}  // namespace engine

namespace Quorvane::KVT {

void registerContent(engine::Services& services);

// Fills the catalogues of the running engine from assets/data and prepares them. Throws a DataError when a
// file is missing or has a fault.
void loadContent(const engine::Assets& assets);

}  // namespace Quorvane::KVT
