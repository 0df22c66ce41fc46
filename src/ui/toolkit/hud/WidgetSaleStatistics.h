#pragma once

#include <memory>
#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"
#include "views/WidgetSaleStatistics.h"

namespace Quorvane::KVT {

class Character;
class Game;
class GameConfig;
class GameManager;
class Sound;
class UI;
class VisualsManager;
class WidgetGameSalesContainer;
struct PlatformType;
struct SalesCard;

// The card of a game or an own console on sale. It lies at the right edge of the screen; a tap or a pull
// opens it and shows what else there is to know and to do.
class WidgetSaleStatistics final : public Common::CachedComponentsBehaviour,
                                   public views::WidgetSaleStatistics,
                                   public engine::DragHandler {
public:
    float closedWidth = 222, openWidth = 430, openHeight = 214;
    float maintenanceHeight = 150;                      // that the graph of a console adds
    float openDuration = 0.25f, fadeInDuration = 0.3f;  // seconds
    float lerpSalesTime = 4;                            // seconds of game time: a week
    REFLECT(WidgetSaleStatistics, closedWidth, openWidth, openHeight, maintenanceHeight, openDuration,
            fadeInDuration, lerpSalesTime);

    std::string id;

    void ShowFirstWeek(const SalesCard& sale);
    void ShowHistory(const SalesCard& sale);
    void AddWeek(const SalesCard& sale);
    void SetOpen(bool isOpen) { isOpen_ = isOpen; }
    bool IsOpen() const { return isOpen_; }
    void SlideOut() { isLeaving_ = true; }  // then the card destroys itself
    bool IsLeaving() const { return isLeaving_; }
    float OpenHeight() const;
    void SetClosedHeight(float height) { closedHeight_ = height; }

    void awake() override;
    void update() override;
    void dragBegins(const engine::Pointer& pointer) override;
    void drags(const engine::Pointer& pointer) override;
    void dragEnds(const engine::Pointer& pointer) override;

private:
    enum class SaleType { Game, MMO, Platform };
    SaleType Type() const;
    std::shared_ptr<Game> SoldGame() const;
    std::shared_ptr<PlatformType> SoldConsole() const;

    void ToggleOpen();
    void CloseOthers();
    void ShowUnits(double from, double to);
    void ShowTexts();
    void RefreshButtons();
    void Place();
    std::shared_ptr<Character> FindTargetCharForGameReport() const;
    void OnButtonGenerateGameReport();
    void AnswerBusy();
    void OnButtonTakeOffMarket();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
    engine::Inject<UI> ui_;
    engine::Inject<VisualsManager> visualsManager_;
    double currentSalesRank_ = 0, unitsFrom_ = 0, unitsTo_ = 0;
    float closedHeight_ = 138;
    float openness_ = 0, presence_ = 0;  // 0 to 1: the sliding of the panel
    float opennessAtDrag_ = 0;
    bool isOpen_ = false, isLeaving_ = false, isDragging_ = false;
};

}  // namespace Quorvane::KVT
