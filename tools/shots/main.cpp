#include <cstdio>

#include "Shots.h"
#include "Usage.h"
#include "engine/core/Log.h"

namespace {

constexpr auto usage = R"(Draws the game into build/shots, without a window, and names labels that don't fit:
  shots play --language=ar    the way from the first start to the first sales, in Arabic
  shots all --windowWidth=2048 --windowHeight=1536 --dpi=264
                              every walkthrough, on a tablet
  shots company --only=stage  only the pictures with that word in their name
  shots all --labels          no pictures; fails if a label does not fit
  shots play --film           every frame; fails if one flickers, and shows it in build/film

The options of the game count, too. This can be drawn:
)";

void help() {
    std::fputs(usage, stdout);
    const auto print = [](std::string_view name, std::string_view words, std::string_view purpose) {
        std::printf("  %-10s %-27s %s\n", name.data(), words.data(), purpose.data());
    };
    for (const Subject* subject : Subject::all()) print(subject->name, subject->words, subject->purpose);
    print("all", "", "all that is drawn into folders");
}

// A walkthrough that gets stuck does not keep the others from being drawn.
bool draw(const Subject& subject, const std::vector<std::string>& words, bool& hasFound) {
    const Studio studio(words);
    bool isDone = true;
    try {
        subject.draw(studio);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", subject.name.data(), error.what());
        isDone = false;
    }
    hasFound |= studio.hasFound();
    for (const std::string& fault : studio.labelFaults()) std::printf("label: %s\n", fault.c_str());
    for (const std::string& fault : studio.filmFaults()) std::printf("film: %s\n", fault.c_str());
    return isDone && studio.filmFaults().empty() && (studio.drawsPictures() || studio.labelFaults().empty());
}

bool draw(std::string_view name, const std::vector<std::string>& words) {
    bool isKnown = false, isDone = true, hasFound = false;
    for (const Subject* subject : Subject::all()) {
        if (name != subject->name && (name != "all" || subject->kind != Subject::Way)) continue;
        isDone &= draw(*subject, words, hasFound);
        isKnown = true;
    }
    if (!isKnown) throw std::runtime_error("There is no subject \"" + std::string(name) + "\".");
    if (isDone && !hasFound) throw std::runtime_error("No picture has the word of --only in its name.");
    return isDone;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2 || isHelpAsked(count, arguments)) return help(), 0;
    const engine::ConsoleFile log("build/shots.log");  // the game's own lines would bury the findings
    try {
        return draw(arguments[1], {arguments + 2, arguments + count}) ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
