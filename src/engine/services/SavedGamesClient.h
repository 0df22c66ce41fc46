#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/data/Reflect.h"
#include "engine/services/DiskThread.h"
#include "engine/services/Files.h"

namespace engine {

enum class SavedGameStatus { Success, InvalidName, StorageFailure };
ENUM_NAMES(SavedGameStatus, Success, InvalidName, StorageFailure);

// Texts in a folder that several machines share, such as "desktop/slot_1": each machine writes only into a
// folder of its own, so a file sync never has two versions of one file.
//
// All answers come in a later update() of the disk thread, which reads and writes. While the folder's parent
// is away, requests fail.
class SavedGamesClient {
public:
    using Status = SavedGameStatus;
    using Texts = std::map<std::string, std::string>;  // by name

    SavedGamesClient(Files::Path folder, DiskThread& disk);

    void open(const std::string& name, std::function<void(Status)> callback);  // whether it can be used
    void read(const std::string& name, std::function<void(Status, std::string data)> callback);
    void commit(const std::string& name, std::string data, std::function<void(Status)> callback);
    // Reads whatever matches a pattern, such as "*/slot_1". What cannot be read now gives an empty text.
    void readAll(const std::string& pattern, std::function<void(Status, Texts)> callback);
    bool isInTouch() const { return last_->isFound && last_->isWritten; }  // by the last answers

private:
    struct FolderId;
    struct LastAnswers {
        bool isFound = false, isWritten = true;
    };

    std::function<void()> expectFolder() const;

    Files files_;
    std::shared_ptr<FolderId> parent_;
    DiskThread& disk_;
    std::shared_ptr<LastAnswers> last_ = std::make_shared<LastAnswers>();  // they may outlive the client
};

}  // namespace engine
