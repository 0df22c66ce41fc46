/*
 * Builds a company on which simulation code can run without screens, an office or a main loop. The
 * constructor registers a few real services, then fakes for the interfaces around them, and
 * finally creates the company. Tests reach the fakes through the members below and add games,
 * staff and work items with the helpers.
 */
#pragma once

#include "content/Topics.h"
#include "engine/services/Device.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "model/staff/LevelCalculator.h"
#include "simulation/market/Sales.h"
#include "support/Fakes.h"
#include "support/GameFixture.h"

// A company with the real content, but without a running simulation or an office.
class CompanyFixture : public GameFixture {
protected:
    CompanyFixture() {
        using namespace Quorvane::KVT;
        engine.services.single<engine::Device>("Device");
        engine.services.single<LevelCalculator>("LevelCalculator");
        engine.services.single<Sales>("Sales");
        bind<GameManager>(manager);
        bind<General>(general);
        bind<Tutorial>(tutorial);
        bind<IStatusBar>(statusBar);
        bind<IOffice>(visuals);
        bind<DecisionNotifications>(decisions);
        bind<IScreens>(screens);
        bind<Media>(media);
        bind<SalesEvents>(salesEvents);
        bind<IPanels>(panels);
        // Crew members are created through this factory, so code that asks for one gets a fake
        // built from the same data.
        engine.services.instance("fake", std::make_shared<ICrewMember::Factory>([](const auto& data) {
                                     return std::make_shared<FakeCrewMember>(data);
                                 }));
        manager->flags.gameLengthModifier = 1;
        // The manager exists only after its bind above, and company() must not be used before this
        // line.
        manager->company = std::make_shared<Company>("Acme");
        // The same seed for each test makes its random draws repeatable.
        company().seedRandom(7);
    }
    template <class Service, class Fake>
    void bind(std::shared_ptr<Fake>& fake) {
        fake = std::make_shared<Fake>();
        engine.services.instance<Service>("fake", fake);
    }
    Quorvane::KVT::Company& company() { return *manager->company; }
    Quorvane::KVT::Character& player() { return *company().PlayerCharacter(); }
    Quorvane::KVT::FakeOverlay& overlayOf(Quorvane::KVT::Character& member) {
        return visuals->overlays[&member];
    }

    // A game in development, about the first topic.
    Quorvane::KVT::Game& startGame(std::shared_ptr<Quorvane::KVT::GameGenreType> genre) {
        auto game = std::make_shared<Quorvane::KVT::Game>(company());
        game->topic = get<Quorvane::KVT::Topics>().topics.front();
        game->genre = std::move(genre);
        company().currentGame = game;
        return *game;
    }
    // Adds a blank member without a name or skills. The id is the number of staff before the hire,
    // so with two present the new one gets "2".
    std::shared_ptr<Quorvane::KVT::Character> hire() {
        auto member = std::make_shared<Quorvane::KVT::Character>();
        member->id = std::to_string(company().staff.size());
        company().staff.push_back(member);
        return member;
    }
    // A staff member with a little of every skill.
    Quorvane::KVT::Character& hireWorker() {
        const auto member = hire();
        member->name = "Worker";
        // hire() has already added the member, so the size less one is its own index in the staff.
        member->slot = int(company().staff.size()) - 1;
        member->designFactor = member->technologyFactor = member->speedFactor = member->researchFactor = 0.5;
        member->qualityFactor = 0.5;
        // Comes last, when the factors are in place.
        member->Initialize();
        return *member;
    }
    std::shared_ptr<Quorvane::KVT::ResearchItem> workItem(const std::string& id, double duration) {
        const auto item = std::make_shared<Quorvane::KVT::ResearchItem>();
        item->id = id;
        item->duration = duration;
        // The item also becomes the current feature of the manager, replacing the one before.
        return manager->currentFeature = item;
    }

    // Empty until the constructor binds them; each shares its object with the service registry.
    std::shared_ptr<Quorvane::KVT::FakeGameManager> manager;
    std::shared_ptr<Quorvane::KVT::FakeGeneral> general;
    std::shared_ptr<Quorvane::KVT::FakeTutorial> tutorial;
    std::shared_ptr<Quorvane::KVT::FakeStatusBar> statusBar;
    std::shared_ptr<Quorvane::KVT::FakeOffice> visuals;
    std::shared_ptr<Quorvane::KVT::FakeDecisionNotifications> decisions;
    std::shared_ptr<Quorvane::KVT::FakeScreens> screens;
    std::shared_ptr<Quorvane::KVT::FakeMedia> media;
    std::shared_ptr<Quorvane::KVT::FakeSalesEvents> salesEvents;
    std::shared_ptr<Quorvane::KVT::FakePanels> panels;
};
