#include "engine/services/Http.h"

#include <curl/curl.h>

#include <string_view>

#include "engine/services/Encoding.h"

namespace engine {
namespace {

constexpr long connectTimeout = 15;
constexpr long maxRedirects = 5;
constexpr auto multiQuickExit = CURLMoption(21);  // CURLMOPT_QUICK_EXIT, which older headers lack

std::string encoded(const HttpForm& form) {
    std::string body;
    for (const auto& [name, value] : form)
        body += (body.empty() ? "" : "&") + percentEncoded(name) + "=" + percentEncoded(value);
    return body;
}

}  // namespace

class HttpTransfer : public std::enable_shared_from_this<HttpTransfer> {
public:
    HttpTransfer(std::shared_ptr<void> multi, HttpRequest request, Http::Callback callback)
        : multi_(std::move(multi)),
          request_(std::move(request)),
          callback_(std::move(callback)),
          curl_(curl_easy_init()) {
        setUp();
        std::visit([this](const auto& body) { setBody(body); }, request_.body);
        curl_multi_add_handle(multi_.get(), curl_);
    }
    ~HttpTransfer() {
        curl_multi_remove_handle(multi_.get(), curl_);
        curl_easy_cleanup(curl_);
        curl_mime_free(mime_);
        curl_slist_free_all(headers_);
    }
    HttpTransfer(const HttpTransfer&) = delete;
    HttpTransfer& operator=(const HttpTransfer&) = delete;

    void finish(CURLcode code) {
        const auto keep = shared_from_this();  // the callback may release this transfer
        HttpAnswer answer = answerFor(code);
        if (const auto callback = std::exchange(callback_, nullptr)) callback(answer);
    }

private:
    void setUp() {
        for (const std::string& header : request_.headers)
            headers_ = curl_slist_append(headers_, header.c_str());
        headers_ = curl_slist_append(headers_, "Expect:");  // or an upload waits a second for "100 Continue"
        curl_easy_setopt(curl_, CURLOPT_URL, request_.url.c_str());
        curl_easy_setopt(curl_, CURLOPT_HTTPHEADER, headers_);
        const char* const protocols = request_.onlySecure ? "https" : "http,https";
        curl_easy_setopt(curl_, CURLOPT_PROTOCOLS_STR, protocols);
        curl_easy_setopt(curl_, CURLOPT_REDIR_PROTOCOLS_STR, protocols);
        curl_easy_setopt(curl_, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(curl_, CURLOPT_MAXREDIRS, maxRedirects);
        curl_easy_setopt(curl_, CURLOPT_CONNECTTIMEOUT, connectTimeout);
        curl_easy_setopt(curl_, CURLOPT_TIMEOUT_MS, long(request_.timeout * 1000));
        curl_easy_setopt(curl_, CURLOPT_NOSIGNAL, 1L);
        // Names are looked up in a thread of the library. Without this, whoever releases a call or reaches
        // its time-out would wait for that thread.
        curl_easy_setopt(curl_, CURLOPT_QUICK_EXIT, 1L);
        curl_easy_setopt(curl_, CURLOPT_ERRORBUFFER, message_);
        curl_easy_setopt(curl_, CURLOPT_WRITEFUNCTION, &HttpTransfer::receive);
        curl_easy_setopt(curl_, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(curl_, CURLOPT_PRIVATE, this);
    }
    void setBody(std::monostate) {}
    void setBody(const HttpForm& form) {
        curl_easy_setopt(curl_, CURLOPT_COPYPOSTFIELDS, encoded(form).c_str());
    }
    void setBody(const HttpFile& file) {
        mime_ = curl_mime_init(curl_);
        curl_mimepart* part = curl_mime_addpart(mime_);
        curl_mime_name(part, file.field.c_str());
        curl_mime_filename(part, file.name.c_str());
        curl_mime_type(part, file.type.c_str());
        curl_mime_data(part, file.bytes.data(), file.bytes.size());
        curl_easy_setopt(curl_, CURLOPT_MIMEPOST, mime_);
    }

    static std::size_t receive(char* data, std::size_t, std::size_t size, void* self) {
        return static_cast<HttpTransfer*>(self)->append({data, size});
    }
    std::size_t append(std::string_view data) {
        tooLarge_ = received_.size() + data.size() > request_.maxBytes;
        if (tooLarge_) return 0;
        received_ += data;
        return data.size();
    }

    HttpAnswer answerFor(CURLcode code) {
        long status = 0;
        curl_easy_getinfo(curl_, CURLINFO_RESPONSE_CODE, &status);
        if (code != CURLE_OK) return {HttpAnswer::Result::NetworkError, int(status), "", networkError(code)};
        HttpAnswer answer{HttpAnswer::Result::Success, int(status), std::move(received_), ""};
        if (status == 204 || status == 304) answer.body.reset();
        if (status < 200 || status > 299) {
            answer.result = HttpAnswer::Result::HttpError;
            answer.error = "HTTP error " + std::to_string(status);
        }
        return answer;
    }
    std::string networkError(CURLcode code) const {
        if (tooLarge_) return "The answer is too large";
        return *message_ ? message_ : curl_easy_strerror(code);
    }

    std::shared_ptr<void> multi_;
    HttpRequest request_;
    Http::Callback callback_;
    CURL* curl_;
    curl_mime* mime_ = nullptr;
    curl_slist* headers_ = nullptr;
    char message_[CURL_ERROR_SIZE] = "";
    std::string received_;
    bool tooLarge_ = false;
};

Http::Http() {
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (ready == CURLE_OK) multi_ = {curl_multi_init(), curl_multi_cleanup};
    curl_multi_setopt(multi_.get(), multiQuickExit, 1L);  // newer libraries look names up for all transfers
}

HttpCall Http::send(HttpRequest request, Callback callback) {
    return std::make_shared<HttpTransfer>(multi_, std::move(request), std::move(callback));
}

void Http::update() {
    int running = 0, waiting = 0;
    curl_multi_perform(multi_.get(), &running);
    while (const CURLMsg* message = curl_multi_info_read(multi_.get(), &waiting)) {
        if (message->msg != CURLMSG_DONE) continue;
        HttpTransfer* transfer = nullptr;
        const CURLcode code = message->data.result;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->finish(code);
    }
}

}  // namespace engine
