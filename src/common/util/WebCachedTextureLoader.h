#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/draw/Bitmap.h"
#include "engine/services/Http.h"

namespace engine {
class Files;
class Settings;
}  // namespace engine

namespace Quorvane::Common {

// Loads PNG and JPEG pictures from the web and keeps a copy of each among the player's files.
class WebCachedTextureLoader : public engine::Component {
public:
    using DownloadSuccessDelegate = std::function<void(const engine::Bitmap&, const engine::HttpAnswer&)>;
    using DownloadErrorDelegate = std::function<void(const engine::HttpAnswer&)>;

    // Calls back in a later frame. Requests for an address that is being downloaded share that download.
    void Download(const std::string& url, DownloadSuccessDelegate success, DownloadErrorDelegate error);

    bool IsTextureInCache(const std::string& url);
    std::string GetCachedTextureBytes(const std::string& url);
    void AddTextureToCache(const std::string& url, const engine::Bitmap& texture);
    const std::map<std::string, std::string>& CachedTextures() const { return cachedTextures_; }

    void start() override;

private:
    struct Caller {
        DownloadSuccessDelegate success;
        DownloadErrorDelegate error;
    };
    struct Transfer {
        engine::HttpCall call;
        std::vector<Caller> callers;
    };
    engine::Routine AnswerFromCache(std::string url, Caller caller);
    void Fetch(const std::string& url, Caller caller);
    void Finish(const std::string& url, engine::HttpAnswer answer);

    std::map<std::string, std::string> cachedTextures_;  // files by address
    std::map<std::string, Transfer> currentTextureDownloads_;
    engine::Inject<engine::Files> files_;
    engine::Inject<engine::Http> http_;
    engine::Inject<engine::Settings> settings_;
    static inline const Logger log_{"Quorvane.Common.WebCachedTextureLoader"};
};

}  // namespace Quorvane::Common
