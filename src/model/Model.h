#pragma once

namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerModel(engine::Services& services);

}  // namespace Quorvane::KVT
