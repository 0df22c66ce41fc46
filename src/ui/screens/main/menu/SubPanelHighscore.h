#pragma once

#include <vector>

#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "views/SubPanelHighscore.h"
#include "views/WidgetHighscoreEntry.h"

namespace Quorvane::KVT {

class DataStore;
struct HighscoreData;

class WidgetHighscoreEntry final : public Common::CachedComponentsBehaviour,
                                   public views::WidgetHighscoreEntry {
public:
    void Show(int rank, const HighscoreData& highscore);
};

// The best careers that ended on this machine.
class SubPanelHighscore final : public AbstractSubPanel, public views::SubPanelHighscore {
public:
    static constexpr std::size_t maxHighscoreCount = 10;
    std::string_view Id() const override { return "SubPanelHighscore"; }

protected:
    void OnEnter() override;

private:
    void PopulateHighscore(std::vector<HighscoreData> highScores);

    engine::Inject<DataStore> dataStore_;
};

}  // namespace Quorvane::KVT
