#include "model/persistence/DataStore.h"

#include "app/helpers/KVTExtensions.h"
#include "engine/data/ParseText.h"
#include "engine/services/Settings.h"

namespace Quorvane::KVT {

std::optional<std::string> DataStore::getValue(const std::string& key) const { return settings_->text(key); }

float DataStore::getValueAsFloat(const std::string& key, float defaultValue) const {
    engine::parseText(getValue(key).value_or(""), defaultValue);
    return defaultValue;
}

void DataStore::setValue(const std::string& key, const std::string& value) { settings_->setText(key, value); }
void DataStore::setValue(const std::string& key, int value) { setValue(key, std::to_string(value)); }
void DataStore::setValue(const std::string& key, float value) { setValue(key, KVTExtensions::textOf(value)); }
void DataStore::setValue(const std::string& key, bool value) {
    setValue(key, std::string(value ? "True" : "False"));
}

}  // namespace Quorvane::KVT
