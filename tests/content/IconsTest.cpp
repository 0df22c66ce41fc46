#include "app/GameConfig.h"
#include "content/Topics.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "engine/draw/Pictures.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class IconsTest : public CompanyFixture {
protected:
    IconsTest() {
        engine.services.single<::engine::Assets>("Assets");
        engine.services.single<::engine::Pictures>("Pictures");
        engine.services.single<GameConfig>("GameConfig");
    }
};

// Where one is missing, the player would see a gap, or the icon of a whole category.
TEST_F(IconsTest, ShowAllThatAGameCanHave) {
    const auto& config = get<GameConfig>();
    const auto expect = [](GameConfig::Icon icon, const std::string& id, const char* place) {
        EXPECT_TRUE(icon) << id << " has no icon in " << place;
    };
    for (const auto& topic : get<Topics>().topics)
        expect(config.GetTopicIconSprite(topic.get()), topic->id, "TOPICS of tools/art/gallery.py");
    for (const auto& item : get<Research>().getAllItems())
        expect(config.GetFeatureIcon(*item), item->id, "FEATURES of tools/art/gallery.py");
    for (const auto& training : get<Training>().items())
        expect(config.GetFeatureIcon(*training), training->id, "LESSONS of tools/art/gallery.py");
    for (const auto& platform : get<Platforms>().allPlatforms())
        for (const double week : {0, 2000})  // its first and its last look
            expect(config.GetPlatformIcon(get<Platforms>().getPlatformImage(platform.get(), week)),
                   platform->id, "tools/art/platforms.py");
}

}  // namespace
}  // namespace Quorvane::KVT
