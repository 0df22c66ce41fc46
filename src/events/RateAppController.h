#pragma once

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace engine {
struct Configuration;
class Device;
}  // namespace engine

namespace Quorvane::KVT {

// Opens the game's store page for a rating.
class RateAppController {
public:
    bool CanShowAppRating() const;  // a store page is configured
    void UserAccept();              // opens the store
    void UserDecline();

private:
    static inline const Common::Logger log_{"Quorvane.KVT.RateAppController"};
    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Device> device_;
};

}  // namespace Quorvane::KVT
