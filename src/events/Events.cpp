#include "events/Events.h"

namespace Quorvane::KVT {

void registerEvents(engine::Services&) {}

}  // namespace Quorvane::KVT
