#pragma once

namespace Quorvane::KVT {

struct SaveData;
struct SaveGameData;

// The first pass of checkSave: every record by itself, wherever it occurs in the save.
void checkSaveValues(SaveData& data);

// The same for a summary, which may come from another machine or player, too.
void checkSaveValues(SaveGameData& summary);

}  // namespace Quorvane::KVT
