#include "engine/services/Settings.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Json.h"

namespace engine {
namespace {

constexpr double saveDelay = 5;

template <class T>
std::optional<T> find(const std::map<std::string, T>& values, const std::string& key) {
    const auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional<T>(found->second);
}

}  // namespace

Settings::Settings(Files& files, Files::Path file) : files_(files), file_(std::move(file)) {
    const bool isRead = guarded("damaged settings", [this] {
        if (const auto text = files_.read(file_)) values_ = fromJson<Values>(*text);
    });
    if (!isRead) guarded("damaged settings are lost", [this] { files_.setAside(file_); });
}

Settings::~Settings() {
    guarded("settings", [this] { save(); });
}

std::optional<std::string> Settings::text(const std::string& key) const { return find(values_.texts, key); }

std::optional<int> Settings::number(const std::string& key) const { return find(values_.numbers, key); }

void Settings::setText(const std::string& key, std::string value) {
    remove(key);
    values_.texts[key] = std::move(value);
}

void Settings::setNumber(const std::string& key, int value) {
    remove(key);
    values_.numbers[key] = value;
}

void Settings::remove(const std::string& key) {
    values_.texts.erase(key);
    values_.numbers.erase(key);
    changed_ = true;
}

void Settings::update(double realTime) {
    if (changed_ && realTime < saveTime_) return;
    saveTime_ = realTime + saveDelay;
    save();
}

void Settings::save() {
    if (!changed_) return;
    files_.write(file_, toIndentedJson(values_));
    changed_ = false;
}

std::string Settings::machineId() {
    constexpr const char* key = "machineId";
    if (!text(key)) setText(key, randomId());
    return *text(key);
}

}  // namespace engine
