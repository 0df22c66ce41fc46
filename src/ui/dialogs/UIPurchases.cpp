#include <boost/algorithm/string/replace.hpp>

#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/games/PlatformType.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

// Questions before the company spends money.
namespace Quorvane::KVT {

using KVTExtensions::localize;

void UI::buyPlatform(std::string_view name, std::function<void(bool)> callback) {
    const auto isNamed = [name](const auto& each) { return each->name == name; };
    std::shared_ptr<PlatformType> platform =
        KVTExtensions::find(gameManager_->company->availablePlatforms, isNamed);
    if (!platform) platform = KVTExtensions::find(gameManager_->company->licencedPlatforms, isNamed);
    if (!platform) return;
    std::string text = KVTExtensions::format(
        localize("You require a developer license to be able to develop for this platform.<br/><br/> Do you "
                 "want to pay <strong>{0}</strong> to acquire a license for the <strong>{1}</strong>?"),
        getLongNumberString(double(platform->licencePrize)), platform->name);
    boost::replace_all(text, "<br/>", "\n");
    boost::replace_all(text, "strong>", "b>");
    const auto answer = [this, platform, callback = std::move(callback)](bool isBought) {
        sound_->click();
        if (isBought) gameManager_->buyPlatform(platform);
        callback(isBought);
    };
    panelPromptYesNo_->ShowNotification(
        localize("Acquire license?"), text, {}, [answer] { answer(true); }, [answer] { answer(false); },
        true);
}

}  // namespace Quorvane::KVT
