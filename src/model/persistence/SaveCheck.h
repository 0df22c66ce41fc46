#pragma once

namespace Quorvane::KVT {

struct SaveData;

// Throws an engine::JsonError for values that would break a running game. Numbers that are none become 0.
void checkSave(SaveData& data);

}  // namespace Quorvane::KVT
