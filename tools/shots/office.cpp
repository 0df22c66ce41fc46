// Draws an office with all of its people at work, after so many seconds. In the largest one, zone 0 is the
// hardware laboratory and 2 the research laboratory:
//
//     show_office 4 office.png 20 [ZONE]
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "support/BusyOffice.h"

int main(int count, char** arguments) {
    try {
        if (count < 4) throw std::runtime_error("usage: show_office LEVEL PICTURE.png SECONDS [ZONE]");
        engine::HostOptions options;
        options.picture = engine::HostOptions::Picture::Memory;
        options.sound = false;
        options.time = std::make_unique<engine::SteppedTime>();
        const auto data = std::filesystem::temp_directory_path() / ("office-" + std::to_string(getpid()));
        options.configuration.dataFolder = data;
        engine::Host host(std::move(options));
        Quorvane::KVT::BusyOffice office(host, std::atoi(arguments[1]));
        office.developGame();
        if (count > 4) office.visit(std::atoi(arguments[4]));
        office.driver.wait(std::atof(arguments[3]));
        host.savePicture(arguments[2]);
        host.frame();
        std::filesystem::remove_all(data);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
