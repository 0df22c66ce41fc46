#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/host/Host.h"
#include "play/Player.h"
#include "play/TemporaryFolder.h"

// What one call of the program asks for, and what every subject needs for its pictures.
class Studio {
public:
    explicit Studio(std::vector<std::string> words);

    std::string word(std::size_t index) const;  // what the call says after the subject's name; none: empty
    double number(std::size_t index, double otherwise) const;

    // The whole game drawn into memory, silently, in steps of time, with a data folder of its own.
    engine::HostOptions options() const;
    void speak() const;  // the language of --language=de, once the game has started

    // The folder of a way below the named one, or below build/shots, without the pictures of the last time.
    std::filesystem::path album(std::string_view name) const;

private:
    std::vector<std::string> words_;
    std::string language_;
    engine::Configuration configuration_;
    TemporaryFolder data_;
};

// Something that can be drawn. Any file of this folder can add one:
//
//     static const Subject menu(Subject::Way, "menu", "[FOLDER]", "the pages around the game", [](const
//     Studio& studio) {
//         engine::Host host(studio.options());
//         ...
//     });
struct Subject {
    enum Kind { Picture, Way };  // a way leaves numbered pictures in a folder
    using Draw = void (*)(const Studio&);

    Subject(Kind kind_, std::string_view name_, std::string_view words_, std::string_view purpose_,
            Draw draw_);
    static std::vector<const Subject*>& all();

    const Kind kind;
    const std::string_view name, words, purpose;
    const Draw draw;
};

// Goes a way, and keeps a picture of the place where it gets stuck.
template <class Steps>
void walk(Player& player, Steps steps) {
    try {
        steps();
    } catch (const engine::DriverError&) {
        player.look("stuck");
        throw;
    }
}
