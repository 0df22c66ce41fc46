#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/services/CallQueue.h"
#include "engine/services/SavedGamesClient.h"

namespace engine {

enum class SignInStatus { Success, Unavailable };
ENUM_NAMES(SignInStatus, Success, Unavailable);

struct Achievement {
    std::string id;
    bool completed = false;
};

// The player's achievements and saved games, carried from machine to machine by a shared folder. Without such
// a folder nobody can sign in, and every request still gets its answer. All answers come in a later update():
// a network drive may take seconds for a file, so only the disk's thread touches the folder.
class GamesService {
public:
    // An empty folder: there is none.
    GamesService(Files::Path folder, std::string machineId);

    void signIn(std::function<void(SignInStatus)> callback);
    // The second try after signIn() has failed. It calls back only on success, so a caller cannot retry for
    // ever.
    void signInInteractively(std::function<void(SignInStatus)> callback);
    void signOut();
    bool isSignedIn() const { return savedGames_ && savedGames_->isInTouch(); }  // the folder takes texts

    // 100 percent unlocks an achievement, 0 reveals it.
    void reportProgress(const std::string& achievement, int percent, std::function<void(bool)> callback);
    void loadAchievements(std::function<void(std::vector<Achievement>)> callback);
    void showAchievements();

    // None before a sign-in has ended. It finds a folder that comes later.
    SavedGamesClient* savedGames() { return savedGames_.get(); }

    void update();                     // once a frame
    void finish() { disk_.finish(); }  // see DiskThread
    // Whoever ends the program may wait for the rest; the destructor doesn't.
    bool isBusy() const { return disk_.isBusy(); }

private:
    using Progress = std::map<std::string, int>;

    static Progress progressIn(const Files& files);
    static Progress merge(Progress some, const Progress& others);

    Files::Path folder_;
    std::string machineId_;
    Progress reported_;  // by this machine in this run
    DiskThread disk_{0};
    std::shared_ptr<SavedGamesClient> savedGames_;
    CallQueue answers_;
};

}  // namespace engine
