#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Which build of the game is running. The first one in the scenes counts.
class BuildInfo : public engine::Component {
public:
    std::string bundleVersion, subversionRevision, buildConfiguration, environment;
    REFLECT(BuildInfo, bundleVersion, subversionRevision, buildConfiguration, environment);

    static inline engine::Ref<BuildInfo> Instance;

    void awake() override;  // the build supplies the version and configuration that the scene leaves empty
};

}  // namespace Quorvane::Common
