#include "Shots.h"

#include <algorithm>

#include "LabelCheck.h"
#include "app/GameController.h"
#include "common/extensions/RandomTools.h"
#include "common/fsm/FSMSystem.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/widgets/WidgetReviewItem.h"

using Quorvane::KVT::GameController;

namespace {

// Removes the option from the arguments and returns its value.
std::string takeOption(std::vector<std::string>& words, std::string_view start) {
    const auto option =
        std::ranges::find_if(words, [&](const auto& word) { return word.starts_with(start); });
    if (option == words.end()) return "";
    const std::string value = option->substr(start.size());
    words.erase(option);
    return value;
}

bool isScoreRolling(std::string_view screen) {
    if (screen != "GameStateReviews") return false;
    const auto cards = engine::Engine::current().world.root().all<Quorvane::KVT::WidgetReviewItem>();
    return std::ranges::any_of(
        cards, [](const auto* card) { return card->isActiveAndEnabled() && !card->IsFinished(); });
}

}  // namespace

Studio::Studio(std::vector<std::string> words) : words_(std::move(words)) {
    language_ = takeOption(words_, "--language=");
    only_ = takeOption(words_, "--only=");
    isFilming_ = std::erase(words_, "--film") > 0;
    drawsPictures_ = std::erase(words_, "--labels") == 0 && !isFilming_;
    hasFound_ = only_.empty() || isFilming_;
    configuration_ = engine::Configuration::load(words_);
    configuration_.dataFolder = data_.path;
}

std::string Studio::word(std::size_t index) const { return index < words_.size() ? words_[index] : ""; }

double Studio::number(std::size_t index, double otherwise) const {
    return index < words_.size() ? std::stod(words_[index]) : otherwise;
}

engine::HostOptions Studio::options() const {
    engine::HostOptions options = engine::HostOptions::unattended(data_.path);
    if (drawsPictures_) options.picture = engine::HostOptions::Picture::Stills;
    options.configuration = configuration_;
    if (isFilming_) film(options);
    options.beforePicture = [this](const std::filesystem::path& file) { return review(file); };
    engine::seedRandom(1);
    Quorvane::Common::RandomTools::SetSeed(1);
    return options;
}

// At half the size, which is four times as fast.
void Studio::film(engine::HostOptions& options) const {
    options.picture = engine::HostOptions::Picture::Memory;
    const engine::Vec2 size = options.configuration.windowSizeOrDefault() / 2;
    options.configuration.windowWidth = int(size.x);
    options.configuration.windowHeight = int(size.y);
    options.configuration.dpi /= 2;
    film_.begin();
    options.watcher = [this](const engine::Bitmap& shown) {
        const GameController* game = GameController::Instance();
        const auto* machine = game ? game->FsmSystem() : nullptr;
        const std::string screen = machine ? machine->CurrentStateName() : "start";
        film_.watch(shown, screen + (machine && game->GetIsLetterOpen() ? " with a letter" : ""),
                    engine::interface().input.isDown() || isScoreRolling(screen));
    };
}

bool Studio::review(const std::filesystem::path& picture) const {
    const std::string name = picture.stem();
    if (isFilming_) return false;
    if (name.find(only_) == std::string::npos) return false;
    hasFound_ = true;
    const std::string place = (picture.parent_path().filename() / name).string();
    for (const std::string& fault : findLabelFaults())
        if (seenFaults_.insert(fault).second) labelFaults_.push_back(place + ": " + fault);
    return true;
}

void Studio::speak() const {
    if (language_.empty()) return;
    // The title asks for the stored one.
    engine::service<Quorvane::KVT::GameManager>().setPreferredLanguage(language_);
    GameController::Instance()->SetLanguageKVT(language_);
}

std::filesystem::path Studio::album(std::string_view name) const {
    const std::filesystem::path folder =
        std::filesystem::path(words_.empty() ? "build/shots" : words_[0]) / name;
    std::filesystem::create_directories(folder);
    if (!drawsPictures_) return folder;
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
