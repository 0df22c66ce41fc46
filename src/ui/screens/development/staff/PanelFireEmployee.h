#pragma once

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelFireEmployee.h"

namespace Quorvane::KVT {

class GameManager;

// Asks for confirmation before a staff member is fired. The enter parameter is that member.
class PanelFireEmployee final : public AbstractKVTPanel, public views::PanelFireEmployee {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnInitializeLoca() override;

private:
    void OnButtonYes();
    void OnButtonNo();
    void Close();

    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
