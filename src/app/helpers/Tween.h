#pragma once

namespace Quorvane::KVT {

class Tween {
public:
    static void Tick(double /*gameMilliseconds*/) {}
    static void Clear() {}
};

}  // namespace Quorvane::KVT
