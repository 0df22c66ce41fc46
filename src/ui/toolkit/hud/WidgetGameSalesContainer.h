#pragma once

#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "simulation/ITickListener.h"

namespace Quorvane::KVT {

class GameManager;
class WidgetSaleStatistics;
struct SalesCard;

// The cards of everything on sale, down the right edge of the screen. The more there are, the flatter they
// get, until they overlap. Cards that have left are pooled.
class WidgetGameSalesContainer final : public Common::CachedComponentsBehaviour, public ITickListener {
public:
    // Heights of a closed card: the usual one, and as one of three or more on a phone.
    float closedHeight = 138, smallScreenDefaultHeight = 112;
    REFLECT(WidgetGameSalesContainer, closedHeight, smallScreenDefaultHeight);

    void addInitialSalesCard(const SalesCard& sale);  // for its first week
    void addLoadedSalesCard(const SalesCard& sale);   // with all weeks so far
    void updateSalesCard(const SalesCard& sale);
    void removeSalesCard(std::string_view id, bool animate);
    void clearSalesCards();
    void CreateDebugWidget();  // an empty card

    const std::vector<engine::Ref<WidgetSaleStatistics>>& Cards() const { return stages_; }
    int SalesWidgetsCount() const { return int(stages_.size()); }
    WidgetSaleStatistics* GetWidget(std::string_view id) const;
    void CloseOtherCards(const WidgetSaleStatistics& card);

    void start() override;
    void update() override;
    bool isGameTime() const override { return true; }
    void tick(double delta) override;

private:
    WidgetSaleStatistics* createCard(const SalesCard& sale);  // null for an unknown id
    WidgetSaleStatistics& GetUnusedSalesCard();
    void Pool(WidgetSaleStatistics& card);
    void RefreshSalesWidgetOverlap();
    struct Heights {
        float closed;  // the room for each card that is not open
        float last;    // of the last card itself, at least
    };
    Heights ShareHeight() const;
    void GameControllerOnInitializeLoca();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetGameSalesContainer"};
    engine::Inject<GameManager> gameManager_;
    std::vector<engine::Ref<WidgetSaleStatistics>> stages_, unusedWidgets_;  // on show, and pooled
};

}  // namespace Quorvane::KVT
