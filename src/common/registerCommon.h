#pragma once

namespace engine {
class ComponentTypes;
class Services;
}  // namespace engine

namespace Quorvane::Common {

// Makes the common components known to scene files.
void registerCommon(engine::Services& services, engine::ComponentTypes& types);

}  // namespace Quorvane::Common
