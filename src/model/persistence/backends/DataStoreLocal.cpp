#include "model/persistence/backends/DataStoreLocal.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <stdexcept>

#include "common/extensions/CommonExtensions.h"
#include "engine/services/Files.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

static constexpr std::string_view prefix = "local_", suffix = ".txt";

bool DataStoreLocal::isKey(std::string_view text) {
    return !text.empty() &&
           std::ranges::all_of(text, [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; });
}

// Names of slots also come from saves that players pass on.
std::string DataStoreLocal::fileName(const std::string& key) {
    if (!isKey(key)) throw std::invalid_argument("\"" + key + "\" is no name for a file");
    return std::string(prefix) + key + std::string(suffix);
}

std::string DataStoreLocal::SaveDataPath() const { return files_->folder().generic_string(); }

std::string DataStoreLocal::GetFullFilePath(const std::string& key) const {
    return SaveDataPath() + "/" + fileName(key);
}

DataStoreLocal::Text DataStoreLocal::getValue(const std::string& key) const {
    if (const auto cached = dataCache_.find(key); cached != dataCache_.end()) return cached->second;
    const std::string name = fileName(key);
    try {
        return files_->read(name);
    } catch (...) {
        unreadable_.insert(key);
        throw;
    }
}

std::chrono::system_clock::time_point DataStoreLocal::lastWriteTime(const std::string& key) const {
    std::error_code missing;
    const auto time = std::filesystem::last_write_time(GetFullFilePath(key), missing);
    return missing ? std::chrono::system_clock::time_point() : std::chrono::file_clock::to_sys(time);
}

void DataStoreLocal::setValue(const std::string& key, const std::string& value,
                              engine::DiskThread::Done done) {
    const std::string name = fileName(key);
    if (unreadable_.contains(key) && files_->exists(name)) files_->setAside(name);
    unreadable_.erase(key);
    writes_->write(name, value, std::move(done));
    dataCache_[key] = value;
}

void DataStoreLocal::saveToSlotAsync(const std::string& slot, const std::string& text,
                                     std::function<void()> callback,
                                     std::function<void(const std::string&)> error) {
    const auto finish = [=, this](const std::string& problem) {
        if (problem.empty()) return InvokeSafeNoWarning(callback);
        dataCache_.erase(slotKey(slot));  // the old text stays
        InvokeSafeNoWarning(error, problem);
    };
    try {
        setValue(slotKey(slot), text, finish);
    } catch (const std::exception& e) {
        log_.Error(std::string("Save failed. Exception: ") + e.what());
        InvokeSafeNoWarning(error, e.what());
    }
}

void DataStoreLocal::loadSlotAsync(const std::string& slot, std::function<void(const Text&)> callback,
                                   std::function<void(const std::string&)> error) const {
    try {
        callback(getValue(slotKey(slot)));
    } catch (const std::exception& e) {
        log_.Warn(std::string("Load failed. Exception: ") + e.what());
        InvokeSafeNoWarning(error, e.what());
    }
}

void DataStoreLocal::setAside(const std::string& key, const std::string& text) {
    engine::guarded("a damaged text is lost",
                    [&] { files_->write(engine::Files::damagedPrefix + fileName(key), text); });
}

void DataStoreLocal::remove(const std::string& key) {
    dataCache_[key] = std::nullopt;
    writes_->remove(fileName(key));
}

std::vector<std::string> DataStoreLocal::keys() const {
    std::vector<std::string> keys;
    for (std::string_view name : files_->list()) {
        if (!name.starts_with(prefix) || !name.ends_with(suffix)) continue;
        name.remove_prefix(prefix.size());
        name.remove_suffix(suffix.size());
        if (isKey(name)) keys.emplace_back(name);
    }
    return keys;
}

}  // namespace Quorvane::KVT
