#pragma once

#include <string>

#include "common/extensions/CommonExtensions.h"
#include "common/logging/Logger.h"
#include "model/persistence/backends/ICloudDataStore.h"

namespace Quorvane::KVT {

// The backend for the saved games of another phone system. No system that the game runs on offers them, so
// it refuses every request.
class DataStoreICloud final : public ICloudDataStore {
public:
    void Initialize(Callback, ErrorCallback callbackError) override { Refuse(callbackError); }
    void saveTextToFile(const std::string&, const std::string&, Callback,
                        ErrorCallback callbackError) override {
        Refuse(callbackError);
    }
    void readTextFromFile(const std::string&, TextCallback, ErrorCallback callbackError) override {
        Refuse(callbackError);
    }
    void Disable() override { log_.Error("Not implemented disable of ICloud service at runtime."); }

private:
    static void Refuse(const ErrorCallback& callbackError) {
        Common::CommonExtensions::InvokeSafeNoWarning(callbackError, "IsCloudSaveEnabled == false");
    }

    static inline const Common::Logger log_{"Quorvane.KVT.DataStoreICloud"};
};

}  // namespace Quorvane::KVT
