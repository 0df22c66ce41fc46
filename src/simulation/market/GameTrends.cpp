/*
 * Keeps one market trend per company and turns it into a factor for the rating. The state lives in
 * the company's flags: getSettings creates it on first use, and updateTrends has it replaced once
 * its expiry time has passed. generateNewTrend switches between a trend and a pause, stores the
 * label and hands the old and the new trend to generateTrendStory for a news message.
 * getCurrentTrendFactor translates the stored trend into a number, with 1 as neutral.
 */
#include "simulation/market/GameTrends.h"

#include <algorithm>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Audience.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;
using KVTExtensions::pickRandom;

using Texts = std::vector<std::string>;

TrendSettings& GameTrends::getSettings(Company& company) {
    if (!company.flags.trends) {
        // The settings must exist before generateNewTrend runs, since that method calls back here.
        // In the opposite order the two would call each other without end.
        company.flags.trends.emplace();
        generateNewTrend(company);
    }
    return *company.flags.trends;
}

void GameTrends::updateTrends(Company& company) {
    if (getSettings(company).expireBy <= gameManager_->gameTime) generateNewTrend(company);
}

void GameTrends::generateNewTrend(Company& company) {
    TrendSettings& settings = getSettings(company);
    // A period lasts 96000 units of game time plus up to 48000 more: a draw of 0.5 gives (6 + 24)
    // * 4 * 1000 = 120000.
    settings.expireBy = gameManager_->gameTime + (company.getRandom() * 12 + 24) * 4 * 1000;
    // On the first level only the expiry moves on; no trend is drawn and no message is sent.
    if (company.currentLevel == 1) return;
    // Takes the old trend out for the story and leaves the slot empty. It is refilled only if
    // there was no old trend, and that draw may come up empty too, which lengthens the pause.
    const std::optional<TrendType> previous = std::exchange(settings.currentTrend, std::nullopt);
    if (!previous) settings.currentTrend = drawTrend(company);
    if (settings.currentTrend) settings.currentTrend->label = getLabel(*settings.currentTrend);
    const auto pointerTo = [](const std::optional<TrendType>& trend) { return trend ? &*trend : nullptr; };
    generateTrendStory(company, pointerTo(previous), pointerTo(settings.currentTrend));
}

std::optional<TrendType> GameTrends::drawTrend(Company& company) {
    if (company.getRandom() < 0.5) return {};
    const double kind = company.getRandom();
    // Half of the draws have already ended without a trend. With even draws from 0 to 1 the rest
    // split into 50% genre, 20% new topics, 25% audience, 1% nothing and 4% strange combinations,
    // so the last has a 2% chance overall.
    if (kind <= 0.5) {
        const auto genre = pickRandom(general_->getAvailableGenres(company));
        return TrendType{"genre", genre->id, "", ""};
    }
    if (kind <= 0.7) return TrendType{"newTopics", "", "", ""};
    if (kind <= 0.95) {
        if (!company.canSetTargetAudience()) return {};
        const std::string audience = pickRandom(Audience::all);
        return TrendType{"audience", "", "", audience};
    }
    if (kind < 0.96) return {};
    return TrendType{"strangeCombos", "", "", "", 1};
}

std::string GameTrends::getLabel(const TrendType& trend) const {
    const auto genre = KVTExtensions::findById(gameGenre_->getAll(), trend.genre);
    if (trend.type == "genre" && genre) return localize("Popular genre: ") + genre->NameLocalized();
    if (trend.type == "newTopics") return localize("Popular: New topics");
    if (trend.type == "audience")
        return localize("Strong audience: ") + general_->getAudienceLabel(trend.audience);
    return trend.type == "strangeCombos" ? localize("Trend: Strange combinations") : trend.label;
}

std::string GameTrends::getStory(const Company& company, const TrendType* newTrend) {
    if (!newTrend)
        return localize(
            pickRandom(Texts{"It seems that the market has normalized again with no particular strong trends "
                             "at the moment."}));
    if (newTrend->type == "genre") {
        const auto text =
            localize(pickRandom(Texts{"It seems that {0} games are especially popular at the moment.",
                                      "There is a clear trend towards {0} games recently."}));
        const auto genre = KVTExtensions::findById(general_->getAvailableGenres(company), newTrend->genre);
        return KVTExtensions::format(text, genre->NameLocalized());
    }
    if (newTrend->type == "newTopics")
        return localize(
            "It seems that the market responds particularly well to games with new topics at the moment.");
    if (newTrend->type == "strangeCombos")
        return localize(
            "Analysts have observed a strange trend lately where players around the world seem to have "
            "developed a curious taste for unusual games.{n}As one player put it: 'Sometimes you just want "
            "to play something unique. A game based on an idea that's not the usual Military/Action game or "
            "Fantasy/RPG just to name two examples.\nI really hope companies bring some unique games to "
            "market soon. I would definitely prefer them right now.'{n}This new trend promises to bring an "
            "interesting challenge to game developers as topic/genre combinations which used to work well "
            "will suddenly be less favorable while more outlandish ideas might flourish.");
    // Other types, audience among them, have no text here, and generateTrendStory then sends
    // nothing.
    return {};
}

void GameTrends::generateTrendStory(Company& company, const TrendType* previousTrend,
                                    const TrendType* newTrend) {
    // One quiet period after another is no news. An old trend without a new one does bring the
    // message about a normal market.
    if (!previousTrend && !newTrend) return;
    const std::string text = getStory(company, newTrend);
    if (text.empty()) return;
    company.notifications.push_back(write({.header = localize("Market Analysis", "heading"),
                                           .text = text,
                                           .icon = NotificationIconType::IndustryNews}));
}

// This trend rewards a poor fit of topic and genre.
static double strangenessFactor(double fit) {
    // Weightings are floating-point numbers, so they are matched within 0.001. A fit of 0.9 gives
    // 1.1, and one such as 0.7, which matches none of the three, gives 1.4.
    const auto isAbout = [fit](double value) { return KVTExtensions::Approximately(fit, value, 0.001); };
    return isAbout(1) ? 0.85 : isAbout(0.9) ? 1.1 : isAbout(0.8) ? 1.2 : 1.4;
}

double GameTrends::getCurrentTrendFactor(const Game& game) {
    Company& company = *gameManager_->company;
    const std::optional<TrendType>& trend = getSettings(company).currentTrend;
    if (!trend) return 1;
    if (trend->type == "genre") return game.genre->id == trend->genre ? 1.2 : 1;
    if (trend->type == "audience") return game.targetAudience == trend->audience ? 1.2 : 1;
    if (trend->type == "newTopics") {
        // The whole log is searched for the topic, so a game already in it would count as known
        // through its own entry and get 1 instead of 1.2.
        const bool known = std::ranges::any_of(company.gameLog, [&](const auto& other) {
            return other->topic && other->topic->id == game.topic->id;
        });
        return known ? 1 : 1.2;
    }
    if (trend->type == "strangeCombos")
        return strangenessFactor(gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre));
    return 1;
}

}  // namespace Quorvane::KVT
