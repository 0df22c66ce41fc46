#pragma once

#include <functional>
#include <list>
#include <optional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/services/Http.h"
#include "model/persistence/SaveSlots.h"

namespace engine {
struct Configuration;
class Device;
}  // namespace engine

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

// Leaves saved games with a web service and fetches them by a short code. Each call reports exactly once,
// through one of its own callbacks.
class KvtWebservice final : public engine::Component {
public:
    using ErrorCallback = std::function<void(const std::string& message)>;
    using CodeCallback = std::function<void(const std::string& code)>;
    using BundleCallback = std::function<void(const SavegameBundle&)>;

    static constexpr const char* debugShareCode = "KVT-00000000";

    bool enableDebugUI = false;  // tools for trying the service out
    REFLECT(KvtWebservice, enableDebugUI);

    bool IsAvailable() const;  // a service is configured
    void UploadShare(const SavegameBundle& bundle, CodeCallback callback, ErrorCallback error);
    void LoadShareSavefile(const std::string& shareCode, BundleCallback callback, ErrorCallback error);

    static bool HasError(const engine::HttpAnswer& answer);
    // What to tell the player. The service explains itself in the body.
    std::string GetError(const engine::HttpAnswer& answer) const;

    void OnGUI();

private:
    using Answered = std::function<void(const std::optional<std::string>& body)>;
    std::string GetFunctionUrl(std::string_view function) const;
    std::string Pack(const SavegameBundle& bundle) const;  // as a zip archive
    SavegameBundle Unpack(std::string_view archive);       // throws when it is damaged
    void Download(std::string_view url, const BundleCallback& callback, const ErrorCallback& error);
    void Send(engine::HttpRequest request, Answered answered, ErrorCallback error);
    void DrawDownloadTools();
    void DrawUploadTools();

    static inline const Common::Logger log_{"Quorvane.KVT.KvtWebservice"};
    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Device> device_;
    engine::Inject<engine::Http> http_;
    engine::Inject<Common::DeveloperGui> gui_;
    std::list<engine::HttpCall> calls_;  // that wait for their answer

    // Only the developer tools read these.
    bool isUploading_ = false, isDownloading_ = false;
    std::string debugShareCodeFromUpload_, debugShareCodeForDownload_ = debugShareCode;
    std::string debugOutputUpload_, debugOutputDownload_;
};

}  // namespace Quorvane::KVT
