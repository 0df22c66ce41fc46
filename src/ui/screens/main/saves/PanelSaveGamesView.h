#pragma once

#include <functional>
#include <limits>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "model/persistence/SaveGameData.h"
#include "model/ports/ISaveViews.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelSaveGamesView.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class DataStore;
class GameManager;
class PanelLoading;
class PanelPromptYesNo;
class PanelStats;
class SaveSlots;
class WidgetSaveSlot;

// Where the player meets the slots "1" to "5" and "auto": to store a new company, to load a game, or to
// choose between two texts of one. It belongs to every state, but its content only shows when it is called.
class PanelSaveGamesView : public AbstractKVTPanel, public views::PanelSaveGamesView, public ISaveViews {
public:
    bool IsVisible() const override { return goContent->isActive(); }
    void SetIsVisible(bool isVisible) override;

    void showSaveView(SaveGames saveGames, Callback callback, Callback onDismissed) override;
    void showLoadView(const SaveGames& saveGames) override;
    void showSaveGameMismatch(const SaveGameData& elementCloud, const SaveGameData& elementLocal,
                              Callback onClickCloud, Callback onClickLocal, Callback onDismissed,
                              bool isShareUpload) override;
    void showStates(const SaveGameData& lastPlayed, const SaveGameData& savedEarlier,
                    Callback onClickLastPlayed, Callback onClickSavedEarlier, Callback onDismissed) override;
    void OnLoaded() override;
    void OnLoadFailed(const std::string& reason) override;
    void OnSaveFailed(Callback retry, Callback goOn) override;

    void LoadSlot(const SaveGameData& saveGame);
    bool IsSettingsEnabled() const;  // a popup of a slot is open

    void OnButtonClose() override;
    void CloseLoadView();  // for the main menu

protected:
    void OnInitOnce() override;
    bool goesBack() override;
    void OnGUICustom() override;

private:
    enum class ViewState { Save, Load, Mismatch };

    void Show(ViewState state, std::string_view title);
    void SetVisibleSlots(ViewState state);
    void ShowChoice(std::string_view title, engine::Object& texts, Callback onDismissed);
    void Hide();
    void Clear();
    template <class Tile>
    Tile& InstantiateElement(std::string_view scene);
    WidgetSaveSlot& CreateElement(const SaveGameData& saveGame);
    void AskToOverwrite(const SaveGameData& saveGame, const Callback& callback);
    void AskToGoBack(const Callback& load);
    void Replace(const SaveGameData& tile, const Callback& callback);
    void SaveTo(const std::string& slot, const Callback& callback);  // a free one
    void AskToRetry(Callback retry, Callback goOn);
    void StartAnew();
    void OnShowSaveViewDismissed(const Callback& callback);
    void OnResolutionClicked(const Callback& callback, bool isShareUpload);
    void LoadFromJson(const std::string& json);

    static inline const Common::Logger log_{"Quorvane.KVT.PanelSaveGamesView"};
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<KvtWebservice> webservice_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<SaveSlots> saveSlots_;

    std::string debugShareLoadCode_ = KvtWebservice::debugShareCode;
    Callback onDismissed_;              // set while somebody waits for the player's choice
    bool wasStatsPanelOffset_ = false;  // before the view showed
    double timeRealLastLoadClick_ = std::numeric_limits<double>::lowest();
};

}  // namespace Quorvane::KVT
