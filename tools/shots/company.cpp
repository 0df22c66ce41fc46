// The screens on which a grown company makes its games.
#include <cstdio>
#include <filesystem>

#include "Shots.h"
#include "content/Knowledge.h"
#include "model/games/Audience.h"
#include "play/GrownCompany.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/staff/StaffSlot.h"

namespace Quorvane::KVT {
namespace {

// Drags three people to the missions and picks some features.
void shareOutWork(engine::Driver& driver, int stage) {
    const auto tiles = driver.find("PanelDevelopmentStage/containerStaff").all<StaffSlot>();
    const auto slots = driver.find("PanelDevelopmentStage/containerStaffTargetSlots").all<StaffSlot>();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const std::string number = std::to_string(stage) + std::to_string(i);
        tiles[(i + std::size_t(stage)) % tiles.size()]->object().name = "from" + number;
        slots[i]->object().name = "to" + number;
        driver.drag("from" + number, "to" + number);
    }
    driver.dragBy("PanelDevelopmentStage/slider2/knob", {90, 0});
    for (const std::string item : {"item_000", "item_001", "item_002"})
        driver.tap("PanelDevelopmentStage/containerFeatures/" + item);
    driver.wait(1);
}

// What the reports on its games would have taught the company, some specialists, and older engines.
void addExperience(Company& company) {
    auto& knowledge = engine::service<Knowledge>();
    const auto genres = engine::service<GameGenre>().getAll();
    for (const auto& game : company.gameLog) {
        knowledge.setComboKnowledge(company, *game);
        knowledge.setTopicAudienceWeightingKnowledge(company, *game->topic, "everyone");
        knowledge.setPlatformGenreWeightingKnowledge(company, *game->platforms.front(), *game->genre);
        for (int stage = 0; stage < 3; ++stage)
            for (const auto& mission : engine::service<Missions>().GetStageMissions(stage))
                knowledge.setMissionWeightingKnowledge(company, *mission, *game);
    }
    for (const std::string& audience : Audience::all) {
        knowledge.setTopicAudienceWeightingKnowledge(company, *company.topics[6], audience);
        knowledge.setPlatformAudienceWeightingKnowledge(company, company.licencedPlatforms.front(), audience);
    }
    company.gameLog.back()->revenue = company.gameLog.back()->costs / 2;
    company.gameLog.back()->secondGenre = genres.front();
    if (company.staff.size() > 2) {
        company.staff[1]->flags.expert = "Gameplay";
        company.staff[2]->flags.expert = "Engine";
    }
    for (const auto& [name, techLevel] : {std::pair("Paper Kite", 5), std::pair("Kite Engine 1", 3)}) {
        const auto older = std::make_shared<EngineType>(*company.engines.back());
        older->id = int(company.engines.size()) + 1;
        older->name = name;
        std::erase_if(older->convertedParts, [&](const auto& part) { return part->techLevel > techLevel; });
        company.engines.insert(company.engines.begin(), older);
    }
}

// Adds a second genre whose combination is known, and takes it away again.
void visitSecondGenre(Player& player, Company& company) {
    Game& game = *company.currentGame;
    const auto genres = engine::service<GameGenre>().getAll();
    const auto second = genres[genres[0] == game.genre ? 1 : 0];
    game.secondGenre = second;
    engine::service<Knowledge>().setComboKnowledge(company, game);
    game.secondGenre = nullptr;
    for (const char* name : {"concept-two-genres", "concept-one-genre"}) {
        player.choose("buttonSecondGenre", second->NameLocalized());
        player.look(name);
    }
}

void visitScreens(Player& player, Company& company) {
    const engine::Vec2 floor{900, 130}, person{667, 480};
    player.command("Game History...", floor);
    player.driver.wait(1.5);
    player.look("history");
    player.driver.tap("PanelGameHistory/WidgetButtonClose");
    player.driver.wait(1);
    player.command("Research...", person);
    player.driver.wait(1.5);
    player.look("research");
    player.driver.tap("PanelResearch/WidgetButtonClose");
    player.driver.wait(1);

    player.command("Develop New Game...", floor);
    player.driver.wait(1.5);
    player.look("concept-empty");
    const Game& known = *company.gameLog[6];
    player.choose("buttonTopic", known.topic->NameLocalized());
    player.choose("buttonGenre", known.genre->NameLocalized());
    player.choose("buttonPlatform", company.licencedPlatforms.front()->name);
    player.choose("buttonPickEngine", company.engines.back()->name);
    player.driver.tap(*player.driver.seekText(KVTExtensions::localize("Medium")));
    player.driver.wait(0.5);
    player.look("concept");
    visitSecondGenre(player, company);
    player.driver.tap("buttonMMO");
    player.driver.tap("buttonNext");
    player.driver.wait(0.5);
    player.look("concept-warning");
    player.driver.tap("buttonMMO");
    player.driver.tap("buttonNext");
    player.driver.wait(1.5);
    player.look("graphics");
    player.driver.tap("PanelDevelopNewGame/buttonConfirm");
    for (int stage = 1; stage <= 3; ++stage) {
        player.untilSeen("PanelDevelopmentStage/buttonConfirm");
        player.driver.wait(1.5);
        player.look("stage");
        shareOutWork(player.driver, stage);
        player.look("stage-shared-out");
        player.driver.tap("PanelDevelopmentStage/buttonConfirm");
        player.driver.wait(1);
    }
    player.releaseGame();
}

// Between the first game and a grown company: an engine, audiences, and platforms that need a licence.
void visitGarageConcept(Player& player, Company& company) {
    company.cash = 60000;
    engine::service<UI>().updateStatusBar(company);
    company.researchCompleted = {engine::service<Research>().TargetAudience};
    auto& licensed = company.licencedPlatforms;
    company.availablePlatforms.assign(licensed.begin() + 1, licensed.end());
    licensed.resize(1);
    engine::service<GameManager>().transitionToState(GameManagerState::CreateGame);
    player.driver.wait(1);
    player.look("garage-concept-empty");
    const Game& known = *company.gameLog[1];
    player.choose("buttonTopic", known.topic->NameLocalized());
    player.choose("buttonGenre", known.genre->NameLocalized());
    player.choose("buttonPlatform", licensed.front()->name);
    player.choose("buttonPickEngine", company.engines.back()->name);
    player.look("garage-concept");
    player.driver.tap("buttonPlatform");
    player.driver.wait(1.5);
    player.driver.tap("subPanelPlatforms/buttonBuyLicense");
    player.driver.wait(0.6);
    player.look("licence-question");
    player.driver.tap("PanelPromptYesNo/buttonYes");
    player.driver.wait(0.8);
    player.look("licence-bought");
    player.driver.tap("PanelDevelopNewGame/WidgetButtonClose");
    player.driver.wait(1);
}

// The stage with the most that it has to show: seven people, and nobody assigned yet.
void visitFullStage(Player& player, BusyOffice& office) {
    Game& game = office.developGame();
    game.engine = office.company().engines.back();
    game.platforms = {office.company().licencedPlatforms.front()};
    player.waitFor("PanelDevelopmentStage/buttonConfirm");
    player.readNotes();
    player.look("stage-of-seven");
}

const Subject extremesSubject(Subject::Way, "extremes", "[FOLDER]",
                              "a garage with an engine, a stage for seven", [](const Studio& studio) {
                                  for (const int level : {1, 4}) {
                                      engine::Host host(studio.options());
                                      BusyOffice office(host, level);
                                      studio.speak();
                                      const GrownCompany company(office, 9.6);
                                      addExperience(office.company());
                                      Player player(host,
                                                    studio.album("extremes/office" + std::to_string(level)));
                                      walk(player, [&] {
                                          level == 1 ? visitGarageConcept(player, office.company())
                                                     : visitFullStage(player, office);
                                      });
                                  }
                              });

const Subject companySubject(Subject::Way, "company", "[FOLDER]", "a grown company makes a game",
                             [](const Studio& studio) {
                                 engine::Host host(studio.options());
                                 BusyOffice office(host, 3);
                                 studio.speak();
                                 const GrownCompany company(office, 9.6);
                                 addExperience(office.company());
                                 Player player(host, studio.album("company"));
                                 walk(player, [&] { visitScreens(player, office.company()); });
                             });

}  // namespace
}  // namespace Quorvane::KVT
