#include "ui/screens/development/contracts/SelectionItemContract.h"

#include <cmath>

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "content/Topics.h"
#include "content/platforms/Platforms.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/ProjectContract.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

namespace {

// Without a text there is no line.
void show(engine::Label& label, const std::string& text) {
    Common::SetTranslatedText(label, text);
    label.object().setActive(!text.empty());
}

std::string amount(const std::string& text, double value) {
    return value == 0 ? "" : format(text, UI::getShortNumberString(value));
}

}  // namespace

void SelectionItemContract::OnSetContent(const std::shared_ptr<ProjectContract>& contract, const std::any&) {
    const bool isGame = contract->type == ProjectContract::typeGameContract;
    hasTopic_ = hasPlatform_ = true;
    platform_ = nullptr;
    tile->SetText(localize(contract->name, "heading"));
    Common::SetTranslatedText(*textDescription, localize(contract->description));
    for (engine::Label* line : {textTopicNotResearched.get(), textReqs.get(), textRoyaltyRate.get()})
        show(*line, "");
    work->object().setActive(!isGame);
    picture->object().setActive(!isGame);
    shelf->object().setActive(isGame);
    platform->object().setActive(isGame);
    buttonBuyLicense->SetIsEnabled(false);
    isGame ? ShowGame() : ShowWork();
}

void SelectionItemContract::ShowWork() {
    const ProjectContract& contract = *Content();
    tile->SetIcon(gameConfig_->GetPanel(contract.name));
    show(*textPay, amount(localize("Pay: {0}"), contract.payment));
    show(*textPenalty, amount(localize("Penalty: {0}"), contract.penalty));
    textRequiredD->SetText(std::to_string(KVTExtensions::RoundToInt(contract.requiredD)));
    textRequiredT->SetText(std::to_string(KVTExtensions::RoundToInt(contract.requiredT)));
    textWeeksToFinish->SetIsEnabled(contract.weeksToFinish != 0);
    textWeeksToFinish->SetText(format(localize("{0} weeks"), contract.weeksToFinish));
}

void SelectionItemContract::ShowGame() {
    const ProjectContract& contract = *Content();
    show(*textPay, amount(localize("Up-front Pay: {0}"), contract.payment));
    show(*textPenalty, amount(localize("Penalty: {0}"), contract.penalty));
    show(*textRoyaltyRate,
         format(localize("Royalties: {0}%"), KVTExtensions::FloorToInt(contract.royaltyRate * 100)));
    ShowRequirements();
    ShowTopic();
    ShowPlatform();
}

void SelectionItemContract::ShowRequirements() {
    const ProjectContract& contract = *Content();
    std::string text = format(localize("Min Score: {0}"), contract.minScore);
    if (!contract.gameSize.empty())
        text += "\n" + localize("Game Size:") + " " + general_->getGameSizeLabel(contract.gameSize);
    if (!contract.gameAudience.empty())
        text += "\n" + localize("Target Audience:") + " " + general_->getAudienceLabel(contract.gameAudience);
    show(*textReqs, text);
}

void SelectionItemContract::ShowTopic() {
    ProjectContract& contract = *Content();
    const auto topic = KVTExtensions::findById(topics_->topics, contract.topic);
    imageBox->picture =
        gameConfig_->GetGameBox(KVTExtensions::findById(gameGenre_->getAll(), contract.genre).get());
    imageEmblem->picture = gameConfig_->GetTopicEmblem(topic.get());
    hasTopic_ = !topic || KVTExtensions::contains(gameManager_->company->topics, topic);
    if (hasTopic_) return;
    contract.disabled = true;
    show(*textTopicNotResearched, format(localize("{0} not researched"), topic->NameLocalized()));
}

void SelectionItemContract::ShowPlatform() {
    const Company& company = *gameManager_->company;
    ProjectContract& contract = *Content();
    platform_ = KVTExtensions::findById(platforms_->allPlatforms(), contract.platform);
    hasPlatform_ = !platform_ || KVTExtensions::contains(company.licencedPlatforms, platform_);
    if (!hasPlatform_) contract.disabled = true;
    const double week = std::floor(gameManager_->getCurrentWeekFractional());
    imagePlatform->picture =
        gameConfig_->GetPlatformIcon(platform_ ? platforms_->getPlatformImage(platform_.get(), week) : "any");
    imagePlatform->color.a = platform_ ? 1 : 0.2f;
    const std::string name = platform_ ? platform_->name : localize("Any");
    textPlatform->text = hasPlatform_ ? name : name + localize(" (no license)");
    textPlatform->color = hasPlatform_ ? textReqs->color : gameConfig_->colorCostsTooHigh;
    const bool isOnMarket = KVTExtensions::contains(company.availablePlatforms, platform_);
    buttonBuyLicense->SetIsEnabled(!hasPlatform_ && isOnMarket && IsLicenseAffordable());
    buttonBuyLicense->SetCallback([this] { OnButtonBuyLicense(); });
}

bool SelectionItemContract::IsLicenseAffordable() const {
    return gameManager_->company->cash >= double(platform_->licencePrize);
}

void SelectionItemContract::ShakeTopic() {
    IEnumeratorExtensions::Shake(*this, textTopicNotResearched->object(), gameConfig_->buttonShakeDuration);
}
void SelectionItemContract::ShakePlatform() {
    IEnumeratorExtensions::Shake(*this, textPlatform->object(), gameConfig_->buttonShakeDuration);
    panelStats_->ShakeCashWidget();
}

bool SelectionItemContract::IsSelectable() {
    if (!hasTopic_)
        ShakeTopic();
    else if (!hasPlatform_ && !IsLicenseAffordable())
        ShakePlatform();
    return hasTopic_ && hasPlatform_;
}

void SelectionItemContract::OnButtonBuyLicense() {
    if (!hasTopic_) return ShakeTopic();
    ui_->buyPlatform(platform_, [this](bool isBought) {
        if (!isBought) return;
        Content()->disabled = false;
        ShowPlatform();
        OnItemClicked();
    });
}

}  // namespace Quorvane::KVT
