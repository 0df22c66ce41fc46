#include "ui/screens/development/concept/SelectionItemPlatform.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "content/Knowledge.h"
#include "content/platforms/Platforms.h"
#include "model/Company.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/WidgetGenreRating.h"
#include "ui/screens/development/concept/WidgetPegiRating.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemPlatform::OnAwake() {
    buttonBuyLicense->SetCallback([this] { OnButtonBuyLicense(); });
}

void SelectionItemPlatform::OnSetContent(const Platform& platform, const std::any& setContentParams) {
    const Company& company = *gameManager_->company;
    const auto picture =
        platforms_->getPlatformImage(platform.get(), std::floor(gameManager_->getCurrentWeekFractional()));
    tile->SetText(platform->name);
    tile->SetIcon(gameConfig_->GetPlatformIcon(picture));
    textDevCost->SetText(NumberTexts::getShortNumberString(double(platform->developmentCosts)));
    const double marketShare = platforms_->getTotalMarketSizePercent(*platform, company);
    textMarketShare->SetText(NumberTexts::getPercentNumberString(marketShare));
    barMarketShare->SetFill(float(marketShare / 100));
    ShowLicense();
    ShowHints();
    SetIsSelected(platform == std::any_cast<const Platform&>(setContentParams));
}

bool SelectionItemPlatform::IsLicensed() const {
    return KVTExtensions::contains(gameManager_->company->licencedPlatforms, Content());
}
bool SelectionItemPlatform::IsLicenseAffordable() const {
    return gameManager_->company->cash >= double(Content()->licencePrize);
}

// While a licence can be bought, its button covers the card: no platform is picked without one.
void SelectionItemPlatform::ShowLicense() {
    const bool isLicensed = IsLicensed(), isAffordable = IsLicenseAffordable();
    buttonBuyLicense->SetIsEnabled(!isLicensed && isAffordable);
    roomForButton->setActive(!isLicensed && isAffordable);
    textLicenseCost->SetIsEnabled(!isLicensed);
    textLicenseCost->SetText(NumberTexts::getShortNumberString(double(Content()->licencePrize)));
    textLicenseCost->SetTextColor(isAffordable ? engine::Color{0, 0, 0, 1} : gameConfig_->colorCostsTooHigh);
}

void SelectionItemPlatform::ShowHints() {
    pegiRating->Disable();
    genreRating->Disable();
    if (!gameManager_->areHintsEnabled()) return;
    Company& company = *gameManager_->company;
    pegiRating->ApplyRating(knowledge_->getPlatformAudienceHintHtml(company, *Content()));
    genreRating->ApplyRating(knowledge_->getPlatformGenreHintHtml(company, *Content()),
                             general_->getAvailableGenres(company));
}

std::string SelectionItemPlatform::ToString() const { return Content()->name; }

bool SelectionItemPlatform::IsSelectable() {
    if (IsLicensed() || IsLicenseAffordable()) return true;
    panelStats_->ShakeCashWidget();
    return false;
}

void SelectionItemPlatform::OnButtonBuyLicense() {
    ui_->buyPlatform(Content()->name, [item = engine::Ref<SelectionItemPlatform>(this)](bool isBought) {
        if (item && isBought) item->OnItemClicked();
    });
}

}  // namespace Quorvane::KVT
