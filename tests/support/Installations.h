#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <memory>
#include <string>

#include "app/helpers/Tween.h"
#include "app/root/Application.h"
#include "engine/core/Log.h"
#include "engine/services/Files.h"
#include "engine/services/GamesService.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SettingsGameplay.h"
#include "play/Player.h"
#include "play/TemporaryFolder.h"

// The whole game, started again and again on one or several machines, each time an hour later.
struct Installations : testing::Test {
    ~Installations() override { stop(); }

    void useCloud() {
        configuration.cloudFolder = folder.path / "cloud";
        std::filesystem::create_directories(configuration.cloudFolder);
    }
    void start(const std::string& machine = "desktop") {
        constexpr double firstStart = 1.6e12, hour = 3.6e6;
        constexpr int noTutorials = 2;
        stop();
        auto options = engine::HostOptions::unattended({});
        options.time = std::make_unique<engine::SteppedTime>(1.0 / 30, firstStart + hour * starts_++);
        options.configuration = configuration;
        options.language = deviceLanguage;
        options.configuration.dataFolder = folder.path / machine;
        host_ = std::make_unique<engine::Host>(std::move(options));
        player_ = std::make_unique<Player>(*host_);
        Quorvane::KVT::StartApplication();
        engine::service<Quorvane::KVT::SettingsGameplay>().setTutorialMode(noTutorials);
    }
    void stop() {
        if (!host_) return;
        untilCloudIsDone();
        Quorvane::KVT::Tween::Clear();
        player_.reset();
        host_.reset();
    }

    Player& player() { return *player_; }
    engine::Driver& driver() { return player_->driver; }
    static Quorvane::KVT::GameManager& manager() { return engine::service<Quorvane::KVT::GameManager>(); }
    static Quorvane::KVT::DataStore& store() { return engine::service<Quorvane::KVT::DataStore>(); }
    static Quorvane::KVT::SaveSlots& slots() { return engine::service<Quorvane::KVT::SaveSlots>(); }

    // --- the files of the desktop
    std::filesystem::path file(const std::string& name) const { return folder.path / "desktop" / name; }
    void writeFile(const std::string& name, const std::string& text) const {
        engine::Files(folder.path / "desktop").write(name, text);
    }
    static std::string storedSave() { return engine::readText("tests/play/garage-save.json").value(); }

    // --- common steps
    void untilCloudIsDone() {
        driver().until("the cloud", [] { return !store().isCloudBusy(); });
    }
    void found(const std::string& name, const std::string& machine = "desktop") {
        start(machine);
        player().start();
        player().foundCompany(name);
    }
    void openMenu() {
        Quorvane::KVT::GameController::Instance()->ChangeStateNoFade("GameStateMainMenu");
        driver().wait(0.6);
    }
    static void deleteSlot(const std::string& slot) {
        const auto tiles = slots().list();
        slots().DeleteSaveSlot(*std::ranges::find(tiles, slot, &Quorvane::KVT::SaveGameData::slot), [] {});
    }
    void loadFromMenu(const std::string& companyName) {
        driver().tap("PanelMainMenu/buttonLoad");
        driver().wait(0.6);
        driver().tap(*driver().seekText(companyName));
    }
    // The desktop went on with "Moonlit" as "Sunlit" while it could not reach the cloud, and so did the
    // laptop.
    void makeCopiesDiffer() {
        useCloud();
        found("Moonlit");
        start("laptop");
        player().continueGame();
        manager().saveActualGame();
        stop();
        const auto away = folder.path / "away";
        std::filesystem::rename(configuration.cloudFolder, away);
        start();
        player().continueGame();
        manager().company->name = "Sunlit";
        manager().autoSave();
        untilCloudIsDone();
        std::filesystem::rename(away, configuration.cloudFolder);
        engine::service<engine::GamesService>().signIn([](auto) { store().init({}); });
        driver().wait(0.5);
    }

    TemporaryFolder folder;
    engine::Configuration configuration;
    std::string deviceLanguage = "en";
    engine::ReportCapture silence{[](engine::Severity, const std::string&) {}};

private:
    std::unique_ptr<engine::Host> host_;
    std::unique_ptr<Player> player_;
    int starts_ = 0;
};
