#include "ui/screens/main/saves/WidgetSaveSlot.h"

#include <chrono>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/Loca.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/services/Locale.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/screens/main/saves/ShareGameController.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;
using KVTExtensions::localize;

std::string WidgetSaveSlot::DaysAgo(const SaveGameData& saveGame) {
    const std::chrono::duration<double> since1970 = saveGame.saveTime.time_since_epoch();
    return Common::Loca::CurrentLocale().timeAgo(Date::now() / 1000 - since1970.count());
}

void WidgetSaveSlot::Initialize(const SaveGameData& saveGame) {
    saveGame_ = saveGame;
    SetMark(saveGame.slot == SaveSlots::automatic ? localize("Auto") : "");
    figures->setActive(saveGame.isReadable);
    SetTranslatedText(*textDaysAgo, DaysAgo(saveGame));
    SetTranslatedText(*textName, saveGame.companyName);
    SetTranslatedText(*textFans, NumberTexts::getFansString(double(saveGame.fans)));
    SetTranslatedText(*textCash, NumberTexts::getShortNumberString(saveGame.cash));
    textCash->color = saveGame.cash < 0 ? colorCashNegative : colorCashPositive;
    SetTranslatedText(*textDate, Company::getDate(saveGame.currentWeek).Text());
    SetLevel(saveGame.level);
    imagePirateMode->object().setActive(saveGame.pirateMode);
    buttonSettings->SetCallback([this] { ShowSettings(); });
}

void WidgetSaveSlot::SetMark(const std::string& text) {
    mark->object().setActive(!text.empty());
    SetTranslatedText(*textMark, text);
}

void WidgetSaveSlot::ShowSettings() { shareGameController_->ShowSettings(saveGame_, false); }

void WidgetSaveSlot::SetLevel(int level) {
    if (level < 1 || level > SaveSlots::officeLevels)
        return log_.Error("Index out of range. value: " + std::to_string(level));
    imageLevel->picture = gameConfig_->GetIconByName("icon_office" + std::to_string(level));
}

// Without a service there is nothing to fetch, and the tile only shows that a slot is free.
void WidgetEmptySaveSlot::Initialize(const SaveGameData& saveGame) {
    saveGame_ = saveGame;
    const bool canFetch = webservice_->IsAvailable();
    SetTranslatedText(*textCaption, localize(canFetch ? "Get a game from another device" : "Free slot"));
    buttonSettings->SetCallback([this] { ShowSettings(); });
    imageDownload->object().setActive(canFetch);
    buttonSettings->SetInteractive(canFetch);
}

void WidgetEmptySaveSlot::ShowSettings() { shareGameController_->ShowSettings(saveGame_, true); }

}  // namespace Quorvane::KVT
