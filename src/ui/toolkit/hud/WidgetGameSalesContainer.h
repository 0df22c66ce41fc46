#pragma once

#include <string_view>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"

namespace Quorvane::KVT {

class WidgetSaleStatistics;
struct SalesCard;

// The cards of all that is on sale, down the right edge of the screen. The more there are, the flatter they
// get.
class WidgetGameSalesContainer final : public Common::CachedComponentsBehaviour {
public:
    void addInitialSalesCard(const SalesCard& sale);  // for its first week
    void addLoadedSalesCard(const SalesCard& sale);   // with all weeks so far
    void updateSalesCard(const SalesCard& sale);
    void removeSalesCard(std::string_view id, bool animate);
    void clearSalesCards();
    void CreateDebugWidget();  // a card of nothing
    void CloseOtherCards(const WidgetSaleStatistics& card);

    void update() override;

private:
    std::vector<WidgetSaleStatistics*> Cards() const;  // without those that leave
    WidgetSaleStatistics* GetWidget(std::string_view id) const;

    float closedHeight_ = 138;
};

}  // namespace Quorvane::KVT
