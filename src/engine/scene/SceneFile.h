#pragma once

#include <deque>
#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <string>

namespace engine {

class SceneFile;

// One element of a scene file.
struct Blueprint {
    SceneFile* file;
    pugi::xml_node element, before;  // now, and before the file last changed
};

class SceneFile {
public:
    explicit SceneFile(std::filesystem::path path) : path_(std::move(path)) {}

    std::string name() const { return path_.stem(); }
    pugi::xml_node root();  // reads the file when it is first needed
    const Blueprint& blueprint(pugi::xml_node element);
    bool reloadIfChanged();  // blueprints lead to the new elements at the same places

    [[noreturn]] void fail(pugi::xml_node element, const std::string& what) const;

private:
    void read();  // a file with an error changes nothing
    std::string lineOf(std::string_view text, std::ptrdiff_t offset) const;

    const std::filesystem::path path_;
    std::string text_;
    pugi::xml_document document_, before_;
    std::filesystem::file_time_type time_;
    std::deque<Blueprint> blueprints_;
    std::map<const void*, Blueprint*> byElement_;
};

}  // namespace engine
