#pragma once

namespace engine {
class ComponentTypes;
class Services;
}  // namespace engine

namespace Quorvane::KVT {

void registerOffice(engine::Services& services, engine::ComponentTypes& types);

}  // namespace Quorvane::KVT
