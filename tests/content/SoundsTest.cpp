#include <gtest/gtest.h>

#include <map>
#include <pugixml.hpp>
#include <vector>

#include "engine/audio/Clip.h"
#include "engine/services/Assets.h"

namespace {

TEST(SoundsTest, EachListedSoundIsMadeAndUnlikeAnyOther) {
    const engine::Assets assets;
    pugi::xml_document list;
    ASSERT_TRUE(list.load_file(assets.find("sound/items").value().c_str()));
    std::map<std::vector<float>, std::string> known;
    for (const auto& sound : list.select_nodes("//sound")) {
        const std::string id = sound.node().attribute("id").value();
        const auto file = assets.find("sounds/" + id);
        ASSERT_TRUE(file) << id;
        const auto clip = std::make_shared<engine::Clip>(*file);
        std::vector<float> middle(2 * 1000);
        engine::ClipReader(clip).read(clip->frames() / 4, middle.data(), 1000);
        const auto [same, isNew] = known.emplace(middle, id);
        EXPECT_TRUE(isNew) << id << " sounds like " << same->second;
    }
    EXPECT_EQ(known.size(), 36u);
}

}  // namespace
