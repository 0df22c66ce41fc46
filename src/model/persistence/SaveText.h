#pragma once

#include <string>
#include <string_view>

namespace Quorvane::KVT {

struct SaveData;

enum class SaveGamePlatform { Default, PC };

// The text of a save. Platforms and topics are stored as their ids, the company's own consoles whole.
std::string toSaveText(const SaveData& data);

// Reads a save and passes it through checkSave. Throws an engine::JsonError that names the faulty place.
SaveData fromSaveText(std::string_view text, SaveGamePlatform origin = SaveGamePlatform::Default);

}  // namespace Quorvane::KVT
