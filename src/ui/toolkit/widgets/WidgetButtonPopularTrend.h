/*
 * Presents one market trend and keeps it for callers to read back. SetTrend() chooses which of the
 * four containers is visible by the type of the trend. A tap on the button, connected in awake(),
 * opens a description that closes by itself.
 */
#pragma once

#include <array>
#include <optional>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/CompanyFlagsType.h"
#include "views/WidgetButtonPopularTrend.h"

namespace Quorvane::KVT {

class GameConfig;
class GameTrends;
class General;

// What the market wants at the moment. A tap explains it for a while.
class WidgetButtonPopularTrend : public Common::CachedComponentsBehaviour,
                                 public views::WidgetButtonPopularTrend {
public:
    // Counted from the tap, so the fade-in is part of it.
    float durationDescription = 3;  // seconds
    REFLECT(WidgetButtonPopularTrend, durationDescription);

    // Empty until SetTrend() first gets a value, and not cleared by an empty one later.
    const std::optional<TrendType>& trend() const { return trend_; }
    void SetTrend(const std::optional<TrendType>& trend);

    void awake() override;

private:
    std::array<KVTButtonContainer*, 4> GetTrendWidgets() const;
    void EnableTrendWidget(const KVTButtonContainer& shown);
    void OnButtonDescription();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetButtonPopularTrend"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameTrends> gameTrends_;
    engine::Inject<General> general_;
    std::optional<TrendType> trend_;
};

}  // namespace Quorvane::KVT
