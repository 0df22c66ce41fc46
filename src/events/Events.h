#pragma once

namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerEvents(engine::Services& services);

}  // namespace Quorvane::KVT
