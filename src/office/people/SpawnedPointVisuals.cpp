#include "office/people/SpawnedPointVisuals.h"

#include "ui/screens/main/office/PanelGameStats.h"

namespace Quorvane::KVT {

void SpawnedPointVisuals::ApplyProperties(const Tween::Properties* properties) {
    if (properties) {
        x = properties->x.value_or(x);
        y = properties->y.value_or(y);
        scaleX = properties->scaleX.value_or(scaleX);
        scaleY = properties->scaleY.value_or(scaleY);
        alpha = properties->alpha.value_or(alpha);
    } else {
        destroyed = true;
    }
    panelGameStats_->UpdateSpawnedPoint(*this);
}

}  // namespace Quorvane::KVT
