#pragma once

namespace Quorvane::KVT {

struct SaveData;

// Validates saves, which are untrusted input: players share them. A record that passes loads and plays
// without any further check. One that does not throws an engine::JsonError, and nothing but the record itself
// has been touched.
//
// Refusing a save costs the player a company, so whatever has an obvious harmless reading is repaired
// instead.
void checkSave(SaveData& data);

}  // namespace Quorvane::KVT
