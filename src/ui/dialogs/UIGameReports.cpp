#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/Loca.h"
#include "content/Knowledge.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/ResearchItem.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"
#include "ui/dialogs/UI.h"

// What the company learns from a released game. Random numbers come from its generator, and are only
// drawn for what it doesn't know yet.
namespace Quorvane::KVT {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;
using Insights = std::vector<Insight>;

class GameReport {
public:
    GameReport(Company& company, const Game& game) : company_(company), game_(game) {}

    Insights write() {
        judgeCombination();
        judgeMissions();
        judgePlatformGenres();
        if (company_.canSetTargetAudience()) {
            judgePlatformAudiences();
            judgeTopicAudience();
        }
        adviseOnStaff();
        if (game_.gameSize != GameSize::small) adviseOnPublishing();
        if (company_.flags.pirateMode) tellPiracy();
        return std::move(insights_);
    }

private:
    void add(InsightKind kind, std::string text) { insights_.push_back({kind, std::move(text)}); }

    void judgeCombination() {
        if (knowledge_.hasComboKnowledge(company_, game_)) return;
        knowledge_.setComboKnowledge(company_, game_);
        add(InsightKind::Match, format(knowledge_.getComboHintTextForPostMortem(game_),
                                       game_.topic->NameLocalized(), game_.getGenreDisplayName()));
    }

    void judgeMissions() {
        auto unknown = KVTExtensions::filter(findMissions(), [&](const auto& mission) {
            return !knowledge_.hasMissionWeightingKnowledge(company_, *mission, game_, false);
        });
        if (unknown.empty()) return;
        const auto first = KVTExtensions::pickRandom(unknown);
        std::erase(unknown, first);
        judgeMission(*first);
        if (!unknown.empty() && company_.getRandom() > 0.9) judgeMission(*KVTExtensions::pickRandom(unknown));
    }

    std::vector<std::shared_ptr<BaseMission>> findMissions() const {
        std::vector<std::shared_ptr<BaseMission>> missions;
        for (const auto& entry : game_.featureLog)
            if (entry->missionType == "mission")
                if (const auto mission = engine::service<Missions>().getMissionWithId(entry->id))
                    missions.push_back(mission);
        return missions;
    }

    void judgeMission(const BaseMission& mission) {
        const double weighting = engine::service<Missions>().getGenreWeighting(mission, game_);
        add(InsightKind::Match,
            format(localize("{0} seems to be {1} for this type of game."), mission.NameLocalized(),
                   Knowledge::getMissionWeightingDisplayText(weighting, true)));
        knowledge_.setMissionWeightingKnowledge(company_, mission, game_);
    }

    // What doesn't fit is obvious at once. The rest takes a few games of the kind, this one included.
    template <class IsAlike>
    bool isNoticed(double factor, IsAlike isAlike) {
        const auto games = std::ranges::count_if(company_.gameLog, isAlike);
        return company_.getRandom() < (factor <= 0.7 ? 1 : double(games - 1) * 0.4 + 0.2);
    }

    static bool isOn(const Game& game, const std::shared_ptr<PlatformType>& platform) {
        return KVTExtensions::contains(game.platforms, platform);
    }

    void judgePlatformGenres() {
        for (const auto& platform : game_.platforms) {
            if (knowledge_.hasPlatformGenreWeightingKnowledge(company_, *platform, *game_.genre)) continue;
            const double factor =
                engine::service<GameGenre>().getGenreWeighting(platform->genreWeightings, *game_.genre);
            if (!isNoticed(factor, [&](const auto& game) {
                    return isOn(*game, platform) && game->genre->id == game_.genre->id;
                }))
                continue;
            knowledge_.setPlatformGenreWeightingKnowledge(company_, *platform, *game_.genre);
            return add(InsightKind::Match,
                       format(localize("Platform genre-match ({0}/{1}): {2}."), platform->name,
                              game_.genre->NameLocalized(), Knowledge::getFactorAdj(factor, true)));
        }
    }

    void judgePlatformAudiences() {
        const std::string& audience = game_.targetAudience;
        for (const auto& platform : game_.platforms) {
            if (knowledge_.hasPlatformAudienceWeightingKnowledge(company_, *platform, audience)) continue;
            const double factor =
                engine::service<Platforms>().getAudienceWeighting({platform}, audience, true);
            if (!isNoticed(factor, [&](const auto& game) {
                    return isOn(*game, platform) && game->targetAudience == audience;
                }))
                continue;
            knowledge_.setPlatformAudienceWeightingKnowledge(company_, platform, audience);
            return add(InsightKind::Match,
                       format(localize("Platform audience-match ({0}/{1}): {2}."), platform->name,
                              general_.getAudienceLabel(audience), Knowledge::getFactorAdj(factor, true)));
        }
    }

    void judgeTopicAudience() {
        const std::string& audience = game_.targetAudience;
        if (knowledge_.hasTopicAudienceWeightingKnowledge(company_, *game_.topic, audience)) return;
        const double factor = general_.getAudienceWeighting(game_.topic->audienceWeightings, audience);
        if (!isNoticed(factor, [&](const auto& game) {
                return game->topic == game_.topic && game->targetAudience == audience;
            }))
            return;
        knowledge_.setTopicAudienceWeightingKnowledge(company_, *game_.topic, audience);
        add(InsightKind::Match,
            format(localize("Topic audience-match ({0}/{1}): {2}."), game_.topic->NameLocalized(),
                   general_.getAudienceLabel(audience), Knowledge::getFactorAdj(factor, true)));
    }

    void adviseOnStaff() {
        if (game_.flags.sameGenreTopic)
            add(InsightKind::Advice, localize("The market really doesn't like when we publish very similar "
                                              "games too close to each other."));
        if (const std::string newcomers = describeNewcomers(); !newcomers.empty())
            add(InsightKind::Advice,
                newcomers + " " + localize("A few more games and the team will have higher potential"));
        if (company_.staff.size() > 1 && game_.flags.teamContribution <= 0.8)
            add(InsightKind::Advice,
                localize("We should try to focus our entire team on the development of a game."));
    }

    std::string describeNewcomers() const {
        std::vector<std::string> names;
        for (const std::string& id : game_.flags.newStaffIds)
            if (const auto member = company_.getStaffById(id)) names.push_back(member->name);
        if (names.empty()) return {};
        return format(names.size() == 1
                          ? localize("{0} is still new to the team.", "{0} is a single name")
                          : localize("{0} are still new to the team.", "{0} is a list of names"),
                      Common::Loca::ListInSentence(names));
    }

    void adviseOnPublishing() {
        const double target = engine::service<Sales>().getTargetFans(company_, game_);
        const double fans = double(game_.flags.fansAtLaunch);
        const bool isPublished = game_.flags.royaltyRate.has_value();
        if (isPublished ? fans <= target : fans >= target) return;
        if (company_.getRandom() >= 0.2) return;
        const std::string size = general_.getGameSizeLabel(game_.gameSize);
        add(InsightKind::Advice,
            isPublished
                ? format(localize("Our fan base is big enough to make self-publishing {0} games viable. "
                                  "Unless a publishing deal gives us a great royalty rate we are likely "
                                  "better off publishing {0} games ourselves"),
                         size)
                : format(
                      localize(
                          "Self-publishing {1} games will be most efficient when we have at least {0} fans. "
                          "Publishing deals can give us great exposure and help us reach more players."),
                      NumberTexts::getShortNumberString(target), size));
    }

    void tellPiracy() {
        add(InsightKind::Piracy, format(localize("Approximately {0}% of players pirated {1}.",
                                                 "{0} is a number, {1} is game title"),
                                        std::floor(game_.flags.piracyRate), game_.title));
        const int strength = game_.flags.drmStrength;
        if (strength != -1 && strength != 1 && strength != 2) return;
        add(InsightKind::Piracy,
            format(localize("The effectiveness of our copy protection technology was {0}."),
                   strength == 1   ? localize("acceptable")
                   : strength == 2 ? localize("excellent")
                                   : localize("inadequate")));
    }

    Company& company_;
    const Game& game_;
    Insights insights_;
    Knowledge& knowledge_ = engine::service<Knowledge>();
    General& general_ = engine::service<General>();
};

// One page for each category.
std::string listInsights(const Insights& insights) {
    if (insights.empty()) return localize("No new insights");
    std::string text;
    int number = 0;
    for (std::size_t i = 0; i < insights.size(); ++i) {
        if (i > 0 && insights[i].category != insights[i - 1].category) {
            text += "{n}" + localize("We have some additional insights:") + "\n";
            number = 0;
        }
        text += "\n" + std::to_string(++number) + ". " + insights[i].msg;
    }
    return text;
}

}  // namespace

std::vector<Insight> UI::getPostMortemResult(const Game& game) {
    return GameReport(*gameManager_->company, game).write();
}

void UI::showPostMortemComplete(const Message& notification, const Callback& callback) {
    removeActive(notification);
    Company& company = *gameManager_->company;
    if (const auto game = company.getGameById(notification->text)) {
        const Message report = write(
            {.header = localize("Game Report"),
             .text =
                 format(localize(
                            "Our post-release analysis of {0} is complete and we got the following results:"),
                        game->title) +
                 "\n" + listInsights(getPostMortemResult(*game)),
             .icon = NotificationIconType::GameReport});
        report->id = Notification::tagPostMortemComplete;
        company.notifications.push_back(report);
    }
    if (callback) callback();
}

}  // namespace Quorvane::KVT
