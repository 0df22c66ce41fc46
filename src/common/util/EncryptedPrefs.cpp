/*
 * Keeps settings as text whose keys and values are shifted by a passphrase. The typed functions
 * convert to and from text and go through GetString and SetString, so encryption happens in one
 * place. Writing marks unsuitable texts, converts to UTF-16, shifts and converts back to UTF-8;
 * reading undoes this in reverse. The two Encrypt flags are read on each call and must be the same
 * for reading a setting as they were for writing it.
 */
#include "common/util/EncryptedPrefs.h"

#include <unicode/unistr.h>

#include <algorithm>

#include "common/extensions/CommonExtensions.h"
#include "common/util/CryptoTools.h"
#include "common/util/DeviceHelpers.h"
#include "engine/core/Services.h"
#include "engine/data/ParseText.h"
#include "engine/services/Configuration.h"
#include "engine/services/Encoding.h"
#include "engine/services/Settings.h"

namespace Quorvane::Common::EncryptedPrefs {
namespace {

engine::Settings& settings() { return engine::service<engine::Settings>(); }

std::u16string utf16(const std::string& text) {
    const auto units = icu::UnicodeString::fromUTF8(text);
    return {units.getBuffer(), std::size_t(units.length())};
}
std::string utf8(const std::u16string& text) {
    std::string result;
    return icu::UnicodeString(text.data(), std::int32_t(text.size())).toUTF8String(result);
}

// The cipher corrupts character codes from 255 on, so texts that contain any are stored as Base64.
constexpr char base64Mark = '\1';

std::string armed(const std::string& value) {
    const bool isSafe = std::ranges::all_of(utf16(value), [](char16_t unit) { return unit < 255; });
    // A text that starts with the mark itself is encoded too, or disarmed would take it for
    // Base64.
    return isSafe && !value.starts_with(base64Mark) ? value : base64Mark + engine::toBase64(value);
}
std::string disarmed(const std::string& value) {
    if (!value.starts_with(base64Mark)) return value;
    try {
        return engine::fromBase64(std::string_view(value).substr(1));
    } catch (const std::invalid_argument&) {
        return value;  // written with another passphrase
    }
}

// Equal keys always encrypt to equal texts under one passphrase, and lookups depend on that.
std::string storedKey(const std::string& key) { return EncryptKeys ? Encrypt(key) : key; }

template <class T>
T parsed(const std::string& key, T value) {
    if (const auto text = GetString(key)) engine::parseText(*text, value);
    return value;
}

}  // namespace

std::string& Passphrase() {
    // Made on the first call, so the settings and configuration services must exist by then.
    // Callers get the static itself: assigning to it changes the key for all later calls, and what
    // was stored before no longer decrypts.
    static std::string passphrase = CryptoTools::MD5(
        DeviceHelpers::DeviceId() + engine::service<engine::Configuration>().settingsPassphrase);
    return passphrase;
}

std::string Encrypt(const std::string& data) {
    return utf8(Caesar::Encrypt(utf16(armed(data)), utf16(Passphrase())));
}
std::string Decrypt(const std::string& data) {
    return disarmed(utf8(Caesar::Decrypt(utf16(data), utf16(Passphrase()))));
}

std::optional<std::string> GetDecryptedString(const std::string& key) {
    const std::string stored = settings().text(storedKey(key)).value_or("");
    // An empty text encrypts to an empty text, so a saved empty value and a missing one look the
    // same here.
    if (stored.empty()) return std::nullopt;
    return EncryptValues ? Decrypt(stored) : stored;
}
void SaveEncryptedString(const std::string& key, const std::string& value) {
    settings().setText(storedKey(key), EncryptValues ? Encrypt(value) : value);
}

bool GetBool(const std::string& key, bool defaultValue) {
    const auto text = GetString(key);
    // Text other than "true" counts as false; the default is only for a setting without text.
    return text ? *text == "true" : defaultValue;
}
void SetBool(const std::string& key, bool value) { SetString(key, value ? "true" : "false"); }
int GetInt(const std::string& key, int defaultValue) { return parsed(key, defaultValue); }
void SetInt(const std::string& key, int value) { SetString(key, std::to_string(value)); }
float GetFloat(const std::string& key, float defaultValue) { return parsed(key, defaultValue); }
void SetFloat(const std::string& key, float value) { SetString(key, CommonExtensions::NeutralText(value)); }

}  // namespace Quorvane::Common::EncryptedPrefs
