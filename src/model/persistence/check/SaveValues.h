#pragma once

namespace Quorvane::KVT {

struct SaveData;
struct SaveGameData;

// The first pass of checkSave: every record by itself, wherever it occurs in the save.
void checkSaveValues(SaveData& data);

// The same for the summary that comes with a shared game.
void checkSaveValues(SaveGameData& summary);

}  // namespace Quorvane::KVT
