#include "ui/dialogs/Dialogs.h"

namespace Quorvane::KVT {

void registerDialogs(engine::Services&) {}

}  // namespace Quorvane::KVT
