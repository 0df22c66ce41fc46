#pragma once

namespace Quorvane::KVT {

struct SaveData;

// The first pass of checkSave: every record by itself, wherever it occurs in the save.
void checkSaveValues(SaveData& data);

}  // namespace Quorvane::KVT
