#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"

namespace Quorvane::Common {

// Configuration values on a component, which can also be kept and changed in a file beside the game's assets.
class AbstractConfig : public CachedComponentsBehaviour {
public:
    std::filesystem::path GameConfigPath() const;
    void SaveToDisk() const;
    void OverwriteWithValuesFromDisk();  // only the values that the file has; creates it if it is missing

protected:
    virtual std::string ConfigFileName() const = 0;
    virtual std::string ToJson() const = 0;
    virtual void ReadJson(std::string_view json) = 0;
};

}  // namespace Quorvane::Common
