/*
 * Keeps a component's values in a JSON file in the parent of the first asset folder, while derived
 * classes supply the file name and both conversions.
 */
#include "common/controller/AbstractConfig.h"

#include "engine/core/Services.h"
#include "engine/services/Assets.h"
#include "engine/services/Files.h"

namespace Quorvane::Common {

std::filesystem::path AbstractConfig::GameConfigPath() const {
    return engine::service<engine::Assets>().folders().front().parent_path() / ConfigFileName();
}

void AbstractConfig::SaveToDisk() const {
    engine::service<engine::Files>().write(GameConfigPath(), ToJson());
}

void AbstractConfig::OverwriteWithValuesFromDisk() {
    const auto& files = engine::service<engine::Files>();
    if (!files.exists(GameConfigPath())) SaveToDisk();
    // If the read yields nothing, the component keeps the values it has.
    if (const auto json = files.read(GameConfigPath())) ReadJson(*json);
}

}  // namespace Quorvane::Common
