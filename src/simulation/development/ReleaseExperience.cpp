/*
 * Works out what missions, features and staff learn from a finished game, and applies it when the
 * game is released or trashed. CalculateGameCompleteStats builds a report of rows without changing
 * experience, so it can be shown before the player decides. release and trash then take that
 * report, apply its rows and close the matter. A row points to the object that receives the gain,
 * which must still exist when the row is applied. Levels in a row are those from before the gain,
 * and levelUp relies on this.
 */
#include "simulation/development/ReleaseExperience.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "content/research/Research.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/General.h"

namespace Quorvane::KVT {
namespace {

using Common::MathHelpers::Clamp01;
using KVTExtensions::format;
using KVTExtensions::localize;

struct Gain {
    double base, luck;
};
constexpr Gain baseMissionGain{150, 45}, baseFeatureGain{270, 81}, baseStaffGain{80, 32};
constexpr double globalXpBonusBodifier = 0.75;

double drawGain(const Gain& gain, double factor, MersenneTwister& random) {
    return (gain.base + gain.luck * random.random()) * factor;
}

// A mission's own share of the stage counts for most of what it teaches.
double focusFactor(const BaseMission& mission) {
    // A percentage of 0 counts as the full share. At 40 percent the factor is (0.3 + 0.28) * 0.75
    // = 0.435.
    const double share = mission.percentage == 0 ? 1 : mission.percentage / 100;
    return (0.3 + 0.7 * share) * globalXpBonusBodifier;
}

// An independent generator, so that the company's sequence is not advanced.
MersenneTwister generatorOf(const Game& game) {
    // The seed comes from the game's own log, so computing the report again for an unchanged game
    // repeats the same draws.
    return MersenneTwister(
        game.featureLog.empty() ? 0 : std::int64_t(std::trunc(game.featureLog.front()->lastUpdate)));
}

}  // namespace

// --- the report

ReleaseReport ReleaseExperience::CalculateGameCompleteStats(const Company& company, const Game& game) const {
    ReleaseReport report;
    report.bonuses = getBonuses(company, game);
    // Bonuses add up instead of multiplying: 0.2, 0.3 and 0.3 make a factor of 1.8.
    report.bonusFactor = 1 + KVTExtensions::sum(report.bonuses, &BonusType::bonus);
    const double size = general_->getGameSizeDurationFactor(game.gameSize);
    // Duration factors above 1 are damped to 70%. A size of 2 counts as 1.4, which with a bonus
    // factor of 1.8 makes 2.52.
    const double factor = report.bonusFactor * (size > 1 ? size * 0.7 : size);
    report.work = CalculateFeatureProgress(company, game, factor);
    report.staff = CalculateStaffProgress(company, game, factor);
    return report;
}

std::vector<BonusType> ReleaseExperience::getBonuses(const Company& company, const Game& game) const {
    std::vector<BonusType> bonuses;
    if (game.flags.isNewTopic) bonuses.push_back({0.2, localize("New Topic")});
    if (game.flags.isNewCombination) bonuses.push_back({0.3, localize("New Combo")});
    // Members who did no work on the game cannot spoil the bonus, and a member without a workload
    // counts as 0.
    const auto isOverloaded = [&](const auto& member) {
        return game.getRatioWorked(*member) != 0 &&
               general_->getEffectiveWorkload(*member, game).value_or(0) >= 101;
    };
    if (game.isStaffResponsibilityEnabled() && std::ranges::none_of(company.staff, isOverloaded))
        bonuses.push_back({0.3, localize("Good Management")});
    return bonuses;
}

// Reads the receiver but does not change it. The new level and the progress are computed for
// experience plus gain, while the progress is measured against the level after the old one.
LevelProgressItem ReleaseExperience::makeRow(IProgressItem& receiver, std::string_view name,
                                             double gain) const {
    const double experience = receiver.Experience();
    LevelProgressItem row;
    row.originalItem = &receiver;
    row.name = name;
    row.level = levels_->getLevel(experience);
    row.progress = levels_->getProgressToNextLevel(experience);
    row.xpGain = gain;
    row.newLevel = levels_->getLevel(experience + gain);
    row.progressGain = levels_->getProgressToLevelWrapping(row.level + 1, experience + gain) - row.progress;
    return row;
}

std::vector<LevelProgressItem> ReleaseExperience::CalculateFeatureProgress(const Company& company,
                                                                           const Game& game,
                                                                           double factor) const {
    // Kept apart because features are found while walking the missions, yet the result lists the
    // missions first.
    std::vector<LevelProgressItem> missions, features;
    MersenneTwister random = generatorOf(game);
    for (const auto& done : game.featureLog) {
        // The log also holds other kinds of entries, which teach nothing here.
        if (done->missionType != "mission") continue;
        const auto mission = general_->getMission(done->id);
        if (!mission) continue;
        const double focus = focusFactor(*mission);
        missions.push_back(
            makeRow(*mission, mission->NameLocalized(), drawGain(baseMissionGain, factor, random) * focus));
        for (const auto& used : game.features) {
            // A feature is credited under the mission that its category names, and only if it is
            // marked to show its gain.
            if (used->category != mission->id || !used->showXPGain.value_or(false)) continue;
            const auto feature = general_->getFeature(used->id);
            if (!feature) continue;
            // The feature shares the focus of its mission, so a neglected mission teaches less
            // about its features as well.
            const double gain = drawGain(baseFeatureGain, factor, random) * focus;
            features.push_back(makeRow(*feature, feature->NameLocalized(), gain));
            features.back().subCategory = used->subCategory;
        }
    }
    // Drawn after the rest, so that pirate mode does not shift the random numbers of the other
    // rows.
    if (company.flags.pirateMode) addCopyProtection(game, factor, random, missions);
    return KVTExtensions::concat(std::move(missions), features);
}

void ReleaseExperience::addCopyProtection(const Game& game, double factor, MersenneTwister& random,
                                          std::vector<LevelProgressItem>& rows) const {
    const auto protections = KVTExtensions::filter(
        game.features, [](const auto& feature) { return feature->category == Research::categoryDRM; });
    // No protection, no row and no draw.
    if (protections.empty()) return;
    if (protections.size() > 1)
        log_.Error(
            "Mobile version only supports 1 DRM selection. This should be garantueed to hold because all DRM "
            "items are part of the same group.");
    // Only the first protection earns experience, even if there are more.
    const auto& protection = protections.front();
    const double gain = drawGain(baseFeatureGain, factor * 0.4, random);
    // A second draw adds up to the same amount again. With a factor of 1 and both draws at 0.5,
    // the gain is 310.5 * 0.4 = 124.2, then 186.3 with the extra, and 139.725 after the 0.75.
    const double more = gain * random.random();
    LevelProgressItem row =
        makeRow(*protection, protection->NameLocalized(), (gain + more) * globalXpBonusBodifier);
    // Replaces the progress from makeRow, which was computed with the wrapping variant.
    row.progressGain =
        levels_->getProgressToLevel(row.level + 1, protection->experience + row.xpGain) - row.progress;
    rows.push_back(std::move(row));
}

std::vector<LevelProgressItem> ReleaseExperience::CalculateStaffProgress(const Company& company,
                                                                         const Game& game,
                                                                         double factor) const {
    std::vector<LevelProgressItem> rows;
    // Seeded like the generator for the work, so the staff draws do not depend on how many
    // missions and features came before.
    MersenneTwister random = generatorOf(game);
    for (const auto& member : company.staff) {
        const double ratioWorked = game.getRatioWorked(*member);
        // Who did not work gets no row and uses up no draw.
        if (ratioWorked == 0) continue;
        // A workload of 100 adds half of the gain, 150 a quarter, and 0 or 200 nothing. Without a
        // workload a tenth remains. With a factor of 1, a draw of 0.5 and full work, 96 * 0.75 =
        // 72 becomes 108 at a workload of 100.
        double gain = drawGain(baseStaffGain, factor, random) * Clamp01(ratioWorked) * globalXpBonusBodifier;
        // The right amount of work teaches most.
        if (const auto workload = general_->getEffectiveWorkload(*member, game))
            gain += gain * 0.5 * Clamp01(1 - std::abs(*workload - 100) / 100);
        else
            gain *= 0.1;
        rows.push_back(makeRow(*member, member->name, gain));
    }
    return rows;
}

// --- the gains

ReleaseGains ReleaseExperience::applyXpGains(Company& company, const ReleaseReport& report) const {
    ReleaseGains gains;
    for (const LevelProgressItem& row : report.work) row.apply();
    // The row holds a plain pointer, but the lists of gains need the shared one, so the member is
    // looked up in the staff. A row for somebody no longer there has no effect.
    for (const LevelProgressItem& row : report.staff)
        for (const auto& member : company.staff)
            if (member.get() == row.originalItem) levelUp(company, row, member, gains);
    return gains;
}

void ReleaseExperience::levelUp(Company& company, const LevelProgressItem& row,
                                const std::shared_ptr<Character>& member, ReleaseGains& gains) const {
    constexpr double specialistLevel = 5;
    row.apply();
    const double level = levels_->getLevel(member->experience);
    // row.level is the level when the report was made. Applying a report twice would find a
    // difference again and pay another raise.
    if (level == row.level) return;
    // Level 5 corresponds to a quality factor of 1.
    member->qualityFactor = level / 5;
    if (!member->IsBoss()) {
        const double due = (level - row.level) * Character::BASE_SALARY_PER_LEVEL;
        // Up to 40 percent is added at random, then the raise is rounded down to whole thousands.
        // With 8,000 due and a draw of 0.5, 9,600 becomes 9,000. This draw comes from the
        // company's own sequence.
        const double raise = std::floor((due + 0.4 * due * company.getRandom()) / 1000) * 1000;
        member->salary += raise;
        gains.raises.push_back({member, raise});
    }
    // The special training opens at exactly this level.
    if (level != specialistLevel) return;
    tutorial_->staffReachedLvl5();
    Common::CommonExtensions::AddIfNotContains(gains.newTraining, member);
}

// A message shows four lines on its first page.
static std::shared_ptr<Notification> makeList(std::string_view header, std::string text,
                                              const std::vector<std::string>& lines,
                                              NotificationIconType icon) {
    // The fifth line is preceded by the page mark instead of a line break. The text passed in ends
    // with a break of its own, which leaves a blank line before the list.
    for (std::size_t i = 0; i < lines.size(); ++i) text += (i == 4 ? "{n}" : "\n") + lines[i];
    return write({.header = localize(header, "heading"), .text = text, .icon = icon});
}

void ReleaseExperience::announce(Company& company, const ReleaseGains& gains) const {
    const auto describe = [](const SalaryAdjustmentData& raise) {
        // The salary already includes the raise, so the old one is found by subtraction: 55,000
        // with a raise of 5,000 reads as 50,000 + 5,000 = 55,000.
        const double salary = raise.staff->salary;
        return format("{0}: {1} + {2} = {3}", raise.staff->name,
                      NumberTexts::getShortNumberString(salary - raise.value),
                      NumberTexts::getShortNumberString(raise.value),
                      NumberTexts::getShortNumberString(salary));
    };
    // Raises are gathered into one message, and an empty list sends none.
    if (!gains.raises.empty())
        company.notifications.push_back(makeList(
            "Salary increase",
            localize("Due to increase in experience the following staff have earned a raise:") + "\n",
            KVTExtensions::map(gains.raises, describe), NotificationIconType::MoneyRelated));
    if (!gains.newTraining.empty())
        company.notifications.push_back(makeList(
            "Special training", localize("Special training available for:") + "\n",
            KVTExtensions::map(gains.newTraining, &Character::Name), NotificationIconType::Training));
}

// --- the decision

void ReleaseExperience::release(Company& company, const ReleaseReport& report) const {
    // The gains are applied before they are announced, because the message reads the new salaries.
    announce(company, applyXpGains(company, report));
    general_->releaseGame(company);
    close(company);
}

void ReleaseExperience::trash(Company& company, const ReleaseReport& report) const {
    // The staff still learn and get their raises, but the returned gains are dropped, so no
    // message tells of them.
    applyXpGains(company, report);
    general_->trashGame(company);
    close(company);
}

void ReleaseExperience::close(Company& company) const {
    // Runs after the gains are applied, so the check sees the new experience.
    research_->checkForNewResearch();
    const auto isRelease = [](const auto& message) {
        return message->header == Notification::tagReleaseGame;
    };
    // The release message may be showing or still waiting, so it is removed from both lists.
    std::erase_if(company.activeNotifications, isRelease);
    std::erase_if(company.notifications, isRelease);
}

}  // namespace Quorvane::KVT
