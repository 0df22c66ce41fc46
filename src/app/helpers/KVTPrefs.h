#pragma once

#include <string>

// Flags that this installation keeps outside of the saved games.
namespace Quorvane::KVT::KVTPrefs {

void SetPref(const std::string& key, bool value);
bool GetPrefBool(const std::string& key, bool defaultValue = false);

}  // namespace Quorvane::KVT::KVTPrefs
