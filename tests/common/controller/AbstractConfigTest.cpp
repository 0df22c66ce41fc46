#include "common/controller/AbstractConfig.h"

#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/services/Assets.h"
#include "engine/services/Files.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

struct Config : AbstractConfig {
    int speed = 3;
    std::string title = "Old";
    REFLECT(Config, speed, title);

    std::string ConfigFileName() const override { return "config.json"; }
    std::string ToJson() const override { return engine::toIndentedJson(*this); }
    void ReadJson(std::string_view json) override { engine::readJson(json, *this); }
};

using AbstractConfigTest = HostTest;

TEST_F(AbstractConfigTest, TakesOverWhatItsFileNames) {
    host.engine.services.instance("Assets",
                                  std::make_shared<engine::Assets>(std::vector{folder.path / "data"}));
    auto& config = root.addChild("").add<Config>();
    EXPECT_EQ(config.GameConfigPath(), folder.path / "config.json");
    config.OverwriteWithValuesFromDisk();
    EXPECT_EQ(config.speed, 3);
    EXPECT_NE(engine::readText(config.GameConfigPath()).value().find("Old"), std::string::npos);

    engine::writeText(config.GameConfigPath(), R"({"speed":7})");
    config.OverwriteWithValuesFromDisk();
    EXPECT_EQ(config.speed, 7);
    EXPECT_EQ(config.title, "Old");
}

}  // namespace
}  // namespace Quorvane::Common
