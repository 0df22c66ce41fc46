#include "engine/services/GamesService.h"

#include <SDL.h>

#include <algorithm>
#include <filesystem>
#include <memory>

#include "engine/core/Log.h"
#include "engine/data/Json.h"

namespace engine {
namespace {

constexpr int complete = 100;

Files::Path achievementsIn(const Files::Path& folder) { return folder / "achievements"; }
Files::Path copiesIn(const Files::Path& folder) { return folder / "machines"; }

}  // namespace

GamesService::GamesService(Files::Path folder, std::string machineId)
    : folder_(std::move(folder)), machineId_(std::move(machineId)) {}

void GamesService::signIn(std::function<void(SignInStatus)> callback) {
    if (folder_.empty())
        return answers_.add([callback = std::move(callback)] { callback(SignInStatus::Unavailable); });
    const auto client = std::make_shared<SavedGamesClient>(copiesIn(folder_), disk_);
    client->open("any", [=, this, callback = std::move(callback)](SavedGameStatus) {
        savedGames_ = client;
        if (!isSignedIn())
            report(Severity::Warning, "The shared folder " + folder_.string() + " is not there.");
        callback(isSignedIn() ? SignInStatus::Success : SignInStatus::Unavailable);
    });
}

void GamesService::signInInteractively(std::function<void(SignInStatus)> callback) {
    signIn([callback = std::move(callback)](SignInStatus status) {
        if (status == SignInStatus::Success) callback(status);
    });
}

// Pending requests to the saved games still get their callbacks.
void GamesService::signOut() { savedGames_.reset(); }

// Each machine has a file of its own, as with saved games; together they hold what the player has reached.
GamesService::Progress GamesService::progressIn(const Files& files) {
    Progress all;
    for (const std::string& name : files.list()) try {
            all = merge(all, fromJson<Progress>(files.read(name).value_or("{}")));
        } catch (const std::exception&) {  // a file sync may not have finished it
        }
    return all;
}

GamesService::Progress GamesService::merge(Progress some, const Progress& others) {
    for (const auto& [id, percent] : others) some[id] = std::max(some[id], percent);
    return some;
}

void GamesService::reportProgress(const std::string& achievement, int percent,
                                  std::function<void(bool)> callback) {
    if (!savedGames_) return answers_.add([callback = std::move(callback)] { callback(false); });
    reported_[achievement] = std::max(reported_[achievement], percent);
    disk_.add(
        [files = Files(achievementsIn(folder_)), copies = Files(copiesIn(folder_)), file = machineId_,
         reported = reported_] {
            copies.expectFolder();
            files.write(file, toIndentedJson(merge(reported, progressIn(files))));
        },
        [callback = std::move(callback)](const std::string& problem) { callback(problem.empty()); });
}

void GamesService::loadAchievements(std::function<void(std::vector<Achievement>)> callback) {
    if (!savedGames_) return answers_.add([callback = std::move(callback)] { callback({}); });
    disk_.find([files = Files(achievementsIn(folder_))] { return progressIn(files); },
               [this, callback = std::move(callback)](const Progress& stored, const std::string&) {
                   std::vector<Achievement> achievements;
                   for (const auto& [id, percent] : merge(stored, reported_))
                       achievements.push_back({id, percent >= complete});
                   callback(std::move(achievements));
               });
}

void GamesService::showAchievements() {
    loadAchievements([](const std::vector<Achievement>& achievements) {
        std::string text;
        for (const auto& [id, isCompleted] : achievements) text += id + (isCompleted ? "  ✓\n" : "\n");
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Achievements", text.c_str(), nullptr);
    });
}

void GamesService::update() {
    answers_.run();
    disk_.update();
}

}  // namespace engine
