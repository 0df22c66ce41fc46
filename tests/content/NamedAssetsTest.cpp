// g++ 12 suspects its own <regex> when sanitizers are on.
#ifndef __clang__
#pragma GCC diagnostic ignored "-Wmaybe-uninitialized"
#endif

#include <gtest/gtest.h>

#include <boost/json.hpp>
#include <filesystem>
#include <fstream>
#include <map>
#include <pugixml.hpp>
#include <regex>
#include <set>
#include <sstream>

#include "engine/services/Assets.h"

// Pictures and sounds are asked for by name while the game runs, so a missing one would only show then.
namespace {

namespace fs = std::filesystem;

fs::path madeFolder() { return engine::Assets().find("data/pictures").value().parent_path().parent_path(); }

std::string textOf(const fs::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

// Calls back with each name that the game's code, scenes or data say between these marks, and who says it.
template <class Check>
void forEachName(const std::string& pattern, Check check) {
    static const std::regex comment("//[^\n]*");
    const std::regex name(pattern);
    for (const char* folder : {"src", "assets"})
        for (const fs::path& file : fs::recursive_directory_iterator(folder)) {
            if (!fs::is_regular_file(file) || file.extension() == ".md") continue;
            const std::string text =
                file.extension() == ".xml" ? textOf(file) : std::regex_replace(textOf(file), comment, "");
            for (std::sregex_iterator match(text.begin(), text.end(), name), end; match != end; ++match)
                check((*match)[1].str(), file.string());
        }
}

// Whole offices, which are drawn in parts by now. Their keys are known, but nobody asks for them.
const std::set<std::string> withoutPicture{"images/level1.png", "images/superb/level2.png",
                                           "images/superb/level3.png", "images/superb/level4.png"};

TEST(NamedAssetsTest, EveryPictureExists) {
    const engine::Assets assets;
    int count = 0;
    forEachName("\"(?:\\./)?((?:images|icons)/[^\"{}]*[^\"{}/_])\"",
                [&](const std::string& name, const std::string& by) {
                    if (fs::is_directory(madeFolder() / name) || withoutPicture.contains(name)) return;
                    ++count;
                    const std::string key = name.substr(0, name.rfind(".png"));
                    EXPECT_TRUE(assets.find(key)) << name << ", named by " << by;
                });
    EXPECT_GT(count, 100);
    const auto named = boost::json::parse(assets.text("data/pictures.json").value());
    for (const auto& [name, path] : named.as_object())
        EXPECT_TRUE(assets.find(std::string(path.as_string()))) << name;
}

TEST(NamedAssetsTest, EverySoundExists) {
    pugi::xml_document list;
    ASSERT_TRUE(list.load_file("assets/sound/items.xml"));
    int count = 0;
    forEachName("playSoundOnce\\(\"([^\"]+)\"", [&](const std::string& name, const std::string& by) {
        ++count;
        EXPECT_TRUE(list.select_node(("//sound[@id='" + name + "']").c_str()))
            << name << ", played by " << by;
    });
    EXPECT_GT(count, 5);
}

TEST(NamedAssetsTest, NoTwoIconsOrPortraitsAreAlike) {
    std::map<std::string, std::string> known;
    for (const char* folder : {"icons", "images/faces", "images/reviewers", "images/platforms"})
        for (const fs::path& file : fs::recursive_directory_iterator(madeFolder() / folder)) {
            if (!fs::is_regular_file(file)) continue;
            const auto [same, isNew] = known.emplace(textOf(file), file.filename());
            EXPECT_TRUE(isNew) << file << " looks like " << same->second;
        }
    EXPECT_GT(known.size(), 200u);
}

}  // namespace
