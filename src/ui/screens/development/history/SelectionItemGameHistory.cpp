#include "ui/screens/development/history/SelectionItemGameHistory.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/widgets/WidgetStarsRating.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

namespace {

// A large whole number before small decimals.
std::string ratingText(double average) {
    const double whole = std::floor(average);
    char decimals[8];
    std::snprintf(decimals, sizeof decimals, "%.2f", average - whole);
    return std::to_string(int(whole)) + "<size=26>" + (decimals + 1) + "</size>";
}

std::string releaseText(const Company& company, const Game& game) {
    if (company.currentWeek < game.releaseWeek) return localize("coming soon");
    const Date date = Company::getDate(game.releaseWeek);
    return KVTExtensions::format(localize("Y{0} M{1} W{2}", "date display"), date.year, date.month,
                                 date.week);
}

}  // namespace

bool SelectionItemGameHistory::IsSelectable() { return gameManager_->flags.selectGameActive; }

void SelectionItemGameHistory::OnSetContent(const std::shared_ptr<Game>& game, const std::any&) {
    ShowConcept(*game);
    ShowRating(*game);
    ShowResults(*game);
}

void SelectionItemGameHistory::ShowConcept(const Game& game) {
    tile->SetText(game.title);
    gameBox->Show(game);
    const auto show = [](engine::Image& image, const engine::Picture* picture) {
        image.picture = picture;
        image.object().setActive(picture);
    };
    const bool hasAudience =
        KVTExtensions::contains(gameManager_->company->researchCompleted, research_->TargetAudience);
    show(*imageGenre1, gameConfig_->GetGenreIcon(game.genre.get()));
    show(*imageGenre2, gameConfig_->GetGenreIcon(game.secondGenre.get()));
    containerAudience->SetIsEnabled(hasAudience);
    containerAudience->SetText(general_->getShortAudienceLabel(game.targetAudience));
    imageAudience->color = gameConfig_->GetAudienceColor(game.targetAudience);
    std::string platforms;
    for (const auto& platform : game.platforms)
        platforms += (platforms.empty() ? "" : ", ") + (platform ? platform->name : std::string());
    textPlatform->text = platforms;
}

void SelectionItemGameHistory::ShowRating(const Game& game) {
    const bool isKnown = game.reviewMessageDisplayed;
    const double average = KVTExtensions::average(game.reviews, &ReviewType::score);
    textReviewRating->text = isKnown ? ratingText(average) : "?";
    stars->SetRating(isKnown ? KVTExtensions::FloorToInt(game.score) : 0);
}

void SelectionItemGameHistory::ShowResults(const Game& game) {
    const auto number = UI::getShortNumberString;
    const bool hasSold = game.revenue > 0;
    const double profit = game.revenue - game.costs;
    const std::string unknown = game.flags.isExtensionPack ? "-" : "?";
    const auto result = [&](const std::string& text) { return hasSold ? text : unknown; };
    textCosts->SetText(number(game.costs));
    textReleased->SetText(releaseText(*gameManager_->company, game));
    textUnitsSold->SetText(result(number(game.unitsSold)));
    textIncome->SetText(result(number(game.revenue)));
    textProfit->SetText(result(number(profit)));
    textLoss->SetText(number(profit));
    textProfit->SetIsEnabled(!hasSold || profit >= 0);
    textLoss->SetIsEnabled(hasSold && profit < 0);
    textFans->SetText(result(UI::getLongNumberString(std::max(0.0, game.fansChanged))));
    textTopSalesRank->SetText(
        result(game.topSalesRank > 0 ? KVTExtensions::textOf(game.topSalesRank) : localize("100+")));
}

}  // namespace Quorvane::KVT
