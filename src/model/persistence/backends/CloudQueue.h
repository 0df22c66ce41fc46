#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>

#include "model/persistence/backends/ICloudDataStore.h"

namespace Quorvane::KVT {

// A backend refuses a request while another one is pending. This passes requests on one at a time, in the
// order of the calls, so a read also sees every write that was requested before it.
class CloudQueue final : public ICloudDataStore {
public:
    explicit CloudQueue(std::unique_ptr<ICloudDataStore> backend) : backend_(std::move(backend)) {}

    void Initialize(Callback callback, ErrorCallback callbackError) override;
    void saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                        ErrorCallback callbackError) override;
    void readTextFromFile(const std::string& key, TextCallback callback,
                          ErrorCallback callbackError) override;
    void Disable() override { backend_->Disable(); }
    void readAll(const std::string& pattern, TextsCallback callback, ErrorCallback callbackError) override;

    bool isBusy() const { return isPending_ || !waiting_.empty(); }

private:
    void add(Callback request);
    void startNext();
    template <class... Arguments>
    std::function<void(Arguments...)> thenNext(std::function<void(Arguments...)> callback);

    std::unique_ptr<ICloudDataStore> backend_;
    std::deque<Callback> waiting_;
    bool isPending_ = false;
};

}  // namespace Quorvane::KVT
