#pragma once

#include <optional>
#include <string>

// Settings that a curious player can't read or change with a text editor. The key is bound to this
// installation; elsewhere they decrypt to garbage.
namespace Quorvane::Common::EncryptedPrefs {

inline bool EncryptKeys = true, EncryptValues = true;
std::string& Passphrase();

std::string Encrypt(const std::string& data);
std::string Decrypt(const std::string& data);

std::optional<std::string> GetDecryptedString(const std::string& key);  // none for an empty text, too
void SaveEncryptedString(const std::string& key, const std::string& value);
inline std::optional<std::string> GetString(const std::string& key) { return GetDecryptedString(key); }
inline void SetString(const std::string& key, const std::string& value) { SaveEncryptedString(key, value); }

// The default for what is missing or no such value.
bool GetBool(const std::string& key, bool defaultValue);
void SetBool(const std::string& key, bool value);
int GetInt(const std::string& key, int defaultValue);
void SetInt(const std::string& key, int value);
float GetFloat(const std::string& key, float defaultValue);
void SetFloat(const std::string& key, float value);

}  // namespace Quorvane::Common::EncryptedPrefs
