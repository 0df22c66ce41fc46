#pragma once

#include "common/logging/Logger.h"

namespace Quorvane::KVT {

struct SaveData;

// The place for converting saves of other versions. So far they are loaded as they are.
class SaveGameMigrator {
public:
    static const SaveData& migrate(const SaveData& saveData) {
        log_.Error("Not implemented - migrate");
        return saveData;
    }

private:
    static inline const Common::Logger log_{"Quorvane.KVT.SaveGameMigrator"};
};

}  // namespace Quorvane::KVT
