#include "office/Office.h"

namespace Quorvane::KVT {

void registerOffice(engine::Services&) {}

}  // namespace Quorvane::KVT
