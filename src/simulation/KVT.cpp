/*
 * Logs an error for the first event fired and ignores the later ones.
 */
#include "simulation/KVT.h"

#include <string>
#include <utility>

namespace Quorvane::KVT {

void KVT::report(std::string_view key) {
    if (std::exchange(showErrorFireOnce, false))
        log_.Error("Not implemented - fire (key: " + std::string(key) + ")");
}

}  // namespace Quorvane::KVT
