/*
 * Declares the convention screen, its tunable timings and the state its routines share. The
 * routines run side by side over many frames and communicate through members, so OnEnter resets
 * the speed and the count of running lines before it starts them. The crowd's figures outlive a
 * visit and are reused once their limit is reached.
 */
#pragma once

#include <deque>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "simulation/market/Sales.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "ui/toolkit/widgets/WidgetConventionBooth.h"
#include "views/PanelGameConvention.h"

namespace engine {
class Pictures;
}

namespace Quorvane::KVT {

class GameManager;
struct Booth;

// Shows how many visitors the company's stand drew, and what the company gains from them. A tap beside the
// button speeds the animation up.
class PanelGameConvention final : public AbstractKVTPanel, public views::PanelGameConvention {
public:
    // In seconds.
    float counterDuration = 10, startAnimationDelay = 1, impactAnimationDelay = 2, visitorCountDelay = 0.1f,
          statsUnveilDelay = 0.5f, flapSpeed = 0.35f;
    // The speedup multiplies the passing of time, so at 16 a counter of 8 seconds takes half a
    // second.
    float pulsePower = 1.2f, pulseSpeed = 0.1f, speedupAmmount = 16;
    REFLECT_DERIVED(PanelGameConvention, AbstractKVTPanel, counterDuration, startAnimationDelay,
                    impactAnimationDelay, visitorCountDelay, statsUnveilDelay, flapSpeed, pulsePower,
                    pulseSpeed, speedupAmmount);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnLeave() override;
    void OnUserClick(int clickCount) override;

private:
    using VisitorPictures = std::vector<const engine::Picture*>;
    static constexpr std::size_t MAX_VISITOR_OBJS = 200;

    const Booth* FindBookedBooth() const;
    WidgetConventionBooth* GetBoothObject(const Booth* booth) const;
    void EnableBooth(const Booth* booth);
    void EnableButton(bool value);
    void HideResults();
    void OnButtonConfirm();

    engine::Routine Wait(float seconds) const;
    engine::Routine CountCoroutine(int count);
    engine::Routine CountVisitors();
    engine::Routine CountBonus();
    engine::Routine CountBonusCoroutine(engine::Ref<WidgetGameConventionStat> stat, double value,
                                        bool isPercentage);

    VisitorPictures FindVisitorPictures(std::string_view side) const;
    engine::Routine SpawnVisitors(int count);
    engine::Image& getNewVisitorBmp();
    // Expects a figure that already has its place and scale, and returns an index valid in each of
    // the three picture lists.
    std::size_t LookWithoutTwin(const engine::Image& figure, std::size_t wanted) const;
    engine::Image& GetVisitorsObject();
    void ClearVisitors();

    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sales> sales_;
    engine::Inject<engine::Pictures> pictures_;
    // Kept for the whole visit, because OnLeave needs the notification and the callback.
    UIModalEnterParams enterParams_;
    int boothId_ = 1;
    ConventionBonus bonus_;
    // Result lines still counting up.
    int runningCounts_ = 0;
    // 1 until the player taps, then speedupAmmount until the next OnEnter.
    float animationSpeedMod_ = 1;
    // The same index means the same look number in each list, which LookWithoutTwin relies on.
    VisitorPictures frontVisitors_, leftVisitors_, rightVisitors_;
    std::deque<engine::Ref<engine::Image>> visitorObjs_;  // in the order in which they are reused
    static inline const Common::Logger log_{"Quorvane.KVT.PanelGameConvention"};
};

}  // namespace Quorvane::KVT
