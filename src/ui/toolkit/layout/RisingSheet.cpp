#include "ui/toolkit/layout/RisingSheet.h"

#include "engine/core/Services.h"
#include "engine/ui/Afterimage.h"

namespace Quorvane::KVT {

void RisingSheet::enabled() {
    if (TakesOver()) return;
    Animator::enabled();
    engine::service<engine::Afterimage>().drop();  // it would veil the sheet
}

}  // namespace Quorvane::KVT
