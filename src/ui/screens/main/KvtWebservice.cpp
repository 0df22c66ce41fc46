#include "ui/screens/main/KvtWebservice.h"

#include <algorithm>
#include <stdexcept>

#include "engine/services/Compression.h"
#include "engine/services/Configuration.h"

namespace Quorvane::KVT {
namespace {

constexpr const char* levelNames[] = {"L1", "L2", "L3", "L4"};

std::string_view withoutByteOrderMark(std::string_view text) {
    constexpr std::string_view mark = "\xEF\xBB\xBF";
    return text.starts_with(mark) ? text.substr(mark.size()) : text;
}

}  // namespace

bool KvtWebservice::IsAvailable() const { return !configuration_->serviceAddress.empty(); }

// The access code is part of the address, so no address is ever logged.
std::string KvtWebservice::GetFunctionUrl(std::string_view function) const {
    return configuration_->serviceAddress + "/api/" + std::string(function) +
           "?code=" + configuration_->serviceAccessCode;
}

engine::HttpCall KvtWebservice::Send(engine::HttpRequest request, Answered answered,
                                     ErrorCallback error) const {
    // A service on the own machine, for trying things out, speaks plainly.
    request.onlySecure = !configuration_->serviceAddress.starts_with("http://");
    return http_->send(std::move(request), [=](const engine::HttpAnswer& answer) {
        const std::string body = answer.body.value_or("");
        if (answer.result == engine::HttpAnswer::Result::Success) return answered(body);
        error(body.empty() ? answer.error : body);  // the service explains itself in the body
    });
}

void KvtWebservice::UploadShare(const SavegameBundle& bundle,
                                std::function<void(const std::string&)> callback, ErrorCallback error) {
    engine::HttpFile archive{"saveFile", "saveFile.dat", "application/octet-stream", Pack(bundle)};
    upload_ = Send({.url = GetFunctionUrl("saves/share/kvt"), .body = std::move(archive)},
                   std::move(callback), std::move(error));
}

void KvtWebservice::LoadShareSavefile(const std::string& shareCode,
                                      std::function<void(const SavegameBundle&)> callback,
                                      ErrorCallback error) {
    const auto found = [=, this](const std::string& url) { Download(url, callback, error); };
    download_ = Send({.url = GetFunctionUrl("saves/load/kvt"), .body = engine::HttpForm{{"id", shareCode}}},
                     found, error);
}

void KvtWebservice::Download(const std::string& url,
                             const std::function<void(const SavegameBundle&)>& callback,
                             const ErrorCallback& error) {
    if (url.empty()) return error("downloadUrl is null or empty");
    const auto unpack = [=, this](const std::string& archive) {
        SavegameBundle bundle;
        try {
            bundle = Unpack(archive);
        } catch (const std::exception& problem) {
            return error(problem.what());
        }
        callback(bundle);
    };
    download_ = Send({.url = url}, unpack, error);
}

std::string KvtWebservice::Pack(const SavegameBundle& bundle) {
    std::vector<engine::ZipEntry> entries{{"saveHeader", bundle.saveHeader}, {"saveFile", bundle.saveFile}};
    for (std::size_t i = 0; i < bundle.levels.size(); ++i)
        if (!bundle.levels[i].empty()) entries.push_back({levelNames[i], bundle.levels[i]});
    return engine::writeZip(entries);
}

SavegameBundle KvtWebservice::Unpack(std::string_view archive) const {
    SavegameBundle bundle;
    for (const auto& [name, data] : engine::readZip(archive)) {
        const std::string_view text = withoutByteOrderMark(data);
        const auto level = std::ranges::find(levelNames, name);
        if (name == "saveHeader")
            bundle.saveHeader = text;
        else if (name == "saveFile")
            bundle.saveFile = text;
        else if (level != std::end(levelNames))
            bundle.levels[std::size_t(level - levelNames)] = text;
        else
            log_.Error("Invalid file in zip: " + name);
    }
    return bundle;
}

}  // namespace Quorvane::KVT
