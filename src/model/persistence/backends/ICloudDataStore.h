#pragma once

#include <functional>
#include <map>
#include <string>

namespace Quorvane::KVT {

// Text files that follow the player from machine to machine. Every request is answered by exactly one of its
// callbacks, at once or later.
class ICloudDataStore {
public:
    using Callback = std::function<void()>;
    using TextCallback = std::function<void(const std::string& text)>;
    using Texts = std::map<std::string, std::string>;  // by key
    using TextsCallback = std::function<void(const Texts& texts)>;
    using ErrorCallback = std::function<void(const std::string& message)>;
    virtual ~ICloudDataStore() = default;

    virtual void Initialize(Callback callback, ErrorCallback callbackError) = 0;
    virtual void saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                                ErrorCallback callbackError) = 0;
    virtual void readTextFromFile(const std::string& key, TextCallback callback,
                                  ErrorCallback callbackError) = 0;
    virtual void Disable() = 0;  // until the next Initialize(); what is pending fails

    // Whatever matches a pattern, such as "*/slot_1": none where no other machine writes.
    virtual void readAll(const std::string&, TextsCallback callback, ErrorCallback) { callback({}); }

protected:
    static constexpr const char* messageDisabled = "Cloud service disabled";
};

}  // namespace Quorvane::KVT
