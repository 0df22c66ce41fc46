#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/services/WriteBehind.h"

namespace Quorvane::KVT {

// One file for each key, among the player's files. A full disk or an unfit key throws, except from the slots'
// operations.
class DataStoreLocal {
public:
    using Text = std::optional<std::string>;  // none: there is no such file

    DataStoreLocal();
    Text getValue(const std::string& key) const;
    void setValue(const std::string& key, const std::string& value);
    void remove(const std::string& key);
    std::vector<std::string> keys() const;  // that the last run left

    // These call back before they return.
    void saveToSlotAsync(const std::string& slot, const std::string& text, std::function<void()> callback,
                         std::function<void(const std::string& message)> error);
    void loadSlotAsync(const std::string& slot, std::function<void(const Text&)> callback,
                       std::function<void(const std::string& message)> error) const;

    // Keeps a text that cannot be read, for whoever may still repair it.
    void setAside(const std::string& key, const std::string& text);

    static std::string slotKey(const std::string& slot) { return "slot_" + slot; }
    std::string GetFullFilePath(const std::string& key) const;

private:
    static std::string fileName(const std::string& key);

    static inline const Common::Logger log_{"Quorvane.KVT.DataStoreLocal"};
    engine::Inject<engine::Files> files_;
    engine::WriteBehind writes_;
    std::map<std::string, Text> dataCache_;  // what was written or removed through this object
};

}  // namespace Quorvane::KVT
