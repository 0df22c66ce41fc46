#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// On each picture of the street before the garage. A blurred one lies where the title or the menu has last
// shown the street, so that nothing but the blur seems to come.
class StreetAtDusk : public engine::Component {
public:
    bool isBlurred = false;

    REFLECT(StreetAtDusk, isBlurred);

    void enabled() override;

private:
    static inline engine::Transform lastSeen_;
};

}  // namespace Quorvane::KVT
