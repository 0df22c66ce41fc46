#pragma once

namespace engine {
class ComponentTypes;
}

namespace Quorvane::Common {

// Makes the common components known to scene files.
void registerCommon(engine::ComponentTypes& types);

}  // namespace Quorvane::Common
