#pragma once

#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

struct MissionOverridesSubdata {
    std::vector<double> data;
    REFLECT(MissionOverridesSubdata, data);
};

// Where a topic cares more or less for a development mission than its genre does: a row for each genre, a
// column for each mission in the order of the stages. 0 keeps the mission's own weight.
struct MissionOverrides {
    std::vector<MissionOverridesSubdata> data;

    MissionOverrides() = default;
    explicit MissionOverrides(const std::vector<std::vector<double>>& rows) {
        for (const auto& row : rows) data.push_back({row});
    }

    double& operator()(int row, int column) { return data.at(row).data.at(column); }
    double operator()(int row, int column) const { return data.at(row).data.at(column); }
    int Count() const { return int(data.size()); }
    REFLECT(MissionOverrides, data, Count());
};

}  // namespace Quorvane::KVT
