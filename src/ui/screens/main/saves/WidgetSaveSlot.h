#pragma once

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/persistence/SaveGameData.h"
#include "views/WidgetEmptySaveSlot.h"
#include "views/WidgetSaveSlot.h"

namespace Quorvane::KVT {

class GameConfig;
class KvtWebservice;
class ShareGameController;

// The tile of a saved game: its office, name, date, fans and cash.
class WidgetSaveSlot final : public Common::CachedComponentsBehaviour, public views::WidgetSaveSlot {
public:
    engine::Color colorCashNegative = engine::Color::fromHex(0xDA0000);
    engine::Color colorCashPositive = engine::Color::fromHex(0x0FC75C);
    REFLECT(WidgetSaveSlot, colorCashNegative, colorCashPositive);

    void Initialize(const SaveGameData& saveGame);
    const SaveGameData& Shown() const { return saveGame_; }
    void SetMark(const std::string& text);                     // on its picture; empty: none
    static std::string DaysAgo(const SaveGameData& saveGame);  // "3 hours ago"

private:
    void SetLevel(int level);
    void ShowSettings();

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetSaveSlot"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<ShareGameController> shareGameController_;
    SaveGameData saveGame_;
};

// A free slot, into which a shared game can be fetched.
class WidgetEmptySaveSlot final : public Common::CachedComponentsBehaviour,
                                  public views::WidgetEmptySaveSlot {
public:
    void Initialize(const SaveGameData& saveGame);

private:
    void ShowSettings();

    engine::Inject<KvtWebservice> webservice_;
    engine::Inject<ShareGameController> shareGameController_;
    SaveGameData saveGame_;  // only its slot is set
};

}  // namespace Quorvane::KVT
