#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/data/Reflect.h"
#include "engine/services/Files.h"

namespace engine {

// A persistent key-value store of this installation: a string or an integer under each key.
class Settings {
public:
    explicit Settings(Files& files, Files::Path file = "settings.json");
    ~Settings();  // saves
    Settings(const Settings&) = delete;

    std::optional<std::string> text(const std::string& key) const;
    std::optional<int> number(const std::string& key) const;
    void setText(const std::string& key, std::string value);
    void setNumber(const std::string& key, int value);
    void remove(const std::string& key);

    void update(double realTime);  // once a frame; saves a few seconds after a change
    void save();

    // Tells the machines apart that share a folder: random, made on first use.
    std::string machineId();

private:
    struct Values {
        std::map<std::string, std::string> texts;
        std::map<std::string, int> numbers;
        REFLECT(Values, texts, numbers);
    };

    Files& files_;
    Files::Path file_;
    Values values_;
    bool changed_ = false;
    double saveTime_ = 0;
};

}  // namespace engine
