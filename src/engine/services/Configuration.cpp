#include "engine/services/Configuration.h"

#include <strings.h>

#include <boost/json.hpp>
#include <cstdlib>
#include <optional>
#include <stdexcept>
#include <string_view>

#include "engine/data/Json.h"
#include "engine/services/Files.h"

namespace engine {
namespace {

using Path = std::filesystem::path;
using Arguments = std::vector<std::string>;

std::optional<std::string> take(Arguments& arguments, std::string_view name) {
    const std::string start = "--" + std::string(name) + "=";
    for (auto argument = arguments.begin(); argument != arguments.end(); ++argument)
        if (argument->starts_with(start)) {
            const std::string value = argument->substr(start.size());
            arguments.erase(argument);
            return value;
        }
    return std::nullopt;
}

template <class T>
void readValue(const std::string& text, const std::string& place, T& value) {
    try {
        readJson(text, value);
    } catch (const JsonError& error) {
        throw std::runtime_error(place + ": " + error.what());
    }
}

// The reader skips unknown members, so a misspelt key would silently leave its default.
void refuseUnknownKeys(const std::string& text, const Path& file) {
    boost::system::error_code malformed;
    const boost::json::value document = boost::json::parse(text, malformed);
    if (!document.is_object()) return;
    Configuration defaults;
    for (const auto& member : document.get_object()) {
        bool known = false;
        forEachMember(defaults, [&](std::string_view name, auto&) {
            known |= strcasecmp(std::string(name).c_str(), member.key_c_str()) == 0;
        });
        if (!known)
            throw std::runtime_error(file.string() + ": unknown key \"" + member.key_c_str() +
                                     "\"; --help lists the keys");
    }
}

// The largest size is that of the pictures behind it.
void checkWindow(std::string_view name, std::optional<int> size) {
    constexpr int largest = 16384;
    if (size && (*size < 1 || *size > largest))
        throw std::runtime_error(std::string(name) + ": must be from 1 to " + std::to_string(largest));
}

Path home() {
    const char* folder = std::getenv("HOME");
    return folder ? folder : ".";
}

// No shell does it in a file, nor most in --cloudFolder=~/sync.
void expandHome(std::string& folder) {
    if (folder.starts_with("~/")) folder = home() / folder.substr(2);
}

}  // namespace

Path Configuration::dataFolderOrDefault() const {
    return dataFolder.empty() ? Files::defaultFolder() : Path(dataFolder);
}

Path Configuration::defaultFile() {
    const char* folder = std::getenv("XDG_CONFIG_HOME");
    const Path base = folder && *folder ? Path(folder) : home() / ".config";
    return base / "ludmora/configuration.json";
}

Configuration Configuration::load(Arguments& arguments) {
    Configuration configuration;
    const std::optional<std::string> named = take(arguments, "configuration");
    const Path file = named ? Path(*named) : defaultFile();
    const std::optional<std::string> text = readText(file);
    if (text) readValue(*text, file, configuration);
    if (text) refuseUnknownKeys(*text, file);
    if (named && !text) throw std::runtime_error(file.string() + ": no such file");
    forEachMember(configuration, [&](std::string_view name, auto& value) {
        const std::optional<std::string> given = take(arguments, name);
        if (!given) return;
        if constexpr (std::is_same_v<decltype(value), std::string&>)
            value = *given;
        else
            readValue(*given, "--" + std::string(name), value);
    });
    expandHome(configuration.dataFolder);
    expandHome(configuration.cloudFolder);
    checkWindow("windowWidth", configuration.windowWidth);
    checkWindow("windowHeight", configuration.windowHeight);
    return configuration;
}

}  // namespace engine
