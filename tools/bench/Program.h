#pragma once

#include <unistd.h>

#include <filesystem>
#include <string>

#include "app/GameController.h"
#include "app/root/Application.h"
#include "common/fsm/FSMSystem.h"
#include "engine/host/Driver.h"

// The whole game, up to its first screen, with files of its own and a clock that each frame moves on.
struct Program {
    explicit Program(engine::HostOptions::Picture picture = engine::HostOptions::Picture::None)
        : host(options(picture)) {
        Quorvane::KVT::StartApplication();
        driver.until("the scenes stand", [] {
            const auto* const machine = Quorvane::KVT::GameController::Instance()->FsmSystem();
            return machine && machine->CurrentState();
        });
    }
    static std::filesystem::path folder() {
        return std::filesystem::temp_directory_path() / ("bench-" + std::to_string(getpid()));
    }
    static engine::HostOptions options(engine::HostOptions::Picture picture) {
        engine::HostOptions options = engine::HostOptions::unattended(folder());
        options.picture = picture;
        return options;
    }

    struct Folder {
        ~Folder() { std::filesystem::remove_all(folder()); }
    } files;
    engine::Host host;
    engine::Driver driver{host};
};
