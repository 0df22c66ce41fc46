#include "model/persistence/backends/DataStoreEditorCloudMockup.h"

#include "app/GameController.h"
#include "app/helpers/CompressionTools.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

static std::string unpacked(const std::string& text) try {
    const std::string data = text.empty() ? text : engine::fromJson<CompressedSaveData>(text).data;
    return data.empty() ? text : CompressionTools::DecompressAsString(data);
} catch (const std::exception&) {
    engine::report(engine::Severity::Error, "Not compressed data.");
    return text;
}

void DataStoreEditorCloudMockup::Initialize(Callback callback, ErrorCallback) {
    isEnabled_ = true;
    InvokeSafeNoWarning(callback);
}

void DataStoreEditorCloudMockup::readTextFromFile(const std::string& key, TextCallback callback,
                                                  ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    std::string text;
    try {
        text = dataStoreLocal_.getValue(GetDebugKey(key)).value_or("");
    } catch (const std::exception& problem) {
        return InvokeSafeNoWarning(callbackError, problem.what());
    }
    InvokeSafeNoWarning(callback, unpacked(text));
}

void DataStoreEditorCloudMockup::saveTextToFile(const std::string& key, const std::string& data,
                                                Callback callback, ErrorCallback callbackError) {
    if (!isEnabled_) return InvokeSafeNoWarning(callbackError, messageDisabled);
    const auto write = [=, this] {
        try {
            dataStoreLocal_.setValue(GetDebugKey(key), data);
        } catch (const std::exception& problem) {
            return InvokeSafeNoWarning(callbackError, problem.what());
        }
        InvokeSafeNoWarning(callback);
    };
    GameController::InvokeDelayedBySecondsRealTime(write, DebugSaveLatency);
}

}  // namespace Quorvane::KVT
