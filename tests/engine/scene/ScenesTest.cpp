#include "engine/scene/Scenes.h"

#include <fstream>

#include "engine/core/RectTransform.h"
#include "engine/host/ComponentList.h"
#include "engine/scene/SceneView.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "support/HostTest.h"

namespace engine {
namespace {

struct Card : Component, SceneView {
    Ref<Box> face;
    int awoken = 0;

    void bind(const SceneIds& ids) override { ids.bind("face", face); }
    void awake() override { awoken = face ? 1 : -1; }
};

struct ScenesTest : HostTest {
    Scenes& write(std::initializer_list<std::pair<const char*, const char*>> files) {
        for (const auto& [name, text] : files)
            std::ofstream(scenesFolder.path / (std::string(name) + ".xml")) << text;
        made = std::make_unique<Scenes>(scenesFolder.path);
        listComponents(made->types);
        made->types.add<Card>("Card");
        return *made;
    }
    std::string errorOf(const char* text) {
        try {
            write({{"Broken", text}}).make("Broken", root);
        } catch (const SceneError& error) {
            return std::string(error.what()).substr(scenesFolder.path.string().size() + 1);
        }
        return "no error";
    }

    TemporaryFolder scenesFolder;
    std::unique_ptr<Scenes> made;
};

TEST_F(ScenesTest, BuildsInstancesOfOtherFilesWithTheirViews) {
    Scenes& files = write(
        {{"Card", R"(<Card size="100, 50"><Box id="face" radius="3"><Object slot="true"/></Box></Card>)"},
         {"Table", R"(<Canvas><Card id="mine" face.radius="9"><Button id="inside"/></Card></Canvas>)"}});
    Object& table = files.make("Table", root);
    const Card* card = table.findPath("mine")->get<Card>();
    EXPECT_EQ(card->awoken, 1) << "a view is filled before its component awakes";
    EXPECT_EQ(card->face->radius, 9);
    EXPECT_EQ(card->object().rect()->sizeDelta, (Vec2{100, 50}));
    EXPECT_TRUE(table.findPath("mine/face/Object/inside")) << "children go into the slot";

    Object& copy = files.makeLike(card->object(), table);
    EXPECT_EQ(copy.get<Card>()->face->radius, 9);
    EXPECT_NE(copy.get<Card>()->face, card->face);
}

TEST_F(ScenesTest, SaysWhatIsWrongInWhichLine) {
    const std::pair<const char*, const char*> cases[] = {
        {"<Canvas>\n  <Bax />\n</Canvas>", "Broken.xml:2: <Bax> is neither a component nor a scene file"},
        {"<Canvas>\n\n<Box radios='3' /></Canvas>", "Broken.xml:3: <Box> has no field \"radios\""},
        {"<Box radius='wide' />", "Broken.xml:1: <Box> cannot read radius=\"wide\""},
        {"<Box size='wide' />", "Broken.xml:1: <Box> has an unreadable size"},
        {"<Box>\n<Box id='a'/><Box id='a'/></Box>", "Broken.xml:2: <Box> has the id \"a\" again"},
        {"<ScrollView content='list' />", "Broken.xml:1: <ScrollView> refers to an unknown id \"list\""},
        {"<Image picture='images/none' />", "Broken.xml:1: <Image> cannot read picture=\"images/none\""},
        {"<Box>\n<Box", "Broken.xml:2: Error parsing start element tag"},
    };
    for (const auto& [text, error] : cases) EXPECT_EQ(errorOf(text), error);
    EXPECT_TRUE(root.children().empty()) << "nothing half built joins the world";
}

TEST_F(ScenesTest, ChangedFilesReachTheObjectsThatStand) {
    Scenes& files = write({{"Card", "<Box radius='3' size='10, 10' at='5, 5' active='false' />"}});
    Object& object = files.make("Card", root);
    object.setActive(true);
    const auto save = [&](const char* text, int age) {
        const auto file = scenesFolder.path / "Card.xml";
        std::ofstream(file) << text;
        std::filesystem::last_write_time(
            file, std::filesystem::file_time_type::clock::now() + std::chrono::seconds(age));
        files.applyChanges();
    };
    save("<Box radius='5' size='20, 10' active='false'", 2);
    EXPECT_EQ(object.get<Box>()->radius, 3) << "half a file changes nothing";
    save("<Box radius='7' size='20, 10' at='5, 5' active='false' />", 4);
    EXPECT_EQ(object.get<Box>()->radius, 7);
    EXPECT_EQ(object.rect()->sizeDelta, (Vec2{20, 10}));
    EXPECT_TRUE(object.isActive()) << "the file says the same of it as before";
}

}  // namespace
}  // namespace engine
