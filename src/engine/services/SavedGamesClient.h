#pragma once

#include <cstdint>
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

// Which folder it is, whatever its name: a drive that goes away may leave an empty one in its place, and
// hides what is put into that when it comes back.
struct FolderId {
    std::uint64_t device = 0, number = 0;
    static FolderId of(const Files::Path& folder);  // zeros: there is none
    bool operator==(const FolderId&) const = default;
};

// Texts in a folder that several machines share, such as "desktop/slot_1": each machine writes only into a
// folder of its own, so a file sync never has two versions of one file.
//
// All answers come in a later update() of the disk thread, which reads and writes.
class SavedGamesClient {
public:
    using Status = SavedGameStatus;
    using Texts = std::map<std::string, std::string>;  // by name

    // `parent`: where the folder lies. Should somebody empty that, the folder is made anew.
    SavedGamesClient(Files::Path folder, FolderId parent, std::shared_ptr<DiskThread> disk);

    void open(const std::string& name, std::function<void(Status)> callback);  // whether it can be used
    void read(const std::string& name, std::function<void(Status, std::string data)> callback);
    void commit(const std::string& name, std::string data, std::function<void(Status)> callback);
    // Reads whatever matches a pattern, such as "*/slot_1". What cannot be read now gives an empty text.
    void readAll(const std::string& pattern, std::function<void(Status, Texts)> callback);
    bool isInTouch() const { return last_->isRead && last_->isWritten; }  // by the last answers

private:
    struct LastAnswers {
        bool isRead = true, isWritten = true;
    };

    std::function<void()> expectFolder() const;

    Files files_;
    FolderId parent_;
    std::shared_ptr<DiskThread> disk_;
    std::shared_ptr<LastAnswers> last_ = std::make_shared<LastAnswers>();  // they may outlive the client
};

}  // namespace engine
