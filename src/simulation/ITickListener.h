#pragma once

namespace Quorvane::KVT {

// What the game clock drives.
class ITickListener {
public:
    virtual ~ITickListener() = default;

    virtual bool isGameTime() const = 0;  // game time stops on pause, real time never
    virtual void tick(double delta) = 0;  // milliseconds
};

}  // namespace Quorvane::KVT
