#pragma once

#include <memory>
#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Curve.h"
#include "views/WidgetSaleStatistics.h"

namespace Quorvane::KVT {

class Character;
class Game;
class GameConfig;
class GameManager;
class Sound;
class UI;
class VisualsManager;
struct PlatformType;
struct SalesCard;

enum class SaleType { Undefined, MMO, Game, Platform };

// The card of a game or an own console on sale. It lies at the right edge of the screen; a tap or a pull
// opens it and reveals the rank and the buttons.
class WidgetSaleStatistics final : public Common::CachedComponentsBehaviour,
                                   public views::WidgetSaleStatistics {
public:
    static constexpr float flatHeight = 66;  // without its bars; with less room, the next card covers it

    float closedWidth = 222, openWidth = 430, openHeight = 214;
    float maintenanceHeight = 150;                      // that the graph of a console adds
    float openDuration = 0.25f, fadeInDuration = 0.3f;  // seconds
    float lerpSalesTime = 4;                            // seconds of game time: a week
    engine::Curve openCurve{{{0, 0}, {1, 1}}}, fadeInCurve{{{0, 0, 2}, {1, 1}}},
        curveFadeOverlap{{{0, 0, 2}, {1, 1}}};
    REFLECT(WidgetSaleStatistics, closedWidth, openWidth, openHeight, maintenanceHeight, openDuration,
            fadeInDuration, lerpSalesTime, openCurve, fadeInCurve, curveFadeOverlap);

    std::string id;
    SaleType saleType = SaleType::Undefined;

    void ResetWidget(float closedHeight);  // empty, closed and about to slide in
    // Either the game or the console is null.
    void SetSale(const SalesCard& sale, std::shared_ptr<const Game> game,
                 std::shared_ptr<const PlatformType> console);
    void ShowFirstWeek(const SalesCard& sale);
    void ShowHistory(const SalesCard& sale);
    void AddWeek(const SalesCard& sale);
    void updateData();  // counts the units up
    void OnInitializeLoca();

    void SetOpen(bool isOpen) { isOpen_ = isOpen; }
    bool IsOpen() const { return isOpen_; }
    float OpenHeight() const;
    // Animates to that height. isWhole is false if the next card of a stack overlaps this one, or if it is so
    // low that only its name fits.
    void RefreshOpenPanel(float closedHeight, bool isWhole, float lowestHeight);
    void SlideOut() { isLeaving_ = true; }
    bool HasLeft() const { return isLeaving_ && presence_ <= 0; }

    void awake() override;
    void update() override;

private:
    // What the labels were last written from: they are rewritten only when it changes.
    struct SaleStage {
        double rank = 0, units = -1;
    };

    double UnitsSold() const;
    bool HasButtons() const;
    float ClosedHeight() const;
    void ToggleOpen();
    void CloseOthers();
    void OnDrag(engine::Vec2 offset);
    void OnDragFinish(engine::Vec2 offset);
    void UpdateOpenPanel();
    void FitName(float closed);

    void RefreshButtons();
    bool GetIsValidGameForPostMortem() const;
    std::shared_ptr<Character> FindTargetCharForGameReport() const;
    void OnButtonGenerateGameReport();
    void AnswerBusy();
    void OnButtonTakeOffMarket();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
    engine::Inject<UI> ui_;
    engine::Inject<VisualsManager> visualsManager_;

    std::shared_ptr<const Game> game_;
    std::shared_ptr<const PlatformType> console_;
    SaleStage stage_;
    double currentSalesRank_ = 0, unitsFrom_ = 0, unitsTo_ = 0;
    float heightFrom_ = 0, heightTo_ = 0, lowestHeight_ = flatHeight;
    float openness_ = 0, presence_ = 0, heightChange_ = 1;  // progress of the three movements, 0 to 1
    float opennessAtDrag_ = 0;
    bool isOpen_ = false, isLeaving_ = false, isDragging_ = false, isWhole_ = true;
};

}  // namespace Quorvane::KVT
