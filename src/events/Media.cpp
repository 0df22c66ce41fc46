#include "events/Media.h"

#include <cmath>
#include <utility>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "content/data/DataFile.h"
#include "engine/services/Assets.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// The news of the industry.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

void Media::Initialize() {
    gameController_->OnInitializeLoca.add<&Media::GameControllerOnInitializeLoca>(this);
}

Company& Media::company() const { return *gameManager_->company; }

std::string Media::IndustryNewsHeadline() { return localize("Industry News", "heading"); }

void Media::publish(const Draft& draft) const { company().notifications.push_back(write(draft)); }

std::vector<Media::Message> Media::getNewNotifications(Company& company) {
    return KVTExtensions::concat(getTriggered(company), getScheduledNotifications(company));
}

const std::vector<MediaNotification>& Media::allScheduledStories() {
    static constexpr auto file = "data/messages/stories.json";
    if (stories_.empty())
        stories_ =
            readDataFile<std::vector<MediaNotification>>(file, engine::Assets().text(file).value_or(""));
    return stories_;
}

double Media::weekOf(const MediaNotification& story) const {
    return general_->getWeekFromDateString(story.date, story.ignoreGameLengthModifier);
}

// A story whose week passes without a poll is never shown.
std::vector<Media::Message> Media::getScheduledNotifications(Company& company) {
    const double now = std::floor(company.currentWeek);
    std::vector<Message> news;
    for (const MediaNotification& story : allScheduledStories()) {
        if (weekOf(story) != now || KVTExtensions::contains(company.scheduledStoriesShown, story.id))
            continue;
        company.scheduledStoriesShown.push_back(story.id);
        news.push_back(tell(story, company));
    }
    return news;
}

// --- texts

Media::Message Media::getFixed(std::string_view id, const Company& company, Writer write) {
    Fixed& fixed = fixed_[std::string(id)];
    fixed.write = std::move(write);
    const Message fresh = fixed.write(company);
    if (fixed.message)
        *fixed.message = *fresh;  // an earlier company may have counted its delay down
    else
        fixed.message = fresh;
    return fixed.message;
}

void Media::GameControllerOnInitializeLoca() {
    if (!gameManager_->company) return;
    for (const auto& [id, fixed] : fixed_) {
        const Message fresh = fixed.write(company());
        fixed.message->header = fresh->header;
        fixed.message->text = fresh->text;
    }
}

Media::Message Media::tell(const MediaNotification& story, const Company& company) {
    const std::string detail = getDetail(story, company), ending = getEnding(story, company);
    const auto write = [&story, detail, ending](const Company&) {
        const Message news = Quorvane::KVT::write({
            .header = localize(story.header, "heading"),
            .text = format(localize(story.text, story.comment), detail) + ending,
            .icon = story.icon,
            .image = story.image,
            .category = story.category,
            .isMandatory = story.isMandatory,
        });
        if (!story.flag.empty()) news->setFlag(story.flag, true);
        return news;
    };
    return detail.empty() && ending.empty() ? getFixed(story.id, company, write) : write(company);
}

// The value for {0} in the text.
std::string Media::getDetail(const MediaNotification& story, const Company& company) const {
    if (story.until) return getETADescription(story.date, *story.until);
    if (story.id == "gameEndNotification") return company.PlayerName();
    if (story.id != "mboxOnePs4") return {};
    return company.getLatestCustomConsole() ? format(localize("Vonny and {0}"), company.name) : "Vonny";
}

// New consoles are compared with the company's own.
std::string Media::getEnding(const MediaNotification& story, const Company& company) const {
    const auto console = company.getLatestCustomConsole();
    if (story.id == "ps4" || story.id == "mboxNext" || story.id == "ps5")
        return console ? format(localize(" but we will see how well the new console competes with the "
                                         "popular {0} console."),
                                console->name)
                       : localize(" but we will see how the new console will fare against its competitors.");
    if (story.id != "mboxOne") return {};
    std::string rival;
    if (console)
        rival = format(localize(" Mirconoft has lost a substantial share of the market since {0} released "
                                "their {1} console.{n}"),
                       company.name, console->name);
    return rival + " " +
           localize(
               "The new console is marketed as a unified entertainment platform and comes with voice control "
               "and a camera which is always watching to enable gesture control. A camera which is always on "
               "is not the only controversial feature as the new console also seems to require internet "
               "access at least once a day to function properly, does not support previous mBox games and "
               "seems to place restrictions on how games can be shared or resold.{n}Clearly, Mirconoft wants "
               "to push the current status quo and deliver a console for a new future of gaming but we are "
               "not sure if players will share Micronoft's vision.");
}

static std::string when(std::string_view phrase) {
    return localize(phrase, "date referral sentence fragment");
}

static std::string describeMonth(int monthsLeft, int month) {
    if (monthsLeft == 0) return when("later this month");
    if (monthsLeft == 1) return when("next month");
    if (monthsLeft == 2) return when("in two months");
    if (monthsLeft <= 4) return when("in the coming months");
    return when(month == 12 ? "at the end of this year" : "later this year");
}

static std::string describeNextYear(int month) {
    return when(month <= 3 ? "early next year" : month <= 7 ? "later next year" : "late next year");
}

std::string Media::getETADescription(std::string_view msgDate, std::string_view targetDate) const {
    return getETADescription(Date::FromString(msgDate), Date::FromString(targetDate));
}

std::string Media::getETADescription(const Date& msgDate, const Date& targetDate) const {
    const Date now = Company::getDate(general_->getWeekFromDateString(msgDate));
    const Date then = Company::getDate(general_->getWeekFromDateString(targetDate));
    const int years = std::abs(then.year - now.year);
    if (years == 0) return describeMonth(then.month - now.month, then.month);
    return years == 1 ? describeNextYear(then.month) : when("in the coming years");
}

}  // namespace Quorvane::KVT
