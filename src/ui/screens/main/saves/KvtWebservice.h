#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/services/Http.h"

namespace engine {
struct Configuration;
class Device;
}  // namespace engine

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

// A saved game as it travels: the slot's summary, the game, and the snapshots of its moves to each office.
// What is empty does not exist.
struct SavegameBundle {
    std::string saveHeader, saveFile;
    std::array<std::string, 4> levels;
};

// Leaves saved games with a web service and fetches them by a short code. A new request of a kind drops the
// one before it, with its callbacks.
class KvtWebservice final : public engine::Component {
public:
    using ErrorCallback = std::function<void(const std::string& message)>;
    using CodeCallback = std::function<void(const std::string& code)>;
    using BundleCallback = std::function<void(const SavegameBundle&)>;

    bool enableDebugUI = false;  // tools for trying the service out
    REFLECT(KvtWebservice, enableDebugUI);

    void UploadShare(const SavegameBundle& bundle, CodeCallback callback, ErrorCallback error);
    void LoadShareSavefile(const std::string& shareCode, BundleCallback callback, ErrorCallback error);

    // What to tell the player. The service explains itself in the body.
    std::string GetError(const engine::HttpAnswer& answer) const;

    void OnGUI();

private:
    using Answered = std::function<void(const std::string& body)>;
    std::string GetFunctionUrl(std::string_view function) const;
    std::string Pack(const SavegameBundle& bundle) const;   // as a zip archive
    SavegameBundle Unpack(std::string_view archive) const;  // throws when it is damaged
    void Download(const std::string& url, const BundleCallback& callback, const ErrorCallback& error);
    void TryDownload();
    void TryUpload();
    engine::HttpCall Send(engine::HttpRequest request, Answered answered, ErrorCallback error) const;

    static inline const Common::Logger log_{"Quorvane.KVT.KvtWebservice"};
    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Device> device_;
    engine::Inject<engine::Http> http_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::HttpCall upload_, download_;

    // Of the tools.
    bool isUploading_ = false, isDownloading_ = false;
    std::string codeFromUpload_, codeForDownload_ = "KVT-00000000", outputUpload_, outputDownload_;
};

}  // namespace Quorvane::KVT
