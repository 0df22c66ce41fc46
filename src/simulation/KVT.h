#pragma once

#include <string_view>

#include "common/Logger.h"

namespace Quorvane::KVT {

// Announces the company's milestones by name. Nobody listens yet; whoever wants to needs no change at the
// places that announce.
class KVT {
public:
    struct eventKeys {
        struct gameplay {
            static constexpr std::string_view beforeGameReview = "gameplay.beforeGameReview",
                                              afterGameReview = "gameplay.afterGameReview",
                                              salesCalculated = "gameplay.salesCalculated";
        };
    };

    bool showErrorFireOnce = true;

    template <class Sender, class... Data>
    void fire(const Sender&, std::string_view key, const Data&...) {
        report(key);
    }

private:
    void report(std::string_view key);

    Common::Logger log_{"Quorvane.KVT.KVT"};
};

}  // namespace Quorvane::KVT
