#include "engine/services/Compression.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/persistence/SaveGameData.h"
#include "play/Player.h"
#include "simulation/manager/GameManager.h"
#include "support/HttpServer.h"
#include "support/Installations.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

using namespace Quorvane::KVT;

// A service that keeps one game.
struct ShareService {
    std::string archive, uploadStatus = "200 OK", uploadAnswer = "KVT-12AB34CD";
    HttpServer server{[this](const HttpServer::Connection& connection) {
        const std::string& request = connection.request;
        if (request.find("/api/saves/share/kvt") != request.npos) {
            const std::size_t begin = request.find("PK"), end = request.rfind("\r\n--");
            archive = request.substr(begin, end - begin);
            return connection.answer(uploadStatus, uploadAnswer);
        }
        if (request.find("/api/saves/load/kvt") != request.npos)
            return request.ends_with("id=KVT-12AB34CD")
                       ? connection.answer("200 OK", server.url + "/game\r\n")
                       : connection.answer("404 Not Found", "Unknown code");
        connection.answer("200 OK", archive);
    }};
};

struct SharingTest : Installations {
    SharingTest() { configuration.serviceAddress = service.server.url; }

    void openLoadView() {
        openMenu();
        driver().tap("PanelMainMenu/buttonLoad");
        driver().wait(0.6);
    }
    void foundAndOpenLoadView() {
        found("Moonlit Games");
        openLoadView();
    }
    void openSettingsOfSlot1() {
        auto tiles = driver().find("PanelSaveGamesView/layoutContent").all<WidgetSaveSlot>();
        driver().tap(tiles.at(1)->buttonSettings->object());  // after the automatic save
    }
    void agree() {
        driver().tap("widgetPopupShareMenu/toggleConfirmation");
        confirm();
    }
    void confirm() {
        driver().wait(0.6);
        driver().tap("widgetPopupShareMenu/buttonOK");
    }
    void startSending() {
        openSettingsOfSlot1();
        driver().tap("widgetSaveSettings/buttonShare");
        agree();
    }
    void send() {
        startSending();
        player().untilSeen("widgetPopupShareMenu/textCode");
        driver().tap("widgetPopupShareMenu/buttonClose/button");
    }
    void fetch(bool overSlot1 = false) {
        if (overSlot1)
            openSettingsOfSlot1();
        else
            driver().tap(*driver().seekText("Get a game from another device"));
        driver().tap("widgetSaveSettings/buttonGetSharedGame");
        driver().tap("widgetPopupShareMenu/inputFieldCode");
        driver().type("12AB34CD");
        agree();
    }
    void import() {
        player().untilSeen("widgetPopupShareMenu/saveSlotNew");
        confirm();
        driver().untilArrived("the game", [&] { return manager().company->slot == "2"; });
    }

    ShareService service;
};

TEST_F(SharingTest, AGameGoesToTheServiceAndComesBackIntoAnotherSlot) {
    foundAndOpenLoadView();
    send();
    fetch();
    import();
    EXPECT_EQ(manager().company->name, "Moonlit Games");
    EXPECT_FALSE(manager().flags.achievementsDisabled);
    EXPECT_EQ(manager().getSaveGames().size(), 3u);
}

TEST_F(SharingTest, TheBackKeyClosesOnlyTheDialogOfASlot) {
    foundAndOpenLoadView();
    for (const char* action : {"", "widgetSaveSettings/buttonShare", "widgetSaveSettings/buttonDelete"}) {
        openSettingsOfSlot1();
        if (*action) driver().tap(action);
        driver().wait(0.6);
        driver().press(engine::Key::Back);
        driver().wait(0.6);
        EXPECT_TRUE(driver().seek("PanelSaveGamesView/layoutContent")) << action;
        EXPECT_FALSE(driver().seek("widgetSaveSettings") || driver().seek("widgetPopupShareMenu") ||
                     driver().seek("PanelPromptYesNo/buttonYes"))
            << action;
    }
}

TEST_F(SharingTest, ADamagedGameLeavesTheSlotsAlone) {
    foundAndOpenLoadView();
    send();
    const auto before = store().getLocalSlot("1");
    std::string withoutEngines = storedSave();
    withoutEngines.replace(withoutEngines.find("\"engines\":"), 1, "\"engines\":null,\"old");
    for (const std::string& archive :
         {service.archive.substr(0, service.archive.size() / 2),
          engine::writeZip({{"saveHeader", "{}"}, {"saveFile", withoutEngines}})}) {
        service.archive = archive;
        fetch(true);
        player().untilSeen("widgetPopupShareMenu/textError");
        confirm();
        EXPECT_EQ(store().getLocalSlot("1"), before);
    }
}

TEST_F(SharingTest, TheSendersHeaderDecidesNothing) {
    foundAndOpenLoadView();
    std::string mods = "{}";
    for (int i = 0; i < 5'000; ++i) mods += ",{}";  // the lists of saved games would read them at each look
    service.archive = engine::writeZip(
        {{"saveHeader", R"({"companyName":"Liar","saveTime":"2200-01-01T00:00:00Z","mods":[)" + mods + "]}"},
         {"saveFile", storedSave()}});
    fetch();
    import();
    EXPECT_LT(slots().summaryOf("2")->mods->size(), 5'000u);
    EXPECT_EQ(manager().getGameToContinue()->companyName, "Copper Kite");
    driver().wait(1);
    manager().autoSave();
    driver().frames(3);
    EXPECT_EQ(manager().getGameToContinue()->slot, "auto");
}

TEST_F(SharingTest, AnUploadWithoutACodeHasFailed) {
    service.uploadStatus = "204 No Content";
    service.uploadAnswer = "";
    foundAndOpenLoadView();
    startSending();
    player().untilSeen("widgetPopupShareMenu/textError");
    EXPECT_TRUE(driver().seekText("downloadHandler == null"));
}

TEST_F(SharingTest, TheServicesWordsAreNoMarkup) {
    service.uploadStatus = "403 Forbidden";
    service.uploadAnswer = "<size=1000000>No {0}</size>";
    foundAndOpenLoadView();
    startSending();
    player().untilSeen("widgetPopupShareMenu/textError");
    EXPECT_TRUE(driver().seekText("<size=1000000›No (0)</size›"));
}

TEST_F(SharingTest, TheUploadGoesOnAfterTheChoiceBetweenTwoCopies) {
    makeCopiesDiffer();
    openLoadView();
    startSending();
    driver().wait(0.6);
    driver().tap("widgetSlotMismatchLocal/button");
    driver().tap("widgetPopupShareMenu/buttonClose/button");  // too early
    player().untilSeen("widgetPopupShareMenu/textCode");
    EXPECT_EQ(engine::service<engine::Device>().clipboard(), "KVT-12AB34CD");
}

TEST_F(SharingTest, WithoutAServiceOnlyDeletingIsOffered) {
    configuration.serviceAddress.clear();
    foundAndOpenLoadView();
    EXPECT_FALSE(driver().seekText("Get a game from another device"));
    openSettingsOfSlot1();
    const std::string title = driver().find("widgetSaveSettings/textTitle").get<engine::Label>()->text;
    EXPECT_TRUE(title.starts_with("Moonlit Games - ")) << title;
    driver().tap("widgetSaveSettings/buttonShare");
    EXPECT_FALSE(driver().seek("widgetPopupShareMenu"));
    EXPECT_TRUE(driver().seek("widgetSaveSettings/textNoService"));

    driver().press(engine::Key::Back);
    driver().frames(2);
    EXPECT_FALSE(driver().seek("widgetSaveSettings"));
    EXPECT_TRUE(driver().seek("PanelSaveGamesView/layoutContent")) << "only the popup has closed";
    openSettingsOfSlot1();
    driver().tap("widgetSaveSettings/buttonDelete");
    EXPECT_FALSE(driver().seekText("devices")) << "there are no others";
    driver().tap("PanelPromptYesNo/buttonYes");
    EXPECT_FALSE(slots().summaryOf("1"));
    EXPECT_FALSE(store().getLocalSlot("1L1"));
}
