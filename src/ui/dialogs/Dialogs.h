#pragma once

namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerDialogs(engine::Services& services);

}  // namespace Quorvane::KVT
