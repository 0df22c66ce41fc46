#pragma once

#include <optional>
#include <string>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class DataStore;

// A choice of the player that counts for every company on this installation, with the key under which it is
// stored and its default:
//
//     Setting<bool> fxAllowed{"fxAllowed", true};
//     if (settings->fxAllowed()) settings->fxAllowed.set(false);
//
// The first read stores the default. So if a later version has another one, nothing changes for this player.
// T is bool, int, float or std::string.
template <class T>
class Setting {
public:
    Setting(std::string key, T defaultValue) : key_(std::move(key)), default_(std::move(defaultValue)) {}

    const T& operator()();
    void set(const T& value);

private:
    std::string key_;
    T default_;
    std::optional<T> value_;
    engine::Inject<DataStore> dataStore_;
};

}  // namespace Quorvane::KVT
