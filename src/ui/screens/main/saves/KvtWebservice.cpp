#include "ui/screens/main/saves/KvtWebservice.h"

#include <algorithm>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "engine/services/Compression.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"

namespace Quorvane::KVT {
namespace {

constexpr const char* levelNames[] = {"L1", "L2", "L3", "L4"};

std::string_view withoutByteOrderMark(std::string_view text) {
    constexpr std::string_view mark = "\xEF\xBB\xBF";
    return text.starts_with(mark) ? text.substr(mark.size()) : text;
}

}  // namespace

// The access code is part of the address, so no address is ever logged.
std::string KvtWebservice::GetFunctionUrl(std::string_view function) const {
    return configuration_->serviceAddress + "/api/" + std::string(function) +
           "?code=" + configuration_->serviceAccessCode;
}

std::string KvtWebservice::GetError(const engine::HttpAnswer& answer) const {
    if (configuration_->serviceAddress.empty())
        return KVTExtensions::localize("This version of the game has no online service.");
    return answer.body && !answer.body->empty() ? *answer.body : answer.error;
}

engine::HttpCall KvtWebservice::Send(engine::HttpRequest request, Answered answered,
                                     ErrorCallback error) const {
    // A service on the own machine, for trying things out, speaks plainly.
    request.onlySecure = !configuration_->serviceAddress.starts_with("http://");
    return http_->send(std::move(request), [=, this](const engine::HttpAnswer& answer) {
        if (answer.result != engine::HttpAnswer::Result::Success) return error(GetError(answer));
        answered(answer.body.value_or(""));
    });
}

void KvtWebservice::UploadShare(const SavegameBundle& bundle, CodeCallback callback, ErrorCallback error) {
    engine::HttpFile archive{"saveFile", "saveFile.dat", "application/octet-stream", Pack(bundle)};
    upload_ = Send({.url = GetFunctionUrl("saves/share/kvt"), .body = std::move(archive)},
                   std::move(callback), std::move(error));
}

void KvtWebservice::LoadShareSavefile(const std::string& shareCode, BundleCallback callback,
                                      ErrorCallback error) {
    const auto found = [=, this](const std::string& url) { Download(url, callback, error); };
    download_ = Send({.url = GetFunctionUrl("saves/load/kvt"), .body = engine::HttpForm{{"id", shareCode}}},
                     found, error);
}

void KvtWebservice::Download(const std::string& url, const BundleCallback& callback,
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

std::string KvtWebservice::Pack(const SavegameBundle& bundle) const {
    std::vector<engine::ZipEntry> entries;
    if (enableDebugUI) entries.push_back({"test.txt", "Hello world from " + engine::Device::system()});
    entries.push_back({"saveHeader", bundle.saveHeader});
    entries.push_back({"saveFile", bundle.saveFile});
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

// For developers
// ----------------------------------------------------------------------------------------------------

void KvtWebservice::OnGUI() {
    if (!enableDebugUI) return;
    constexpr float height = 60, fieldWidth = 300;
    gui_->area({16, 150}, 600, [&] {
        gui_->label("Download");
        gui_->enabledIf(!isDownloading_, [&] {
            gui_->row([&] {
                gui_->field(codeForDownload_, height, fieldWidth);
                gui_->flexibleSpace();
                if (gui_->button("Paste", height)) codeForDownload_ = device_->clipboard();
            });
            if (gui_->button("Load Shared", height)) TryDownload();
        });
        gui_->label(outputDownload_);
        gui_->space(10);
        gui_->label("Upload");
        gui_->enabledIf(!isUploading_, [&] {
            if (gui_->button("Upload Share", height)) TryUpload();
            gui_->row([&] {
                std::string code = codeFromUpload_;
                gui_->field(code, height, fieldWidth);
                gui_->flexibleSpace();
                if (gui_->button("Copy", height) && !code.empty()) device_->setClipboard(codeFromUpload_);
            });
        });
        gui_->label(outputUpload_);
    });
}

void KvtWebservice::TryDownload() {
    isDownloading_ = true;
    LoadShareSavefile(
        codeForDownload_,
        [this](const SavegameBundle& bundle) {
            isDownloading_ = false;
            outputDownload_ = "saveFile: " + std::to_string(bundle.saveFile.size()) + " bytes";
            log_.Info("saveFile: " + bundle.saveFile);
        },
        [this](const std::string& message) {
            isDownloading_ = false;
            log_.Error(outputDownload_ = message);
        });
}

void KvtWebservice::TryUpload() {
    isUploading_ = true;
    UploadShare(
        {},
        [this](const std::string& code) {
            isUploading_ = false;
            codeFromUpload_ = code;
            outputUpload_ = "Upload successful";
            log_.Info("Code: " + code);
        },
        [this](const std::string& message) {
            isUploading_ = false;
            log_.Error(outputUpload_ = message);
        });
}

}  // namespace Quorvane::KVT
