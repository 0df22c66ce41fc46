#pragma once

namespace Quorvane::KVT {

struct SaveData;

// Validates saves, which are untrusted input: players share them. A record that passes loads and plays
// without any further check, so a rule that relies on something new in a save adds its check here. One that
// does not pass throws an engine::JsonError, and nothing but the record itself has been touched.
//
// Refusing a save costs the player a company, so whatever has an obvious harmless reading is repaired
// instead.
void checkSave(SaveData& data);

}  // namespace Quorvane::KVT
