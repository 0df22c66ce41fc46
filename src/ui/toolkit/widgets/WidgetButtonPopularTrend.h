#pragma once

#include <optional>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/CompanyFlagsType.h"
#include "views/WidgetButtonPopularTrend.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

class GameConfig;

// What the market wants at the moment. A tap explains it for a while.
class WidgetButtonPopularTrend : public Common::CachedComponentsBehaviour,
                                 public views::WidgetButtonPopularTrend {
public:
    float durationDescription = 3;  // seconds
    REFLECT(WidgetButtonPopularTrend, durationDescription);

    const std::optional<TrendType>& trend() const { return trend_; }
    void SetTrend(const std::optional<TrendType>& trend);

    void awake() override;

private:
    const engine::Picture* IconOf(const TrendType& trend) const;
    void OnButtonDescription();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetButtonPopularTrend"};
    engine::Inject<GameConfig> gameConfig_;
    std::optional<TrendType> trend_;
};

}  // namespace Quorvane::KVT
