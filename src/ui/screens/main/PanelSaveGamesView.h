#pragma once

#include <functional>
#include <vector>

#include "model/persistence/SaveGameData.h"
#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelSaveGamesView.h"

namespace Quorvane::KVT {

// Saves and loads games. It belongs to every state, but its content only shows when it is called.
class PanelSaveGamesView : public AbstractKVTPanel, public views::PanelSaveGamesView {
public:
    bool IsVisible() const override { return goContent->isActive(); }
    void SetIsVisible(bool isVisible) override { goContent->setActive(isVisible); }

    virtual void showSaveView(std::vector<SaveGameData> /*saveGames*/, std::function<void()> /*callback*/) {}
    virtual void showLoadView(std::vector<SaveGameData> /*saveGames*/) {}
    // The cloud holds another copy of a slot than this machine.
    virtual void showSaveGameMismatch(const SaveGameData& elementCloud, const SaveGameData& elementLocal,
                                      std::function<void()> onClickCloud, std::function<void()> onClickLocal,
                                      bool /*isShareUpload*/) {
        elementCloud.saveTime > elementLocal.saveTime ? onClickCloud() : onClickLocal();
    }
};

}  // namespace Quorvane::KVT
