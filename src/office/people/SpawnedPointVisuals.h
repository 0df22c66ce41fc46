#pragma once

#include <string>
#include <vector>

#include "app/helpers/Tween.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class PanelGameStats;

// A point bubble on its way from a person to its counter.
class SpawnedPointVisuals : public DisplayObject, public std::enable_shared_from_this<SpawnedPointVisuals> {
public:
    int weight = 0;  // points that it carries
    std::string color;
    bool destroyed = false;  // it has faded out
    std::vector<int> ids;    // of the points

    Tween::Properties GetProperties() const override { return {x, y, scaleX, scaleY, rotation, alpha}; }
    void ApplyProperties(const Tween::Properties* properties) override;

private:
    engine::Inject<PanelGameStats> panelGameStats_;
};

}  // namespace Quorvane::KVT
