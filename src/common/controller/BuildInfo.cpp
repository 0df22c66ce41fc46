/*
 * Completes the build details and keeps the first instance alive across scene changes under a
 * fixed object name.
 */
#include "common/controller/BuildInfo.h"

#include "common/util/scene/DontDestroyOnLoad.h"
#include "engine/services/Device.h"

namespace Quorvane::Common {

#ifdef NDEBUG
static constexpr const char* configurationOfThisBuild = "release";
#else
static constexpr const char* configurationOfThisBuild = "debug";
#endif

void BuildInfo::awake() {
    if (bundleVersion.empty()) bundleVersion = engine::Device::version();
    if (buildConfiguration.empty()) buildConfiguration = configurationOfThisBuild;
    // Later instances have their empty fields filled too, but are neither renamed nor kept.
    if (Instance) return;
    DontDestroyOnLoad::Mark(object());
    object().name = "build_info";
    Instance = this;
}

}  // namespace Quorvane::Common
