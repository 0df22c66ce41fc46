#pragma once

#include <string>
#include <string_view>

#include "engine/data/Reflect.h"
#include "model/persistence/backends/DataStoreLocal.h"
#include "model/persistence/backends/ICloudDataStore.h"

namespace Quorvane::KVT {

// A save text packed by CompressionTools.
struct CompressedSaveData {
    std::string data;
    REFLECT(CompressedSaveData, data);
};

// A cloud for developers who have none: its files are local files with a prefix. Writes take a frame, like
// real ones. A file that was never written reads as an empty text.
class DataStoreEditorCloudMockup final : public ICloudDataStore {
public:
    static constexpr std::string_view keyPrefix = "debug_cloud_";
    static constexpr float DebugSaveLatency = 0;  // real seconds
    static std::string GetDebugKey(const std::string& key) { return std::string(keyPrefix) + key; }

    void Initialize(Callback callback, ErrorCallback callbackError) override;
    void saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                        ErrorCallback callbackError) override;
    void readTextFromFile(const std::string& key, TextCallback callback,
                          ErrorCallback callbackError) override;
    void Disable() override { isEnabled_ = false; }

private:
    DataStoreLocal dataStoreLocal_;
    bool isEnabled_ = true;
};

}  // namespace Quorvane::KVT
