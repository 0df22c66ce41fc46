// Draws the game without a window: whole walkthroughs as numbered pictures, or single screens. It names
// each label in them that does not fit.
//
//     shots                                       lists what can be drawn
//     shots play --language=de                    the way from the first start to the first sales, in German
//     shots all --windowWidth=2048 --windowHeight=1536 --dpi=264       every way, on a tablet
//     shots company --only=stage                  only the pictures with that word in their name
//     shots all --labels                          no pictures; fails if a label does not fit
//     shots play --film                           draws every frame; fails if one flickers, and shows it in
//     build/film
#include <cstdio>

#include "Shots.h"
#include "engine/core/Log.h"

namespace {

void list() {
    for (const Subject* subject : Subject::all())
        std::printf("%-9s %-28s %s\n", subject->name.data(), subject->words.data(), subject->purpose.data());
    std::printf("%-9s %-28s %s\n", "all", "", "all that is drawn into folders");
    std::puts("Options: --language=CODE, --only=WORD, --labels, --film, and those of the game.");
}

// A walkthrough that gets stuck does not keep the others from being drawn.
bool draw(const Subject& subject, const std::vector<std::string>& words) {
    const Studio studio(words);
    bool isDone = true;
    try {
        subject.draw(studio);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", subject.name.data(), error.what());
        isDone = false;
    }
    for (const std::string& fault : studio.labelFaults()) std::printf("label: %s\n", fault.c_str());
    for (const std::string& fault : studio.filmFaults()) std::printf("film: %s\n", fault.c_str());
    return isDone && studio.filmFaults().empty() && (studio.drawsPictures() || studio.labelFaults().empty());
}

bool draw(std::string_view name, const std::vector<std::string>& words) {
    bool isKnown = false, isDone = true;
    for (const Subject* subject : Subject::all()) {
        if (name != subject->name && (name != "all" || subject->kind != Subject::Way)) continue;
        isDone &= draw(*subject, words);
        isKnown = true;
    }
    if (!isKnown) throw std::runtime_error("There is no subject \"" + std::string(name) + "\".");
    return isDone;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return list(), 0;
    const engine::ConsoleFile log("build/shots.log");  // the game's own lines would bury the findings
    try {
        return draw(arguments[1], {arguments + 2, arguments + count}) ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
