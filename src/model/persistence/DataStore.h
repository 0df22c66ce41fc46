#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Services.h"

namespace engine {
class Settings;
}

namespace Quorvane::KVT {

// What this installation keeps beside the saved games.
class DataStore {
public:
    void init(std::function<void()> complete) { complete(); }

    std::optional<std::string> getValue(const std::string& key) const;
    bool getValueAsBool(const std::string& key) const { return getValue(key) == "True"; }
    float getValueAsFloat(const std::string& key, float defaultValue) const;

    void setValue(const std::string& key, const std::string& value);
    void setValue(const std::string& key, const char* value) { setValue(key, std::string(value)); }
    void setValue(const std::string& key, int value);
    void setValue(const std::string& key, float value);
    void setValue(const std::string& key, bool value);

private:
    engine::Inject<engine::Settings> settings_;
};

}  // namespace Quorvane::KVT
