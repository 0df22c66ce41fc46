#pragma once

#include <string>
#include <string_view>

namespace Quorvane::KVT {

struct SaveData;

enum class SaveGamePlatform { Default, PC };

// The text of a save. Platforms and topics stand in it by their ids, own consoles whole.
std::string toSaveText(const SaveData& data);

// Saves are also passed on by players, so nothing in them is taken for granted: whatever is damaged or out of
// range throws an engine::JsonError that names the place.
SaveData fromSaveText(std::string_view text, SaveGamePlatform origin = SaveGamePlatform::Default);

}  // namespace Quorvane::KVT
