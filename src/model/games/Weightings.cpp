#include "model/games/Weightings.h"

#include <numeric>
#include <stdexcept>

#include "common/logging/Logger.h"

namespace Quorvane::KVT {

double AbstractWeightings::operator[](int key) const {
    static const Common::Logger log("Quorvane.KVT.AbstractWeightings");
    if (ValidKey(key)) return weights[key];
    log.Error("Key should not be invalid!");
    return 0;
}

void AbstractWeightings::set(int key, double value) {
    if (key < 0) throw std::out_of_range("a weighting's key cannot be negative");
    if (!ValidKey(key)) {
        weights.resize(key + 1);
        isInit.resize(key + 1);
    }
    weights[key] = value;
    isInit[key] = true;
}

double AbstractWeightings::sum() const { return std::accumulate(weights.begin(), weights.end(), 0.0); }

}  // namespace Quorvane::KVT
