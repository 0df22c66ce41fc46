#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Quorvane::KVT {

// Text files that follow the player from machine to machine. Every request is answered by exactly one of its
// callbacks, at once or later.
class ICloudDataStore {
public:
    using Callback = std::function<void()>;
    using TextCallback = std::function<void(const std::string& text)>;
    using TextsCallback = std::function<void(const std::vector<std::string>& texts)>;
    using ErrorCallback = std::function<void(const std::string& message)>;
    // Whether the new text makes an old one needless. The others stay beside it.
    using Replaces = std::function<bool(const std::string& oldText)>;

    virtual ~ICloudDataStore() = default;

    virtual void Initialize(Callback callback, ErrorCallback callbackError) = 0;
    virtual void saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                                ErrorCallback callbackError) = 0;
    virtual void readTextFromFile(const std::string& key, TextCallback callback,
                                  ErrorCallback callbackError) = 0;
    virtual void Disable() = 0;  // for the rest of the run; what is pending fails

    // --- for texts that several machines may have written side by side
    virtual void saveBeside(const std::string& key, const std::string& data, Replaces, Callback callback,
                            ErrorCallback callbackError) {
        saveTextToFile(key, data, std::move(callback), std::move(callbackError));
    }
    virtual void readAll(const std::string& key, TextsCallback callback, ErrorCallback callbackError) {
        readTextFromFile(
            key, [callback = std::move(callback)](const std::string& text) { callback({text}); },
            std::move(callbackError));
    }

protected:
    static constexpr const char* messageDisabled = "Cloud service disabled";
};

}  // namespace Quorvane::KVT
