#pragma once

namespace Quorvane::KVT {

// Everything that gains experience: staff members, missions and features.
class IProgressItem {
public:
    virtual ~IProgressItem() = default;
    virtual double Experience() const = 0;
    virtual void setExperience(double value) = 0;
};

}  // namespace Quorvane::KVT
