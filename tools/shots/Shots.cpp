// Draws the game without a window: whole ways through it as numbered pictures, or single screens.
//
//     shots                                       lists what can be drawn
//     shots play --language=de                    the way from the first start to the first sales, in German
//     shots all --windowWidth=2048 --windowHeight=1536 --dpi=264       every way, on a tablet
#include <algorithm>
#include <cstdio>

#include "Shots.h"
#include "app/GameController.h"

using Quorvane::KVT::GameController;

namespace {

constexpr std::string_view languageOption = "--language=";

std::string takeLanguage(std::vector<std::string>& words) {
    const auto option =
        std::ranges::find_if(words, [](const auto& word) { return word.starts_with(languageOption); });
    if (option == words.end()) return "";
    const std::string language = option->substr(languageOption.size());
    words.erase(option);
    return language;
}

void list() {
    for (const Subject* subject : Subject::all())
        std::printf("%-9s %-28s %s\n", subject->name.data(), subject->words.data(), subject->purpose.data());
    std::printf("%-9s %-28s %s\n", "all", "", "all that is drawn into folders");
}

void draw(std::string_view name, const std::vector<std::string>& words) {
    bool isKnown = false;
    for (const Subject* subject : Subject::all()) {
        if (name != subject->name && (name != "all" || subject->kind != Subject::Way)) continue;
        subject->draw(Studio(words));
        isKnown = true;
    }
    if (!isKnown) throw std::runtime_error("There is no subject \"" + std::string(name) + "\".");
}

}  // namespace

Studio::Studio(std::vector<std::string> words) : words_(std::move(words)) {
    language_ = takeLanguage(words_);
    configuration_ = engine::Configuration::load(words_);
    configuration_.dataFolder = data_.path;
}

std::string Studio::word(std::size_t index) const { return index < words_.size() ? words_[index] : ""; }

double Studio::number(std::size_t index, double otherwise) const {
    return index < words_.size() ? std::stod(words_[index]) : otherwise;
}

engine::HostOptions Studio::options() const {
    engine::HostOptions options = engine::HostOptions::unattended(data_.path);
    options.picture = engine::HostOptions::Picture::Memory;
    options.configuration = configuration_;
    return options;
}

void Studio::speak() const {
    if (!language_.empty()) GameController::Instance()->SetLanguageKVT(language_);
}

std::filesystem::path Studio::album(std::string_view name) const {
    const std::filesystem::path folder =
        std::filesystem::path(words_.empty() ? "build/shots" : words_[0]) / name;
    std::filesystem::create_directories(folder);
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        const std::string file = entry.path().filename();
        const bool isNumbered =
            file.size() > 3 && std::isdigit(file[0]) && std::isdigit(file[1]) && file[2] == '-';
        if (isNumbered && entry.path().extension() == ".png") std::filesystem::remove(entry.path());
    }
    return folder;
}

Subject::Subject(Kind kind_, std::string_view name_, std::string_view words_, std::string_view purpose_,
                 Draw draw_)
    : kind(kind_), name(name_), words(words_), purpose(purpose_), draw(draw_) {
    all().push_back(this);
    std::ranges::sort(all(), {},
                      [](const Subject* subject) { return std::pair(subject->kind, subject->name); });
}

std::vector<const Subject*>& Subject::all() {
    static std::vector<const Subject*> subjects;
    return subjects;
}

int main(int count, char** arguments) {
    if (count < 2) return list(), 0;
    try {
        draw(arguments[1], {arguments + 2, arguments + count});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
