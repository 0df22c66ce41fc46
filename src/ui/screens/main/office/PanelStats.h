#pragma once

#include <cstdint>

#include "model/Date.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelStats.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Company;
class GameConfig;
class GameManager;
class PanelGameStats;
class PanelNotifications;

// The status bar: the date, how far the week has run, the cash and the fans of the running company.
class PanelStats final : public AbstractKVTPanel, public views::PanelStats {
public:
    engine::Color colorCashNegative{1, 0, 0}, colorCashPositive{1, 1, 1};
    float sizeDisplaySmall = 150, sizeDisplayNormal = 200;
    REFLECT_DERIVED(PanelStats, AbstractKVTPanel, colorCashNegative, colorCashPositive, sizeDisplaySmall,
                    sizeDisplayNormal);

    // Makes room for the close button of the screen that shows.
    void SetIsOffsetForCloseButton(bool isOffset);
    bool IsOffsetForCloseButton() const { return isOffsetForCloseButton_; }
    void SetIsSmallDisplayMode(bool isSmall);
    bool IsSmallDisplayMode() const { return isSmallDisplayMode_; }

    void SetIsFansUIEnabled(bool isEnabled);
    bool IsFansUIEnabled() const;

    void ShakeCashWidget();  // when the player cannot afford something
    engine::Color CashColor() const { return cash_ < 0 ? colorCashNegative : colorCashPositive; }

protected:
    bool goesBack() override { return false; }
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnUpdate() override;
    void OnGUICustom() override;

private:
    void ShowCompany(const Company& company);
    void updateCash(double cash);
    void updateFans(std::int64_t fans);
    void RefreshDisplay();
    void SetCurrentDate(const Date& date);
    void SetWeekProgress(int lastDot);

    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameStats> panelGameStats_;
    engine::Inject<PanelNotifications> panelNotifications_;
    std::int64_t fans_ = 0;
    Date date_;
    double cash_ = 0;
    bool isOffsetForCloseButton_ = false, isSmallDisplayMode_ = false;
};

}  // namespace Quorvane::KVT
