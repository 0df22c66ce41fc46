#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

struct SaveData;

enum class SaveGamePlatform { Default, PC };

// The text of a save. Platforms and topics are stored as their ids, the company's own consoles whole. The
// mods are those of a game from elsewhere.
std::string toSaveText(const SaveData& data, const std::optional<std::vector<Mod>>& mods = {});

// Reads a save and passes it through checkSave. Throws an engine::JsonError that names the faulty place.
SaveData fromSaveText(std::string_view text, SaveGamePlatform origin = SaveGamePlatform::Default);

}  // namespace Quorvane::KVT
