#include "ui/screens/main/PanelMain.h"

#include "engine/ui/Interface.h"

namespace Quorvane::KVT {

bool PanelMain::IsOfficeAt(engine::Vec2 pixel) const { return !engine::interface().hitAt(pixel); }

}  // namespace Quorvane::KVT
