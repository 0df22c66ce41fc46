#pragma once

namespace Quorvane::KVT {

// The office and everybody in it.
class Stage {
public:
    virtual ~Stage() = default;
    virtual void PlayWaterCooler() {}
};

}  // namespace Quorvane::KVT
