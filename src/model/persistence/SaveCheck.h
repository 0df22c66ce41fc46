#pragma once

namespace Quorvane::KVT {

struct SaveData;

// Throws an engine::JsonError for values that would break a running game.
void checkSave(const SaveData& data);

}  // namespace Quorvane::KVT
