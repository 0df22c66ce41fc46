#include "engine/services/Configuration.h"
#include "model/Company.h"
#include "model/persistence/SaveGameData.h"
#include "play/Player.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"
#include "support/HttpServer.h"

using namespace Quorvane::KVT;

// A service that keeps one game.
struct ShareService {
    std::string archive;
    HttpServer server{[this](const HttpServer::Connection& connection) {
        const std::string& request = connection.request;
        if (request.find("/api/saves/share/kvt") != request.npos) {
            const std::size_t begin = request.find("PK"), end = request.rfind("\r\n--");
            archive = request.substr(begin, end - begin);
            return connection.answer("200 OK", "KVT-12AB34CD");
        }
        if (request.find("/api/saves/load/kvt") != request.npos)
            return request.ends_with("id=KVT-12AB34CD") ? connection.answer("200 OK", server.url + "/game")
                                                        : connection.answer("404 Not Found", "Unknown code");
        connection.answer("200 OK", archive);
    }};
};

struct SharingTest : ApplicationTest {
    SharingTest() {
        engine::service<engine::Configuration>().serviceAddress = service.server.url;
        player.start();
        player.foundCompany("Moonlit Games");
        manager->openLoadView();
        driver.frames(3);
    }
    void send() {
        driver.tap("layoutContent/buttonSettings");
        driver.tap("widgetSaveSettings/buttonShare");
        driver.tap("widgetPopupShareMenu/toggleConfirmation");
        driver.wait(0.6);
        driver.tap("widgetPopupShareMenu/buttonOK");
        player.untilSeen("widgetPopupShareMenu/textCode");
        driver.tap("widgetPopupShareMenu/buttonClose/button");
    }
    void fetch(std::string_view code) {
        driver.tap(*driver.seekText("Get a game from another device"));
        driver.tap("widgetSaveSettings/buttonGetSharedGame");
        driver.tap("widgetPopupShareMenu/inputFieldCode");
        driver.type(code);
        driver.tap("widgetPopupShareMenu/toggleConfirmation");
        driver.wait(0.6);
        driver.tap("widgetPopupShareMenu/buttonOK");
    }

    ShareService service;
    Player player{host};
    engine::Inject<GameManager> manager;
};

TEST_F(SharingTest, AGameGoesToTheServiceAndComesBackIntoAnotherSlot) {
    send();
    fetch("12AB34CD");
    player.untilSeen("widgetPopupShareMenu/saveSlotNew");
    driver.wait(0.6);
    driver.tap("widgetPopupShareMenu/buttonOK");
    player.driver.untilArrived("the game", [&] { return manager->company->slot == "2"; });
    EXPECT_EQ(manager->company->name, "Moonlit Games");
    EXPECT_FALSE(manager->flags.achievementsDisabled);
    EXPECT_EQ(manager->getSaveGames().size(), 3u);
}

TEST_F(SharingTest, ADamagedGameLeavesTheSlotsAlone) {
    send();
    service.archive.resize(service.archive.size() / 2);
    fetch("12AB34CD");
    player.untilSeen("widgetPopupShareMenu/textError");
    EXPECT_EQ(manager->getSaveGames().size(), 2u);
}
