#include "engine/core/Ref.h"

namespace engine {
namespace {

std::vector<std::uint32_t>& freeSlots() {
    static std::vector<std::uint32_t> slots;
    return slots;
}

}  // namespace

Tracked::Tracked() {
    if (freeSlots().empty()) {
        slot_ = std::uint32_t(generations.size());
        generations.push_back(0);
        return;
    }
    slot_ = freeSlots().back();
    freeSlots().pop_back();
}

Tracked::~Tracked() {
    ++generations[slot_];
    freeSlots().push_back(slot_);
}

}  // namespace engine
