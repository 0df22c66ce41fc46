#include "ui/screens/main/saves/KvtWebservice.h"

#include <algorithm>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "engine/services/Compression.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "model/TypedName.h"

namespace Quorvane::KVT {
namespace {

using Common::StringExtensions::ConvertUnicodeToUTF8;
using Common::StringExtensions::Trim;

constexpr const char* levelNames[] = {"L1", "L2", "L3", "L4"};
constexpr float toolHeight = 60, toolFieldWidth = 300;
constexpr std::size_t largestGame = 4 << 20;  // unpacked; a company of 150 years has less than half of it

void AddIfNotEmpty(std::vector<engine::ZipEntry>& archive, const char* name, const std::string& text) {
    if (!text.empty()) archive.push_back({name, text});
}

std::string_view ReadZipFileEntry(const engine::ZipEntry& entry) {
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    const std::string_view text = entry.data;
    return text.starts_with(byteOrderMark) ? text.substr(byteOrderMark.size()) : text;
}

// A proxy may answer with a whole web page.
std::string shortened(const std::string& text) {
    constexpr std::size_t longest = 300;
    return text.size() <= longest ? text : ConvertUnicodeToUTF8(text.substr(0, longest)) + "...";
}

}  // namespace

bool KvtWebservice::IsAvailable() const { return !configuration_->serviceAddress.empty(); }

// The access code is part of the address, so such an address is never logged.
std::string KvtWebservice::GetFunctionUrl(std::string_view function) const {
    return configuration_->serviceAddress + "/api/" + std::string(function) +
           "?code=" + configuration_->serviceAccessCode;
}

bool KvtWebservice::HasError(const engine::HttpAnswer& answer) {
    return answer.result != engine::HttpAnswer::Result::Success || !answer.error.empty();
}

std::string KvtWebservice::GetError(const engine::HttpAnswer& answer) const {
    if (!IsAvailable()) return KVTExtensions::localize("This version of the game has no online service.");
    return TypedName::literal(shortened(answer.body && !answer.body->empty() ? *answer.body : answer.error));
}

void KvtWebservice::Send(engine::HttpRequest request, Answered answered, ErrorCallback error) {
    // Plain http is only for a test service that was configured so.
    request.onlySecure = !configuration_->serviceAddress.starts_with("http://");
    const auto call = calls_.emplace(calls_.end());
    *call = http_->send(std::move(request), [=, this](const engine::HttpAnswer& answer) {
        const engine::HttpCall finished = std::move(*call);  // it owns this callback
        calls_.erase(call);
        if (HasError(answer)) return error(GetError(answer));
        answered(answer.body);
    });
}

// --- uploading

void KvtWebservice::UploadShare(const SavegameBundle& bundle, CodeCallback callback, ErrorCallback error) {
    isUploading_ = true;
    const auto fail = [=, this](const std::string& message) {
        isUploading_ = false;
        debugOutputUpload_ = message;
        error(message);
    };
    const auto answered = [=, this](const std::optional<std::string>& code) {
        if (!code || code->empty()) return fail("downloadHandler == null");
        isUploading_ = false;
        debugOutputUpload_ = "Upload successful";
        debugShareCodeFromUpload_ = *code;
        callback(*code);
    };
    engine::HttpFile archive{"saveFile", "saveFile.dat", "application/octet-stream", {}};
    try {
        archive.bytes = Pack(bundle);
    } catch (const std::exception&) {
        log_.Error("data == null");
        return fail("data == null");
    }
    Send({.url = GetFunctionUrl("saves/share/kvt"), .body = std::move(archive)}, answered, fail);
}

std::string KvtWebservice::Pack(const SavegameBundle& bundle) const {
    std::vector<engine::ZipEntry> entries;
    if (enableDebugUI) entries.push_back({"test.txt", "Hello world from " + engine::Device::system()});
    entries.push_back({"saveHeader", bundle.saveHeader});
    entries.push_back({"saveFile", bundle.saveFile});
    for (std::size_t i = 0; i < bundle.levels.size(); ++i)
        AddIfNotEmpty(entries, levelNames[i], bundle.levels[i]);
    return engine::writeZip(entries);
}

// --- downloading

void KvtWebservice::LoadShareSavefile(const std::string& shareCode, BundleCallback callback,
                                      ErrorCallback error) {
    isDownloading_ = true;
    const auto fail = [=, this](const std::string& message) {
        isDownloading_ = false;
        debugOutputDownload_ = message;
        error(message);
    };
    const auto found = [=, this](const std::optional<std::string>& url) {
        Download(Trim(url.value_or("")), callback, fail);
    };
    if (shareCode.empty()) return found({});
    Send({.url = GetFunctionUrl("saves/load/kvt"), .body = engine::HttpForm{{"id", shareCode}}}, found, fail);
}

void KvtWebservice::Download(std::string_view url, const BundleCallback& callback,
                             const ErrorCallback& error) {
    // The query of such an address is usually its access token.
    debugOutputDownload_ = "downloadUrl: " + shortened(std::string(url.substr(0, url.find('?'))));
    log_.Info(debugOutputDownload_);
    if (url.empty()) return error("downloadUrl is null or empty");
    const auto unpack = [=, this](const std::optional<std::string>& archive) {
        SavegameBundle bundle;
        try {
            bundle = Unpack(archive.value_or(""));
        } catch (const std::exception& problem) {
            return error(problem.what());
        }
        isDownloading_ = false;
        callback(bundle);
    };
    Send({.url = std::string(url)}, unpack, error);
}

SavegameBundle KvtWebservice::Unpack(std::string_view archive) {
    debugOutputDownload_ = "Zip Content:\n";
    SavegameBundle bundle;
    for (const engine::ZipEntry& entry : engine::readZip(archive, {.bytes = largestGame})) {
        debugOutputDownload_ += entry.name + "\n";
        const auto level = std::ranges::find(levelNames, entry.name);
        if (entry.name == "saveHeader")
            bundle.saveHeader = ReadZipFileEntry(entry);
        else if (entry.name == "saveFile")
            bundle.saveFile = ReadZipFileEntry(entry);
        else if (level != std::end(levelNames))
            bundle.levels[std::size_t(level - levelNames)] = ReadZipFileEntry(entry);
        else
            log_.Error("Invalid file in zip: " + entry.name);
    }
    return bundle;
}

// --- for developers

void KvtWebservice::OnGUI() {
    if (!enableDebugUI) return;
    gui_->area({16, 150}, 600, [this] {
        gui_->label("Download");
        gui_->enabledIf(!isDownloading_, [this] { DrawDownloadTools(); });
        gui_->label(debugOutputDownload_);
        gui_->space(10);
        gui_->label("Upload");
        gui_->enabledIf(!isUploading_, [this] { DrawUploadTools(); });
        gui_->label(debugOutputUpload_);
    });
}

void KvtWebservice::DrawDownloadTools() {
    gui_->row([this] {
        gui_->field(debugShareCodeForDownload_, toolHeight, toolFieldWidth);
        gui_->flexibleSpace();
        if (gui_->button("Paste", toolHeight)) debugShareCodeForDownload_ = device_->clipboard();
    });
    if (gui_->button("Load Shared", toolHeight))
        LoadShareSavefile(
            debugShareCodeForDownload_,
            [](const SavegameBundle& bundle) { log_.Info("saveFile: " + bundle.saveFile); },
            [](const std::string& message) { log_.Error(message); });
}

void KvtWebservice::DrawUploadTools() {
    if (gui_->button("Upload Share", toolHeight))
        UploadShare(
            {}, [](const std::string& code) { log_.Info("Code: " + code); },
            [](const std::string& message) { log_.Error(message); });
    gui_->row([this] {
        std::string edited = debugShareCodeFromUpload_;
        gui_->field(edited, toolHeight, toolFieldWidth);
        gui_->flexibleSpace();
        if (gui_->button("Copy", toolHeight) && !debugShareCodeFromUpload_.empty())
            device_->setClipboard(debugShareCodeFromUpload_);
    });
}

}  // namespace Quorvane::KVT
