/*
 * Advances a company by one week and passes the player's answers on to whoever asked. The weekly
 * step settles sales, costs, dividends, trends and the convention in a fixed order, then releases
 * platforms and announces retirements. Each stage works directly on the company, and much of what
 * it has to tell goes out as notifications in the company's lists. Answers travel the other way: a
 * notification's source id leads back to the event that is waiting for the chosen option.
 */
#include "simulation/General.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "content/platforms/Platforms.h"
#include "events/DecisionNotificationType.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/staff/Character.h"
#include "simulation/GameFlags.h"
#include "simulation/INotificationSource.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/GameTrends.h"
#include "simulation/market/Sales.h"

// The weekly step, and the routing of the player's answers.
namespace Quorvane::KVT {

using Common::MathHelpers::Clamp;
using Common::MathHelpers::Clamp01;
using KVTExtensions::format;
using KVTExtensions::localize;

static std::shared_ptr<Notification> makeNews(Draft draft) {
    draft.header = localize("News", "heading");
    return write(draft);
}

void General::proceedOneWeek(Company& company, std::optional<double> fractionalWeek) {
    const double week = fractionalWeek.value_or(company.currentWeek);
    // Week 0 only sets up the starting platforms; there is no business to settle yet.
    if (week > 0) proceedBusiness(company, Company::getDate(week));
    // Release dates are compared for equality, so a fractional week such as 12.4 must become 12
    // first.
    releasePlatforms(company, std::floor(week));
    checkAndRemoveRetiredPlatforms(company, company.licencedPlatforms, week);
    checkAndRemoveRetiredPlatforms(company, company.availablePlatforms, week);
}

void General::proceedBusiness(Company& company, const Date& date) {
    // With a modifier of 1 the stories come in year 31, the first beyond 30. The flag keeps them
    // from being created again each week.
    if (30 * gameManager_->flags.gameLengthModifier < float(date.year) && !company.flags.endGameShown) {
        media_->createFinishGameStories();
        company.flags.endGameShown = true;
    }
    // Taken before any sale or cost, so that the dividends below rest on the week's net gain.
    // Moving the monthly costs behind payDividends would raise what is paid out.
    const double cashBefore = company.cash;
    sales_->processSales(company);
    if (date.week == 1) {
        payMonthlyCosts(company);
        sales_->sellSDKs(company);
        sales_->applyGridSales(company);
    }
    payDividends(company, company.cash - cashBefore);
    gameTrends_->updateTrends(company);
    checkConference(company, date);
    // Fired last, so listeners find the week's money, trends and convention already settled.
    kvt_->fire(*this, KVT::eventKeys::gameplay::weekProceeded, company);
}

// --- money

void General::payDividends(Company& company, double gain) {
    const int share = company.flags.sharesSold;
    // Shareholders get their percentage of a fifth of the gain: with 50 shares sold, a gain of
    // 100,000 costs 10,000. A week without gain costs nothing.
    if (company.flags.pirateMode && share >= 1 && gain > 0)
        company.adjustCash(-(gain / 100 * 20 * share / 100), localize("Dividends", "heading"));
}

double General::getMonthlyCosts(const Company& company) const {
    const int level = company.currentLevel;
    double costs = level == 4 ? 64000 : level == 2 || level == 3 ? 32000 : 8000;
    // Solar power lowers only the cost of the office, from 64,000 to 51,200 at level 4; salaries
    // are added afterwards in full.
    if (company.flags.solarPowerInstalled) costs *= 0.8;
    return costs + KVTExtensions::sum(company.staff, &Character::salary);
}

void General::payMonthlyCosts(Company& company) {
    const double costs = getMonthlyCosts(company);
    company.cash -= costs;
    // The game in development bears the office and the salaries, but not the laboratories, which
    // are paid further down.
    if (company.currentGame) company.currentGame->costs += costs;
    const CompanyFlagsType& flags = company.flags;
    if (flags.creditCardStolen && !flags.creditCardSwitched)
        company.adjustCash(-std::floor(flags.creditCardDamages / 3), "MSCDPN_88");
    const double labCosts = payLabs(company);
    // Cash was already reduced in two steps, here and in payLabs; this writes both as one line of
    // the log and must not change the cash again.
    company.cashLog.push_back({-costs - labCosts, localize("monthly costs", "heading")});
}

double General::payLabs(Company& company) {
    if (company.currentLevel < 4) return 0;
    // Takes the sums gathered since the last payment and resets them in the same step, so no cost
    // is charged twice. Below level 4 they are left untouched.
    const double costs = std::exchange(company.flags.fractionalHwLabCosts, 0) +
                         std::exchange(company.flags.fractionalRndLabCosts, 0);
    company.cash -= costs;
    return costs;
}

// --- the convention

void General::checkConference(Company& company, const Date& date) {
    if (gameFlags_->CONFERENCE_DISABLED) return;
    if (company.currentLevel >= 2 && date.month == 5) {
        // The invitation comes once a year, in the first week of month 5 and from year 8 on. An
        // own convention takes the place of the booth picker.
        if (date.week != 1 || date.year < 8) return;
        if (company.flags.customConference) return announceOwnConference(company);
        company.notifications.push_back(write({.header = std::string(Notification::tagBoothPicker),
                                               .icon = NotificationIconType::GameConvention,
                                               .isMandatory = true}));
    } else if (date.month == 6 && date.week == 2 && company.conferenceStandFactor) {
        // Runs only if a booth factor is set, by the own convention or otherwise.
        runConference(company);
    }
}

void General::announceOwnConference(Company& company) {
    constexpr int ownBooth = 4;
    company.conferenceStandFactor = std::ranges::find(company.booths, ownBooth, &Booth::id)->standFactor;
    company.flags.customConference = false;
    company.notifications.push_back(
        makeNews({.text = localize("Our own game convention is taking place in 4 weeks!"),
                  .icon = NotificationIconType::GamersEnquiry}));
    // customConference is the request and is used up here; this second flag remembers until month
    // 6 that the convention is the company's own.
    company.flags.isCustomConference = true;
}

static std::string describeRank(int rank) {
    if (rank > 100)
        return localize(
            "We didn't make it in the top 100 booths this year. Once we gain more fans I'm sure we will!");
    // Rank 0 is possible as well, since an attendance just below the full number is rounded down
    // to it.
    if (rank <= 1) return localize("We were voted the number one booth this year! Congratulations!");
    return format(localize("We made it into the top 100 conference attractions this year at place {0}."),
                  rank);
}

void General::runConference(Company& company) {
    // Year 8 brings 429,876 attendees. Half a percent of them come by chance, up to 70 percent
    // because of fans, with the full effect at 500,000 fans, and 30 percent for a stand factor of
    // 1. The clamp keeps the sum within the attendance.
    const double attendees = std::floor(company.getCurrentDate().year * 47500 + 49876);
    const double chance = std::floor(attendees * 0.005);
    const double fans = std::floor(attendees * Clamp01(double(company.fans) / 500000) * 0.7);
    const double stand = std::floor(attendees * company.conferenceStandFactor.value_or(0) * 0.3);
    const double visitors = std::floor(Clamp(chance + fans + stand, 0, attendees));
    // The larger the share of visitors, the better the rank: all attendees give |200 - 199| = 1,
    // half of them give 99, and anything below 49.5 percent falls out of the top 100.
    const int rank = KVTExtensions::FloorToInt(std::abs(visitors / attendees * 200 - 199));
    const double luck = company.getRandom();

    // Reads and clears the flag together, so next year's convention is an ordinary one unless
    // announced again.
    const bool isOwn = std::exchange(company.flags.isCustomConference, false);
    const auto icon = isOwn ? NotificationIconType::GamersEnquiry : NotificationIconType::GameConvention;
    // The convention screen reads the number of visitors from the button.
    const auto show = write({.header = std::string(Notification::tagGameConferenceAnimation),
                             .buttons = {KVTExtensions::textOf(visitors)},
                             .icon = icon,
                             .isMandatory = true});
    // Half of all attendees bring 50 + 10 hype, plus 20 times the random number.
    show->adjustHype(std::floor(visitors / attendees * 100 + luck * 20 + 10));
    company.notifications.push_back(show);

    const std::string count = NumberTexts::getLongNumberString(visitors);
    const std::string text =
        isOwn ? format(localize("Our convention had {0} visitors this year!"), count)
              : format(localize("We had {0} people visiting our booth this year."), count) + "\n" +
                    describeRank(rank);
    company.notifications.push_back(
        write({.header = localize("Game Conference", "heading"), .text = text, .icon = icon, .weeks = 0.4}));
}

// --- platforms

void General::releasePlatforms(Company& company, double week) {
    for (const auto& platform : platforms_->allPlatforms()) {
        if (platforms_->getPublishDate(*platform) != week) continue;
        // A platform without a licence price can be used at once; the others wait among those on
        // offer. The check for duplicates lets the same week be processed again without a second
        // entry.
        Common::CommonExtensions::AddIfNotContains(
            platform->licencePrize == 0 ? company.licencedPlatforms : company.availablePlatforms, platform);
        // Platforms present from the start are no news.
        if (week > 0) announcePlatform(company, *platform);
    }
}

void General::announcePlatform(Company& company, const PlatformType& platform) {
    company.activeNotifications.push_back(
        makeNews({.text = format(localize("Today the new game platform {0} by {1} has been released."),
                                 platform.name, platform.company),
                  .icon = NotificationIconType::PlatformRelease,
                  .image = platforms_->getPlatformImage(&platform, company.currentWeek)}));
    // Sets the expiry one millisecond into the past, so the publisher contracts on offer count as
    // expired.
    if (company.flags.contractspublisher)
        company.flags.contractspublisher->expireBy = gameManager_->gameTime - 1;
}

// Only announces: the platform lists stay as they are. The whole weeks left are compared with
// exactly 8 and 0, so a week that is skipped loses its message.
void General::checkAndRemoveRetiredPlatforms(Company& company, const PlatformList& platforms, double week) {
    for (const auto& platform : platforms) {
        const double weeksLeft = platforms_->getRetireDate(*platform) - std::floor(week);
        if (weeksLeft == 8)
            company.activeNotifications.push_back(
                makeNews({.text = format(localize("In two months the {0} will be taken off the market!"),
                                         platform->name),
                          .icon = NotificationIconType::IndustryNews}));
        if (weeksLeft == 0) announceRetirement(company, *platform);
    }
}

void General::announceRetirement(Company& company, const PlatformType& platform) {
    // Extension packs do not count as releases, neither in the number nor in the revenue.
    const auto games = KVTExtensions::filter(company.gameLog, [&](const auto& game) {
        return !game->flags.isExtensionPack && KVTExtensions::findById(game->platforms, platform.id);
    });
    const std::string text = localize(
        games.empty() ? "{0} is no longer supported."
        : games.size() == 1
            ? "{0} is no longer supported.\nYou've released {1} game for the platform and earned a total of "
              "{2}!"
            : "{0} is no longer supported.\nYou've released {1} games for the platform and earned a total of "
              "{2}!");
    const double revenue = KVTExtensions::sum(games, &Game::revenue);
    // The text for no games uses only {0}; the number and the revenue then go unused.
    const auto news = makeNews(
        {.text = format(text, platform.name, games.size(), NumberTexts::getShortNumberString(revenue))});
    if (!games.empty()) news->category = NotificationCategory::SalesReports;
    company.activeNotifications.push_back(news);
}

// --- messages

void General::updateNotifications(Company& company) {
    // Ten calls make up one week, so a delay of 0.4 has run down after four. Active notifications
    // are not touched.
    for (const auto& notification : company.notifications) notification->weeksUntilFired -= 0.1;
}

void General::notificationShown(const Notification& notification, std::optional<int> selectedOption,
                                bool isAutoDismiss) {
    notification.applyActions(*gameManager_->company);
    // Without a choice the actions still take effect, but no source hears of it.
    if (selectedOption) broadCastNofificationComplete(notification, *selectedOption, isAutoDismiss);
}

void General::notificationExpired(const Notification& firstPage) {
    const Notification& lastPage = firstPage.getLastPage();
    // The actions belong to the first page, while the question and its default answer stand on the
    // last one.
    firstPage.applyActions(*gameManager_->company);
    broadCastNofificationComplete(lastPage, lastPage.GetDefaultOption(), true);
}

void General::broadCastNofificationComplete(const Notification& notification, int selectedOption,
                                            bool isAutoDismiss) {
    // Plain news has no source and expects no answer.
    if (notification.sourceId.empty()) return;
    for (INotificationSource* source : notificationSources_) {
        const auto event =
            KVTExtensions::findById(source->getAllNotificationsObjects(), notification.sourceId);
        if (!event) continue;
        if (event->complete) event->complete({selectedOption, isAutoDismiss});
        // The first source that knows the id ends the search, even if its event has no handler to
        // call.
        return;
    }
}

}  // namespace Quorvane::KVT
