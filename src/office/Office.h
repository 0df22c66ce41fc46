#pragma once

namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerOffice(engine::Services& services);

}  // namespace Quorvane::KVT
