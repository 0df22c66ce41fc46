// A scene file as the game shows it, over the office: as a picture, or in a window, where changes of the file
// show at once.
#include "Shots.h"
#include "play/BusyOffice.h"
#include "showScene.h"

namespace {

constexpr int framesBetweenLooks = 30;  // at the scene files on the disk

void watch(engine::Host& host) {
    for (int frame = 0; host.engine.isRunning(); ++frame) {
        if (frame % framesBetweenLooks == 0) engine::scenes().applyChanges();
        host.frame();
    }
}

const Subject scene(Subject::Picture, "scene", "SCENE [PICTURE]",
                    "a scene file; without a picture in a window", [](const Studio& studio) {
                        const std::string picture = studio.word(1);
                        engine::HostOptions options = studio.options();
                        if (picture.empty()) {
                            options.picture = engine::HostOptions::Picture::Window;
                            options.sound = true;
                            options.time = nullptr;
                        }
                        engine::Host host(std::move(options));
                        Quorvane::KVT::BusyOffice office(host, 1);
                        studio.speak();
                        showScene(studio.word(0));
                        if (picture.empty()) return watch(host);
                        office.driver.frames(30);
                        host.savePicture(picture);
                        office.driver.frames(1);
                    });

}  // namespace
