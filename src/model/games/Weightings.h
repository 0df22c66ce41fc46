#pragma once

#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// How well something suits each genre or each audience. What the player has learned of it grows entry by
// entry, so some weights may not be known yet.
struct AbstractWeightings {
    std::vector<double> weights;
    std::vector<bool> isInit;

    AbstractWeightings() = default;
    AbstractWeightings(std::vector<double> all) : weights(std::move(all)), isInit(weights.size(), true) {}

    double operator[](int key) const;  // logs an error and gives 0 outside the list
    void set(int key, double value);   // grows the list as needed
    bool ValidKey(int key) const { return key >= 0 && key < int(weights.size()); }
    bool IsInitialized(int key) const { return ValidKey(key) && isInit[key]; }
    double sum() const;

    bool operator==(const AbstractWeightings&) const = default;
    REFLECT(AbstractWeightings, weights, isInit);
};

// In the order of GameGenre::getAll.
struct GenreWeightings : AbstractWeightings {
    using AbstractWeightings::AbstractWeightings;
    REFLECT_DERIVED(GenreWeightings, AbstractWeightings);
};

// Young, everyone, mature.
struct AudienceWeightings : AbstractWeightings {
    using AbstractWeightings::AbstractWeightings;
    REFLECT_DERIVED(AudienceWeightings, AbstractWeightings);
};

}  // namespace Quorvane::KVT
