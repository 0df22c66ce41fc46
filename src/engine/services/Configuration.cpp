#include "engine/services/Configuration.h"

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

}  // namespace

Path Configuration::defaultFile() {
    const char* folder = std::getenv("XDG_CONFIG_HOME");
    const char* home = std::getenv("HOME");
    const Path base = folder && *folder ? Path(folder) : Path(home ? home : ".") / ".config";
    return base / "ludmora/configuration.json";
}

Configuration Configuration::load(Arguments& arguments) {
    Configuration configuration;
    const std::optional<std::string> named = take(arguments, "configuration");
    const Path file = named ? Path(*named) : defaultFile();
    const std::optional<std::string> text = readText(file);
    if (text) readValue(*text, file, configuration);
    if (named && !text) throw std::runtime_error(file.string() + ": no such file");
    forEachMember(configuration, [&](std::string_view name, auto& value) {
        const std::optional<std::string> given = take(arguments, name);
        if (!given) return;
        if constexpr (std::is_same_v<decltype(value), std::string&>)
            value = *given;
        else
            readValue(*given, "--" + std::string(name), value);
    });
    return configuration;
}

}  // namespace engine
