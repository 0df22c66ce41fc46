#pragma once

#include <string>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// A point bubble in flight: "d" design, "t" technology, "r" research, "e" engine, "b" bug, "br" a fixed bug.
struct SpawnedPoint {
    double duration = 0;  // game milliseconds
    int id = 0;
    std::string type;
    double gameTime = 0;  // when it was spawned
    double delay = 0;     // before it starts

    std::string ToString() const {
        return "SpawnedPoint(id: " + std::to_string(id) + ", type: " + type + ")";
    }
    REFLECT(SpawnedPoint, duration, id, type, gameTime, delay);
};

}  // namespace Quorvane::KVT
