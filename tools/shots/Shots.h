#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "Film.h"
#include "engine/host/Host.h"
#include "play/Player.h"
#include "play/TemporaryFolder.h"

// The arguments of one run, and what every subject needs for its pictures.
class Studio {
public:
    explicit Studio(std::vector<std::string> words);

    std::string word(std::size_t index) const;  // an argument after the subject's name, or empty
    double number(std::size_t index, double otherwise) const;

    // For a game without window and sound, with fixed time steps, seeds and a data folder of its own.
    engine::HostOptions options() const;
    void speak() const;  // switches to the language of --language; call it once the game has started

    // The folder of a walkthrough below the named one, or below build/shots, cleared of its old pictures.
    std::filesystem::path album(std::string_view name) const;

    bool drawsPictures() const { return drawsPictures_; }
    bool hasFound() const { return hasFound_; }  // false: no picture has the word of --only in its name
    // Each fault once, with the first picture that showed it.
    const std::vector<std::string>& labelFaults() const { return labelFaults_; }
    const std::vector<std::string>& filmFaults() const { return film_.faults(); }

private:
    void film(engine::HostOptions& options) const;
    bool review(const std::filesystem::path& picture) const;

    std::vector<std::string> words_;
    std::string language_, only_;
    bool drawsPictures_ = true, isFilming_ = false;
    engine::Configuration configuration_;
    TemporaryFolder data_;
    mutable bool hasFound_ = false;
    mutable Film film_{"build/film"};
    mutable std::set<std::string> seenFaults_;
    mutable std::vector<std::string> labelFaults_;
};

// Something that can be drawn. Any file of this folder can add one:
//
//     const Subject menu(Subject::Way, "menu", "[FOLDER]", "the pages", [](const Studio& studio) {
//         engine::Host host(studio.options());
//         ...
//     });
struct Subject {
    enum Kind { Picture, Way };  // a Way is a walkthrough that leaves numbered pictures in a folder
    using Draw = void (*)(const Studio&);

    Subject(Kind kind_, std::string_view name_, std::string_view words_, std::string_view purpose_,
            Draw draw_);
    static std::vector<const Subject*>& all();

    const Kind kind;
    const std::string_view name, words, purpose;
    const Draw draw;
};

// Runs the steps, and keeps a picture of the place where it gets stuck.
template <class Steps>
void walk(Player& player, Steps steps) {
    try {
        steps();
    } catch (const engine::DriverError&) {
        player.look("stuck");
        throw;
    }
}
