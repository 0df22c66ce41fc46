#pragma once

namespace engine {

class ComponentTypes;

// Makes the engine's own components known to scene files.
void listComponents(ComponentTypes& types);

}  // namespace engine
