#include "engine/services/GamesService.h"

#include <SDL.h>

#include <algorithm>
#include <filesystem>
#include <memory>

#include "engine/data/Json.h"

namespace engine {
namespace {

constexpr int complete = 100;

Files::Path achievementsIn(const Files::Path& folder) { return folder / "achievements"; }

}  // namespace

GamesService::GamesService(Files::Path folder, std::string machineId)
    : folder_(std::move(folder)), machineId_(std::move(machineId)) {}

bool GamesService::connect() {
    std::error_code unreachable;
    if (!isSignedIn() && std::filesystem::is_directory(folder_, unreachable))
        savedGames_.emplace(folder_ / "saves", machineId_, disk_);
    return isSignedIn();
}

void GamesService::signIn(std::function<void(SignInStatus)> callback) {
    const SignInStatus status = connect() ? SignInStatus::Success : SignInStatus::Unavailable;
    answers_.add([status, callback = std::move(callback)] { callback(status); });
}

void GamesService::signInInteractively(std::function<void(SignInStatus)> callback) {
    if (connect()) signIn(std::move(callback));
}

// Pending requests to the saved games still get their callbacks.
void GamesService::signOut() {
    if (!savedGames_) return;
    answers_.add(
        [leaving = std::make_shared<SavedGamesClient>(std::move(*savedGames_))] { leaving->update(0); });
    savedGames_.reset();
}

// Each machine has a file of its own, as with saved games; together they hold what the player has reached.
GamesService::Progress GamesService::progress() const {
    if (!isSignedIn()) return {};
    Progress all = reported_;
    const Files files(achievementsIn(folder_));
    for (const std::string& name : files.list())
        guarded("achievements", [&] {
            for (const auto& [id, percent] : fromJson<Progress>(files.read(name).value_or("{}")))
                all[id] = std::max(all[id], percent);
        });
    return all;
}

void GamesService::reportProgress(const std::string& achievement, int percent,
                                  std::function<void(bool)> callback) {
    if (!isSignedIn()) return answers_.add([callback = std::move(callback)] { callback(false); });
    reported_[achievement] = std::max(reported_[achievement], percent);
    disk_->add([files = Files(achievementsIn(folder_)), file = machineId_,
                text = toIndentedJson(progress())] { files.write(file, text); },
               [callback = std::move(callback)](const std::string& problem) { callback(problem.empty()); });
}

void GamesService::loadAchievements(std::function<void(std::vector<Achievement>)> callback) {
    std::vector<Achievement> achievements;
    for (const auto& [id, percent] : progress()) achievements.push_back({id, percent >= complete});
    answers_.add([achievements, callback = std::move(callback)] { callback(achievements); });
}

void GamesService::showAchievements() const {
    std::string text;
    for (const auto& [id, percent] : progress()) text += id + (percent >= complete ? "  ✓\n" : "\n");
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Achievements", text.c_str(), nullptr);
}

void GamesService::update(double realTime) {
    if (savedGames_) savedGames_->update(realTime);
    answers_.run();
    disk_->update();
}

}  // namespace engine
