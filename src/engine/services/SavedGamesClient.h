#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"
#include "engine/services/CallQueue.h"
#include "engine/services/Files.h"

namespace engine {

enum class SavedGameStatus { Success, InvalidName, StorageFailure };
ENUM_NAMES(SavedGameStatus, Success, InvalidName, StorageFailure);

// One state of a saved game, as a machine wrote it.
struct SavedGame {
    std::string name;
    double playTime = 0;                   // seconds
    std::map<std::string, int> seen = {};  // how many saves of each machine led to this state
    std::string data = {};                 // returned by read()
};

// Saved games in a folder that several machines share. Each machine writes only files of its own, so a file
// sync never has two versions of one file; which states followed one another, and which were made side by
// side, shows when a game is opened.
class SavedGamesClient {
public:
    using Status = SavedGameStatus;

    SavedGamesClient(Files::Path folder, std::string machineId);

    std::vector<std::string> names() const;  // of all games that any machine saved

    // All answers come in a later update().
    // Opens the newest state; of concurrent ones, that with the longest play time. A game never saved is
    // empty.
    void open(const std::string& name, std::function<void(Status, SavedGame)> callback);
    void read(const SavedGame& game, std::function<void(Status, std::string data)> callback);
    // Writes the successor of the opened state, which resolves its conflicts for all machines.
    void commit(const SavedGame& game, std::string data, std::function<void(Status)> callback);

    void update(double realTime);  // once a frame

private:
    std::vector<SavedGame> states(const std::string& name) const;

    Files files_;
    std::string machineId_;
    CallQueue answers_;
    double now_ = 0;
    std::map<std::string, double> countedUntil_;  // play time, by game
};

}  // namespace engine
