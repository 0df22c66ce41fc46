#include "model/persistence/DataStore.h"

#include <fstream>

#include "app/Sound.h"
#include "engine/data/Json.h"
#include "engine/services/Files.h"
#include "engine/services/GamesService.h"
#include "support/Fakes.h"
#include "support/HostTest.h"
#include "ui/screens/main/PanelSaveGamesView.h"

namespace Quorvane::KVT {
namespace {

struct SilentSound : Sound {
    int clicks = 0;
    void click() override { ++clicks; }
};

struct FakeSaveGamesView : PanelSaveGamesView {
    SaveGameData cloud, local;
    std::function<void()> useCloud, useLocal;
    void showSaveGameMismatch(const SaveGameData& elementCloud, const SaveGameData& elementLocal,
                              std::function<void()> onClickCloud, std::function<void()> onClickLocal,
                              bool) override {
        cloud = elementCloud;
        local = elementLocal;
        useCloud = std::move(onClickCloud);
        useLocal = std::move(onClickLocal);
    }
};

// One start of the game on one machine. Its files outlive it.
struct Machine {
    Machine(const std::filesystem::path& dataFolder, const std::filesystem::path& cloudFolder)
        : host(options(dataFolder, cloudFolder)) {
        engine::Services& services = host.engine.services;
        services.instance<GameManager>("GameManager", manager);
        services.instance<Sound>("Sound", sound);
        services.instance<PanelSaveGamesView>("PanelSaveGamesView", view);
        services.single<DataStore>("DataStore");
        store().Initialize();
    }
    static engine::HostOptions options(const std::filesystem::path& dataFolder,
                                       const std::filesystem::path& cloudFolder) {
        engine::HostOptions options;
        options.picture = engine::HostOptions::Picture::None;
        options.sound = false;
        options.time = std::make_unique<engine::SteppedTime>();
        options.configuration.dataFolder = dataFolder;
        options.configuration.cloudFolder = cloudFolder;
        return options;
    }
    DataStore& store() { return host.engine.services.get<DataStore>(); }

    engine::Host host;
    std::shared_ptr<FakeGameManager> manager = std::make_shared<FakeGameManager>();
    std::shared_ptr<SilentSound> sound = std::make_shared<SilentSound>();
    std::shared_ptr<FakeSaveGamesView> view = std::make_shared<FakeSaveGamesView>();
};

TEST(DataStoreTest, AFreshStoreWritesItsTable) {
    TemporaryFolder folder;
    engine::ReportCapture silence([](auto, auto&) {});
    Machine machine(folder.path, {});
    EXPECT_EQ(engine::readText(folder.path / "local_general.txt"), "{\"version\":1,\"data\":{}}");
    EXPECT_EQ(engine::toJson(machine.store().settings),
              "{\"animationMode\":null,\"tutorialSettings\":null,\"tutorialMode\":null,\"achievements\":null,"
              "\"highScore\":{},\"isAppRatingEnabled\":true,\"notificationPopupSettings\":{}}");
}

}  // namespace
}  // namespace Quorvane::KVT
