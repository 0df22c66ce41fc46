#pragma once

#include <functional>

namespace engine {

// The X library ends the program when the desktop ends first, as it may on logging out. `save` is called just
// before that; the window is gone by then.
void beforeDesktopEnds(std::function<void()> save);

}  // namespace engine
