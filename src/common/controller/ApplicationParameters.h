#pragma once

#include <map>
#include <optional>
#include <string>

namespace Quorvane::Common {

// Start parameters by name. Nothing fills the table but its callers.
class ApplicationParameters {
public:
    static inline std::map<std::string, std::string> Parameters;

    static std::optional<std::string> GetValue(const std::string& key) {
        const auto found = Parameters.find(key);
        return found == Parameters.end() ? std::nullopt : std::optional(found->second);
    }
};

}  // namespace Quorvane::Common
