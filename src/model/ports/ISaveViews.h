#pragma once

#include <functional>
#include <vector>

#include <string>
#include "model/persistence/SaveGameData.h"

namespace Quorvane::KVT {

// Where the player chooses a save slot. Implemented by PanelSaveGamesView.
class ISaveViews {
public:
    using Callback = std::function<void()>;
    using SaveGames = std::vector<SaveGameData>;

    virtual ~ISaveViews() = default;

    // Stores the running company in a free slot. Only without one does the player choose what to overwrite,
    // or none: then onDismissed is called, and without it the menu opens.
    virtual void showSaveView(SaveGames saveGames, Callback callback, Callback onDismissed) = 0;
    virtual void showLoadView(const SaveGames& saveGames) = 0;
    // The cloud holds another copy of a slot than this machine.
    virtual void showSaveGameMismatch(const SaveGameData& elementCloud, const SaveGameData& elementLocal,
                                      Callback onClickCloud, Callback onClickLocal, Callback onDismissed,
                                      bool isShareUpload) = 0;
    // A company has been played since the player saved it.
    virtual void showStates(const SaveGameData& lastPlayed, const SaveGameData& savedEarlier,
                            Callback onClickLastPlayed, Callback onClickSavedEarlier,
                            Callback onDismissed) = 0;

    // --- how a load or a save has ended
    virtual void OnLoaded() = 0;                               // leads into the office
    virtual void OnLoadFailed(const std::string& reason) = 0;  // offers another game or a new one
    virtual void OnSaveFailed(Callback retry, Callback goOn) = 0;
};

}  // namespace Quorvane::KVT
