#include "model/persistence/backends/CloudQueue.h"

#include <utility>

#include "engine/core/Log.h"

namespace Quorvane::KVT {

template <class... Arguments>
std::function<void(Arguments...)> CloudQueue::thenNext(std::function<void(Arguments...)> callback) {
    return [this, callback = std::move(callback)](Arguments... arguments) {
        isPending_ = false;
        if (callback) engine::guarded("an answer of the cloud", [&] { callback(arguments...); });
        startNext();
    };
}

void CloudQueue::Initialize(Callback callback, ErrorCallback callbackError) {
    backend_->Initialize(std::move(callback), std::move(callbackError));
}

void CloudQueue::saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                                ErrorCallback callbackError) {
    add([=, this] { backend_->saveTextToFile(key, data, thenNext(callback), thenNext(callbackError)); });
}

void CloudQueue::readTextFromFile(const std::string& key, TextCallback callback,
                                  ErrorCallback callbackError) {
    add([=, this] { backend_->readTextFromFile(key, thenNext(callback), thenNext(callbackError)); });
}

void CloudQueue::readAll(const std::string& pattern, TextsCallback callback, ErrorCallback callbackError) {
    add([=, this] { backend_->readAll(pattern, thenNext(callback), thenNext(callbackError)); });
}

void CloudQueue::add(Callback request) {
    waiting_.push_back(std::move(request));
    startNext();
}

void CloudQueue::startNext() {
    if (isPending_ || waiting_.empty()) return;
    const Callback request = std::move(waiting_.front());
    waiting_.pop_front();
    isPending_ = true;
    request();
}

}  // namespace Quorvane::KVT
