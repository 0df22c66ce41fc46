/*
 * Fills a card with the concept, platforms, rating and figures of one game. OnSetContent first
 * chooses between a wide and a narrow layout, which share most widgets and move them between two
 * sets of places; Initialize then writes the content. A card can show one game after another, so
 * whatever a game may change has to be set or reset for the next. What is not known yet, such as
 * reviews or sales, appears as a placeholder.
 */
#include "ui/screens/development/history/SelectionItemGameHistory.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/development/history/WidgetStarsRatingSimple.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

namespace {

// Without a picture the whole object is switched off, so no empty image takes its place.
void showOrHide(engine::Image& image, const engine::Picture* picture) {
    image.picture = picture;
    image.object().setActive(picture);
}

std::string releaseText(const Company& company, const Game& game) {
    // A game whose release week is the current one already shows its date.
    if (company.currentWeek < game.releaseWeek) return localize("coming soon");
    return Company::getDate(game.releaseWeek).Text();
}

}  // namespace

// Outside a choice the cards are only for viewing.
bool SelectionItemGameHistory::IsSelectable() { return gameManager_->flags.selectGameActive; }

void SelectionItemGameHistory::OnSetContent(const std::shared_ptr<Game>& game,
                                            const std::any& setContentParams) {
    // The parameter must hold a bool, as any_cast throws on other types. PanelGameHistory passes
    // true if its list has a single game.
    SetIsAlone(std::any_cast<bool>(setContentParams));
    Initialize(*game, KVTExtensions::average(game->reviews, &ReviewType::score));
}

void SelectionItemGameHistory::SetIsAlone(bool isAlone) {
    object().get<engine::LayoutElement>()->preferred.x = isAlone ? widthAlone : -1;
    wideCard->setActive(isAlone);
    narrowCard->object().setActive(!isAlone);
    names->object().setParent(isAlone ? *placeNamesAlone : *placeNames);
    // In the wide layout the platform image belongs to the emblems and moves along with them in
    // the next step; in the narrow one it sits in the title line.
    imagePlatform->object().setParent((isAlone ? emblems : titleLine)->object());
    emblems->object().setParent((isAlone ? placeEmblemsAlone : placeEmblems)->object());
    rating->object().setParent(isAlone ? *placeRatingAlone : *placeRating);
    gridStats->object().setParent(isAlone ? *placeStatsAlone : *placeStats);
}

void SelectionItemGameHistory::Initialize(const Game& game, double avgReview) {
    ShowConcept(game);
    ShowPlatforms(game);
    // Must come before ShowResults, which writes to the lines made here and may change a label and
    // a color that this call resets.
    InitializeStats();
    ShowResults(game);
    ShowRating(game, avgReview);
}

void SelectionItemGameHistory::ShowConcept(const Game& game) {
    tile->SetText(game.title);
    gameBox->Show(game);
    gameBoxAlone->Show(game);
    showOrHide(*imageTopic, gameConfig_->GetTopicIconSprite(game.topic.get()));
    showOrHide(*imageGenre1, gameConfig_->GetGenreIcon(game.genre.get()));
    showOrHide(*imageGenre2, gameConfig_->GetGenreIcon(game.secondGenre.get()));
    if (game.secondGenre) log_.Warn("Not implemented - game.secondGenre");
    // The audience stays hidden until the company has completed the research for it.
    containerAudience->SetIsEnabled(
        KVTExtensions::contains(gameManager_->company->researchCompleted, research_->TargetAudience));
    containerAudience->SetText(general_->getShortAudienceLabel(game.targetAudience));
    imageAudience->color = gameConfig_->GetAudienceColor(game.targetAudience);
    // Derived from the color assigned just above, so the order matters.
    containerAudience->SetTextColor(inkOnAudienceColor(imageAudience->color));
}

void SelectionItemGameHistory::ShowPlatforms(const Game& game) {
    GameBox::ShowPlatforms(*textPlatform, game);
    // The icon shows the first platform only, with the image that belongs to the week of release.
    const PlatformType* first = game.platforms.empty() ? nullptr : game.platforms.front().get();
    const std::string image = first ? platforms_->getPlatformImage(first, game.releaseWeek) : std::string();
    showOrHide(*imagePlatform, gameConfig_->GetPlatformIcon(image));
}

void SelectionItemGameHistory::ShowRating(const Game& game, double avgReview) {
    // Until the review message has been displayed, the card shows a question mark and no stars, so
    // that it doesn't give the result away.
    const bool isKnown = game.reviewMessageDisplayed;
    // An average of 7.25 is split into 7 and 0.25. The second part is formatted as "0.25" and
    // loses its leading zero, which leaves "7" and ".25" for the two labels.
    const double whole = std::floor(avgReview);
    textReviewRatingInteger->text = isKnown ? std::to_string(int(whole)) : "?";
    textReviewRatingDecimal->text =
        isKnown ? NumberTexts::getFixedNumberString(avgReview - whole, 2).substr(1) : "";
    // The stars follow the game's own score, rounded down, and not the average of the reviews.
    SetStarsRating(isKnown ? KVTExtensions::FloorToInt(game.score) : 0);
}

void SelectionItemGameHistory::SetStarsRating(int score) { widgetStarsRatingSimple->SetRating(score); }

// --- figures

// texts to translate
std::string SelectionItemGameHistory::GetStatCaption(GameHistoryStatType statType) {
    // Indexed by the value of the enum, so the captions have to keep its order.
    static constexpr const char* captions[] = {
        "Units Sold:", "Costs:", "Income:", "Profit:", "Released:", "Fans:", "Top Sales Rank:"};
    return captions[int(statType)];
}

// Cards are pooled, so a card makes its lines once and only resets them for each further game.
void SelectionItemGameHistory::InitializeStats() {
    // TopSalesRank has to stay the last type: one added behind it would get no line, and
    // ShowResults would find a null entry for it.
    for (int i = 0; i <= int(GameHistoryStatType::TopSalesRank); ++i) {
        const auto type = GameHistoryStatType(i);
        auto& line = statsLines_[type];
        if (!line)
            line = engine::scenes()
                       .makeLike(statTemplate->object(), gridStats->object())
                       .get<WidgetGameHistoryStat>();
        line->SetIsEnabled(true);
        line->SetType(type);
        // Caption and color are set for each game, because ShowResults turns the profit line into
        // a loss where needed.
        line->SetLabel(localize(GetStatCaption(type)));
        line->SetValueColor(colorPositive);
    }
}

void SelectionItemGameHistory::ShowResults(const Game& game) {
    using enum GameHistoryStatType;
    using NumberTexts::getShortNumberString;
    const auto show = [this](GameHistoryStatType type, const std::string& text) {
        statsLines_[type]->SetValue(text);
    };
    // Costs and release date don't depend on sales, so they are shown before the early return
    // below.
    const double costs = game.getFullCosts();
    show(Costs, getShortNumberString(costs));
    show(Released, releaseText(*gameManager_->company, game));
    // Nothing has been earned yet: the figures that depend on sales read "?", or "-" for an
    // extension pack.
    if (game.revenue <= 0) {
        for (const auto type : {UnitsSold, Income, Profit, Fans, TopSalesRank})
            show(type, game.flags.isExtensionPack ? "-" : "?");
        return;
    }
    show(UnitsSold, getShortNumberString(game.unitsSold));
    show(Income, getShortNumberString(game.revenue));
    show(Profit, getShortNumberString(game.revenue - costs));
    // A loss of fans is not shown: a change of -300 reads as 0.
    show(Fans, NumberTexts::getLongNumberString(std::max(0.0, game.fansChanged)));
    // A rank of zero or less stands for no rank among those counted.
    show(TopSalesRank, game.topSalesRank > 0 ? KVTExtensions::textOf(game.topSalesRank) : localize("100+"));
    // Breaking even still counts as profit. With a revenue of 80,000 and costs of 100,000, the
    // line has received -20,000 above and now gets the caption and color of a loss; the amount
    // keeps its minus.
    if (game.revenue >= costs) return;
    statsLines_[Profit]->SetLabel(localize("Loss:", "before an amount with a minus"));
    statsLines_[Profit]->SetValueColor(colorNegative);
}

}  // namespace Quorvane::KVT
