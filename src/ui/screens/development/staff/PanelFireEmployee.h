#pragma once

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelFireEmployee.h"

namespace Quorvane::KVT {

class GameManager;

// Asks before somebody has to go.
class PanelFireEmployee final : public AbstractKVTPanel, public views::PanelFireEmployee {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUpdate() override;
    void OnInitializeLoca() override;

private:
    void Fire();
    void Close();

    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
