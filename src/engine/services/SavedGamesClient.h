#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"
#include "engine/services/CallQueue.h"
#include "engine/services/DiskThread.h"
#include "engine/services/Files.h"

namespace engine {

enum class SavedGameStatus { Success, InvalidName, StorageFailure };
ENUM_NAMES(SavedGameStatus, Success, InvalidName, StorageFailure);

// One state of a saved game, as a machine wrote it.
struct SavedGame {
    std::string name;
    double playTime = 0;                   // seconds
    std::map<std::string, int> seen = {};  // how many saves of each run led to this state
    std::string data = {};                 // returned by read()
};

using SavedGames = std::vector<SavedGame>;

// Saved games in a folder that several machines share. Each machine writes only files of its own, so a file
// sync never has two versions of one file, and it replaces a file only by a state that follows the one in it.
// Which states followed one another, and which were made side by side, shows when a game is opened.
class SavedGamesClient {
public:
    using Status = SavedGameStatus;

    SavedGamesClient(Files::Path folder, std::string machineId,
                     std::shared_ptr<DiskThread> disk = std::make_shared<DiskThread>());

    // All answers come in a later update() of this object or of the disk thread, which reads and writes.
    // The names of all games that any machine saved.
    void names(std::function<void(std::vector<std::string>)> callback);
    // Opens the newest state, or all that were made side by side; the one played longest comes first. There
    // is none of a game that was never saved.
    void openAll(const std::string& name, std::function<void(Status, SavedGames)> callback);
    void open(const std::string& name, std::function<void(Status, SavedGame)> callback);  // the first of them
    void read(const SavedGame& game, std::function<void(Status, std::string data)> callback);
    // Writes the successor of these states, for all machines. The others stay beside it.
    void commit(const std::string& name, const SavedGames& states, std::string data,
                std::function<void(Status)> callback);

    void update(double realTime);  // once a frame

private:
    Files files_;
    std::string machineId_, runId_;
    std::shared_ptr<DiskThread> disk_;
    CallQueue answers_;
    double now_ = 0;
    int saves_ = 0;                               // in this run
    std::map<std::string, double> countedUntil_;  // play time, by game
};

}  // namespace engine
