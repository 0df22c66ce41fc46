#pragma once

#include <array>
#include <optional>

#include "common/CachedComponentsBehaviour.h"
#include "common/Logger.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/CompanyFlagsType.h"
#include "views/WidgetButtonPopularTrend.h"

namespace Quorvane::KVT {

class GameConfig;
class General;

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
    using Kind = engine::Ref<KVTButtonContainer>;
    std::array<Kind, 4> GetTrendWidgets() const;  // one for each kind of trend
    void EnableTrendWidget(const Kind& shown);
    void OnButtonDescription();

    Common::Logger log_{"Quorvane.KVT.WidgetButtonPopularTrend"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<General> general_;
    std::optional<TrendType> trend_;
};

}  // namespace Quorvane::KVT
