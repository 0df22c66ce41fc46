#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/services/WriteBehind.h"

namespace Quorvane::KVT {

// One file for each key, among the player's files. A full disk or an invalid key throws, except from the
// slot operations. A file that could not be read may still be sound: it is set aside before it is replaced.
class DataStoreLocal {
public:
    using Text = std::optional<std::string>;  // none: there is no such file

    Text getValue(const std::string& key) const;
    void setValue(const std::string& key, const std::string& value, engine::DiskThread::Done done = {});
    void remove(const std::string& key);
    std::vector<std::string> keys() const;  // of the files that earlier runs left
    std::chrono::system_clock::time_point lastWriteTime(const std::string& key) const;
    static bool isKey(std::string_view text);

    // Calls back when the disk has the text.
    void saveToSlotAsync(const std::string& slot, const std::string& text, std::function<void()> callback,
                         std::function<void(const std::string& message)> error);
    // Calls back before it returns.
    void loadSlotAsync(const std::string& slot, std::function<void(const Text&)> callback,
                       std::function<void(const std::string& message)> error) const;

    // Keeps a text that cannot be read, so that it can still be repaired by hand.
    void setAside(const std::string& key, const std::string& text);

    static std::string slotKey(const std::string& slot) { return "slot_" + slot; }
    std::string SaveDataPath() const;
    std::string GetFullFilePath(const std::string& key) const;

private:
    static std::string fileName(const std::string& key);

    static inline const Common::Logger log_{"Quorvane.KVT.DataStoreLocal"};
    engine::Inject<engine::Files> files_;
    engine::Inject<engine::WriteBehind> writes_;
    std::map<std::string, Text> dataCache_;     // what was written or removed through this object
    mutable std::set<std::string> unreadable_;  // keys that could not be read at least once
};

}  // namespace Quorvane::KVT
