#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

using HttpForm = std::vector<std::pair<std::string, std::string>>;

struct HttpFile {
    std::string field, name, type, bytes;
};

struct HttpRequest {
    std::string url;  // http or https
    // No body makes a GET, a form a form-encoded POST, a file a multipart POST with one part.
    std::variant<std::monostate, HttpForm, HttpFile> body = {};
    // Such as "Accept: text/plain". They replace the client's own headers, the content type too.
    std::vector<std::string> headers = {};
    std::size_t maxBytes = 32 << 20;  // a larger answer is a network error
    double timeout = 60;              // seconds, for everything
    bool onlySecure = false;          // https, also where the answer redirects to
};

struct HttpAnswer {
    enum class Result { Success, HttpError, NetworkError };  // Success: a status from 200 to 299

    Result result = Result::Success;
    int status = 0;
    // None when the answer has no body by its kind (204); empty when nothing, or not everything, arrived.
    std::optional<std::string> body;
    std::string error;  // empty on success
};

// The caller owns a running request; releasing it cancels the request without a callback.
using HttpCall = std::shared_ptr<class HttpTransfer>;

class Http {
public:
    using Callback = std::function<void(const HttpAnswer&)>;

    Http();

    // The callback runs inside a later update(), never inside this call.
    [[nodiscard]] HttpCall send(HttpRequest request, Callback callback);
    void update();  // once a frame

private:
    std::shared_ptr<void> multi_;
};

}  // namespace engine
