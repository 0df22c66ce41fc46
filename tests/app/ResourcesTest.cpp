#include "app/resources/AbstractImageResource.h"
#include "app/resources/ImageResources.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/Resources.h"
#include "engine/draw/Pictures.h"
#include "support/ApplicationTest.h"

namespace Quorvane::KVT {
namespace {

struct ResourcesTest : ApplicationTest {
    ResourceManager& manager = host.engine.services.get<ResourceManager>();
    ResourceKeys& keys = host.engine.services.get<ResourceKeys>();

    void load(const ResourceManager::Keys& wanted) {
        bool isLoaded = false;
        manager.ensureResources(wanted, [&] { isLoaded = true; });
        driver.until("the pictures", [&] { return isLoaded; });
    }
};

TEST_F(ResourcesTest, ListsThePicturesOfOffices) {
    const auto both = keys.getLevelResources({3, 1});
    ASSERT_EQ(both.size(), 9u);
    EXPECT_EQ(both[0], "./images/levels/level1.png");
    EXPECT_EQ(both[8], "./images/superb/level3C4.png");
    reports.clear();
    EXPECT_EQ(keys.getLevelResources({0, 2}).size(), 8u);
    EXPECT_EQ(reports.size(), 1u);
    auto& pictures = host.engine.services.get<engine::Pictures>();
    for (const std::string& key : keys.getLevelResources({1, 2, 3, 4}))
        EXPECT_TRUE(pictures.find(key)) << key;
    for (const ResourceType& entry : host.engine.services.get<Resources>().resources)
        EXPECT_TRUE(pictures.find(entry.key)) << entry.fieldName;
}

TEST_F(ResourcesTest, PicturesShowOnlyWhileTheyAreLoaded) {
    engine::Object& office = root.addChild("office");
    auto& sprite = office.addChild("background").add<engine::Sprite>();
    sprite.picture = host.engine.services.get<engine::Pictures>().find(ResourceKeys::PreviewDesk);
    sprite.object().add<SpriteRendererResource>().resourceKey = ResourceKeys::Level1Custom;
    office.add<ImageResources>();
    EXPECT_EQ(sprite.picture, nullptr);

    const std::string key(ResourceKeys::Level1Custom);
    load({key, "./images/none.png"});
    ASSERT_TRUE(sprite.picture);
    EXPECT_EQ(sprite.picture->name(), "level1");
    load({key});  // again: it stays
    EXPECT_TRUE(sprite.picture);
    manager.removeResources({key});
    EXPECT_EQ(sprite.picture, nullptr);
    EXPECT_EQ(manager.GetLoadedResource(key), nullptr);
}

}  // namespace
}  // namespace Quorvane::KVT
