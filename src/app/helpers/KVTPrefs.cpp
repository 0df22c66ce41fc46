#include "app/helpers/KVTPrefs.h"

#include "engine/core/Services.h"
#include "engine/services/Settings.h"

namespace Quorvane::KVT {

void KVTPrefs::SetPref(const std::string& key, bool value) {
    engine::service<engine::Settings>().setNumber(key, value);
}

bool KVTPrefs::GetPrefBool(const std::string& key, bool defaultValue) {
    return engine::service<engine::Settings>().number(key).value_or(defaultValue) == 1;
}

}  // namespace Quorvane::KVT
