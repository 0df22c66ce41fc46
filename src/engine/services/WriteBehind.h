#pragma once

#include <atomic>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/services/DiskThread.h"
#include "engine/services/Files.h"

namespace engine {

// Replaces files of one folder without waiting for the disk, which would cost several frames.
//
// A new text first goes to a temporary sibling with a checksum in its name. A thread syncs that file and only
// then renames it over the target. The next start finishes the renames that a killed process left; a file
// torn by a power cut fails its checksum, and the old text stays.
class WriteBehind {
public:
    explicit WriteBehind(Files::Path folder);  // the destructor waits for the disk

    // Throws like Files::write when the disk is full. A disk may also refuse a text later, which `done`
    // tells; then the old text stays. Until `done` is called, read the text through this object's caller.
    void write(const std::string& name, std::string_view text, DiskThread::Done done = {});
    void remove(const std::string& name);

    void update() { disk_.update(); }
    void finish() { disk_.finish(); }
    bool isBusy() const { return disk_.isBusy(); }

private:
    using Count = std::shared_ptr<std::atomic<int>>;

    void takeUpLeftovers();
    Count countChange(const std::string& name);

    const Files::Path folder_;
    int count_ = 0;
    std::map<std::string, Count> lastChanges_;  // of each file; those before it are skipped
    DiskThread disk_;
};

}  // namespace engine
