#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelStats.h"

namespace Quorvane::KVT {

class Company;
class GameConfig;
class GameManager;

// The dock below the office: the season, the money and the fans. Other screens only show the purse.
class PanelStats : public AbstractKVTPanel, public views::PanelStats {
public:
    void updateStatusBar(const Company& company);
    void resetStatusBar();                          // shows the running company
    void SetIsOffsetForCloseButton(bool isOffset);  // beside the close button of another screen
    void ShakeCashWidget();                         // the company lacks the money for something
    bool IsOffsetForCloseButton() const { return isOffsetForCloseButton_; }

protected:
    void OnInitializeLoca() override { resetStatusBar(); }

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    bool isOffsetForCloseButton_ = false;
};

}  // namespace Quorvane::KVT
