#pragma once

namespace engine {
class ComponentTypes;
class Services;
}  // namespace engine

namespace Quorvane::KVT {

void registerScreens(engine::Services& services, engine::ComponentTypes& types);

}  // namespace Quorvane::KVT
