#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace monkey {

// Something that a finger can reach now. The players know targets by their panel, kind and caption and by the
// few names that all screens share, so that redrawing a screen does not break them.
struct Target {
    enum class Kind { Other, Close, Back, ListEntry, TextField, Office, Command, SideMessage, SaveSlot };

    engine::Ref<engine::Object> object;
    engine::Vec2 place;  // in pixels
    Kind kind = Kind::Other;
    std::string panel, path, caption;  // the path begins below the panel

    bool isNamed(std::string_view id) const;  // itself or something around it
    bool says(std::string_view english, std::string_view comment = {}) const;
    std::string describe() const;
};

using Targets = std::vector<Target>;

Targets findTargets();
bool isOfficeAt(engine::Vec2 place);

// How much each of the players wants to touch it.
struct Appeal {
    double hasty, patient;
};
Appeal appealOf(const Target& target);

}  // namespace monkey
