#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>

#include "common/Logger.h"
#include "engine/core/Services.h"
#include "engine/services/Http.h"

namespace engine {
struct Configuration;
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
class KvtWebservice {
public:
    using ErrorCallback = std::function<void(const std::string& message)>;

    bool IsAvailable() const;  // this build knows a service
    void UploadShare(const SavegameBundle& bundle, std::function<void(const std::string& code)> callback,
                     ErrorCallback error);
    void LoadShareSavefile(const std::string& shareCode, std::function<void(const SavegameBundle&)> callback,
                           ErrorCallback error);

    static std::string Pack(const SavegameBundle& bundle);  // as a zip archive
    SavegameBundle Unpack(std::string_view archive) const;  // throws when it is damaged

private:
    using Answered = std::function<void(const std::string& body)>;
    std::string GetFunctionUrl(std::string_view function) const;
    void Download(const std::string& url, const std::function<void(const SavegameBundle&)>& callback,
                  const ErrorCallback& error);
    engine::HttpCall Send(engine::HttpRequest request, Answered answered, ErrorCallback error) const;

    Common::Logger log_{"Quorvane.KVT.KvtWebservice"};
    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Http> http_;
    engine::HttpCall upload_, download_;
};

}  // namespace Quorvane::KVT
