#include "ui/screens/development/contracts/SelectionItemContract.h"

#include <boost/algorithm/string/replace.hpp>
#include <boost/algorithm/string/trim.hpp>
#include <cmath>

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "content/Topics.h"
#include "content/platforms/Platforms.h"
#include "model/Company.h"
#include "model/ProjectContract.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelStats.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

namespace {

// An empty text hides its line.
void show(const SelectionItemContract::Text& label, const std::string& text) {
    if (!label) return;
    Common::SetTranslatedText(*label, text);
    label->object().setActive(!text.empty());
}

// Jobs store their penalty as a negative number, deals as a positive one.
std::string amount(const std::string& pattern, double value) {
    return format(pattern, NumberTexts::getShortNumberString(std::abs(value)));
}

}  // namespace

std::string SelectionItemContract::ToString() const {
    return "SelectionItemContract(name: " + Content()->name + ")";
}

void SelectionItemContract::OnSetContent(const std::shared_ptr<ProjectContract>& contract, const std::any&) {
    hasTopic_ = hasPlatform_ = true;
    platform_ = nullptr;
    createContractCard(*contract);
}

void SelectionItemContract::createContractCard(ProjectContract& contract) {
    show(textDescription, localize(contract.description));
    contract.type == ProjectContract::typeGameContract ? createGameContractCard(contract)
                                                       : createGenericContractCard(contract);
}

void SelectionItemContract::createGenericContractCard(const ProjectContract& contract) {
    Button()->SetText(localize(contract.name, "heading"));
    Button()->SetIcon(gameConfig_->GetPanel(contract.name));
    show(textPay, contract.payment == 0 ? "" : amount(localize("Pay: {0}"), contract.payment));
    show(textPenalty, contract.penalty == 0 ? "" : amount(localize("Penalty: {0}"), contract.penalty));
    show(textRequiredD, std::to_string(KVTExtensions::RoundToInt(contract.requiredD)));
    show(textRequiredT, std::to_string(KVTExtensions::RoundToInt(contract.requiredT)));
    show(textWeeksToFinish,
         contract.weeksToFinish == 0 ? "" : format(localize("{0} weeks"), contract.weeksToFinish));
    if (contract.size == "medium" || contract.size == "large")  // they look like small ones
        log_.Error("Not implemented addClass('" + contract.size + "')");
}

// --- publishing deals

void SelectionItemContract::createGameContractCard(ProjectContract& contract) {
    // No-break spaces let a title of two lines break at its slash.
    const std::string anyGenre = localize("Any Genre");
    Button()->SetText(boost::replace_last_copy(localize(contract.name, "heading"), anyGenre,
                                               boost::replace_all_copy(anyGenre, " ", "\u00a0")));
    show(textPay, amount(localize("Up-front Pay: {0}"), contract.payment));
    show(textPenalty, amount(localize("Penalty: {0}"), contract.penalty));
    show(textRoyaltyRate,
         format(localize("Royalties: {0}%"), KVTExtensions::FloorToInt(contract.royaltyRate * 100)));
    ShowRequirements(contract);
    ShowTopic(contract);
    platform_ = KVTExtensions::findById(platforms_->allPlatforms(), contract.platform);
    UpdatePlatformContent();
    if (!hasPlatform_) contract.disabled = true;
}

void SelectionItemContract::ShowRequirements(const ProjectContract& contract) {
    std::string text = format(localize("Min Score: {0}"), contract.minScore);
    if (!contract.gameSize.empty())
        text += "\n" + localize("Game Size:") + " " + general_->getGameSizeLabel(contract.gameSize);
    if (!contract.gameAudience.empty())
        text += "\n" + localize("Target Audience:") + " " + general_->getAudienceLabel(contract.gameAudience);
    show(textReqs, text);
}

void SelectionItemContract::ShowTopic(ProjectContract& contract) {
    const auto topic = KVTExtensions::findById(topics_->topics, contract.topic);
    if (imageBox && imageEmblem) {
        const auto genre = KVTExtensions::findById(gameGenre_->getAll(), contract.genre);
        imageBox->picture = gameConfig_->GetGameBox(genre.get());
        imageEmblem->picture = gameConfig_->GetTopicEmblem(topic.get());
    }
    hasTopic_ = !topic || KVTExtensions::contains(gameManager_->company->topics, topic);
    if (!hasTopic_) contract.disabled = true;
    show(textTopicNotResearched,
         hasTopic_ ? "" : format(localize("{0} not researched"), topic->NameLocalized()));
}

void SelectionItemContract::UpdatePlatformContent() {
    hasPlatform_ = !platform_ || KVTExtensions::contains(gameManager_->company->licencedPlatforms, platform_);
    if (!goPlatform) return;
    goPlatform->setActive(platform_ || Content()->platform.empty());  // an unknown platform has no line
    const double week = std::floor(gameManager_->getCurrentWeekFractional());
    imagePlatform->picture =
        gameConfig_->GetPlatformIcon(platform_ ? platforms_->getPlatformImage(platform_.get(), week) : "any");
    imagePlatform->color.a = platform_ ? 1 : 0.2f;
    UpdatePlatformText();
    buttonBuyLicense->SetIsEnabled(!hasPlatform_ && CanBuyLicense());
    buttonBuyLicense->SetCallback([this] { OnButtonBuyLicense(); });
}

void SelectionItemContract::UpdatePlatformText() {
    const std::string name = platform_ ? platform_->name : localize("Any");
    show(textPlatform, hasPlatform_ ? name : name + "\n" + boost::trim_left_copy(localize(" (no license)")));
    textPlatform->color = hasPlatform_ ? engine::Color{0, 0, 0, 1} : gameConfig_->colorCostsTooHigh;
}

bool SelectionItemContract::CanBuyLicense() const {
    const Company& company = *gameManager_->company;
    return KVTExtensions::contains(company.availablePlatforms, platform_) &&
           company.cash >= double(platform_->licencePrize);
}

void SelectionItemContract::ShakeTopicNotResearched() {
    IEnumeratorExtensions::Shake(*this, textTopicNotResearched->object(), gameConfig_->buttonShakeDuration);
}
void SelectionItemContract::ShakeCannotAffordLicense() {
    IEnumeratorExtensions::Shake(*this, textPlatform->object(), gameConfig_->buttonShakeDuration);
    panelStats_->ShakeCashWidget();
}

bool SelectionItemContract::IsSelectable() {
    if (!hasTopic_)
        ShakeTopicNotResearched();
    else if (!hasPlatform_)
        CanBuyLicense() ? buttonBuyLicense->Pulsate() : ShakeCannotAffordLicense();
    return hasTopic_ && hasPlatform_;
}

void SelectionItemContract::OnButtonBuyLicense() {
    if (!hasTopic_) return ShakeTopicNotResearched();
    if (!CanBuyLicense()) return ShakeCannotAffordLicense();
    ui_->buyPlatform(platform_->name, [this](bool isBought) {
        if (!isBought) return;
        // Other cards may need the same licence, or one that is now too expensive.
        for (auto* card : object().parent()->all<SelectionItemContract>()) {
            card->UpdatePlatformContent();
            card->Content()->disabled = !card->hasTopic_ || !card->hasPlatform_;
        }
        OnItemClicked();
    });
}

}  // namespace Quorvane::KVT
