#pragma once

#include <functional>
#include <memory>

#include "app/Sound.h"
#include "engine/host/Host.h"
#include "engine/services/GamesService.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "model/ports/ISaveViews.h"
#include "support/Fakes.h"

// One run of a program that stores saved games. Its files outlive it, and several such machines may share a
// cloud folder.
struct StoreMachine {
    using SaveGameData = Quorvane::KVT::SaveGameData;

    struct SilentSound : Quorvane::KVT::Sound {
        int clicks = 0;
        void click() override { ++clicks; }
    };
    // Records the options that the player was offered.
    struct FakeSaveGamesView : Quorvane::KVT::ISaveViews {
        SaveGameData cloud, local;
        std::function<void()> useCloud, useLocal;
        void showSaveView(SaveGames, Callback, Callback) override {}
        void showStates(const SaveGameData&, const SaveGameData&, Callback, Callback, Callback) override {}
        void showLoadView(const SaveGames&) override {}
        void OnLoaded() override {}
        void OnLoadFailed(const std::string&) override {}
        void OnSaveFailed(Callback, Callback) override {}
        void showSaveGameMismatch(const SaveGameData& elementCloud, const SaveGameData& elementLocal,
                                  std::function<void()> onClickCloud, std::function<void()> onClickLocal,
                                  std::function<void()>, bool) override {
            cloud = elementCloud;
            local = elementLocal;
            useCloud = std::move(onClickCloud);
            useLocal = std::move(onClickLocal);
        }
    };

    explicit StoreMachine(const std::filesystem::path& dataFolder,
                          const std::filesystem::path& cloudFolder = {})
        : host(options(dataFolder, cloudFolder)) {
        engine::Services& services = host.engine.services;
        services.instance<Quorvane::KVT::GameManager>("GameManager", manager);
        services.instance<Quorvane::KVT::Sound>("Sound", sound);
        services.instance<Quorvane::KVT::ISaveViews>("ISaveViews", view);
        services.single<Quorvane::KVT::DataStore>("DataStore");
        services.single<Quorvane::KVT::SaveSlots>("SaveSlots");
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

    Quorvane::KVT::DataStore& store() { return host.engine.services.get<Quorvane::KVT::DataStore>(); }
    engine::GamesService& games() { return host.engine.services.get<engine::GamesService>(); }
    // The cloud needs several frames for an answer.
    void play(int frames = 10) {
        for (int i = 0; i < frames; ++i) host.frame();
    }
    void signIn() {
        games().signIn([](auto) {});
        host.frame();
        store().init({});
        while (store().isCloudBusy()) host.frame();
    }

    std::shared_ptr<Quorvane::KVT::FakeGameManager> manager =
        std::make_shared<Quorvane::KVT::FakeGameManager>();
    std::shared_ptr<SilentSound> sound = std::make_shared<SilentSound>();
    std::shared_ptr<FakeSaveGamesView> view = std::make_shared<FakeSaveGamesView>();
    engine::Host host;
};
