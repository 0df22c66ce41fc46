#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/Loca.h"
#include "engine/core/Random.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/staff/Character.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

// Messages at the milestones of a career.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

void Media::createWelcomeNotifications() {
    auto& queue = company().notifications;
    if (!gameFlags_->TUTORIAL_DISABLED) {
        constexpr int years = 35;
        const Message welcome = write(
            {.header = localize("Welcome", "heading to greet the player"),
             .text = format(
                 localize("Welcome to Ludmora!\nIn this business simulation you have been transported back "
                          "in time to start your very own game development company right at the beginning of "
                          "the PC revolution. In the next {0} years you can build your dream company, create "
                          "best selling games, gain fans and become the leader of the market.{n}Before you "
                          "can start your adventure you have to give your upcoming company a name."),
                 years),
             .isMandatory = true});
        welcome->id = "welcome";
        welcome->isOverlayTutorial = true;
        queue.push_back(welcome);
    }
    queue.push_back(write({.header = std::string(Notification::tagEnterCompanyName), .isMandatory = true}));
}

// --- offices

void Media::createLevel2Notifications() {
    publish(
        {.header = localize("New Office"),
         .text = localize("Welcome to your new office!\nNow that you have a bigger office you can also hire "
                          "staff and forge a world-class development team to make even better games."),
         .icon = NotificationIconType::NewOffice,
         .weeks = 0.3,
         .alert = "New Opportunities"});
}

void Media::createLevel2OfficeStory() {
    auto games = company().gameLog;
    if (games.empty()) return;
    std::ranges::stable_sort(games, std::greater(), [](const auto& game) { return game->fansChanged; });
    const std::string& best = games[0]->title;
    std::vector<std::string> known{best};
    if (games.size() > 1) known.push_back(games[1]->title);
    publish(
        {.header = localize("News", "heading"),
         .text = format(
             localize(
                 "It seems that {0} has recently moved into an office in a well known technology park and is "
                 "now searching for employees.{n}The company, which is known for games such as {1}, has "
                 "reportedly operated out of a garage until now.{n}One of the many fans of {2} commented: 'I "
                 "can't believe that they didn't even have a proper office until now and that those games "
                 "were created by only one person!\nI am really looking forward to their future games!"),
             company().name, Common::Loca::ListInSentence(known), best),
         .icon = NotificationIconType::IndustryNews,
         .weeks = 0.5 + 1.5 * engine::randomValue(),
         .alert = "Industry News"});
}

void Media::createLevel4Notifications() {
    publish({.header = localize("New Office"),
             .text = format(localize("Welcome to the new headquarters of {0}!\nWe now have more space so you "
                                     "can increase the team further. The new office is also close to some "
                                     "renowned universities which gives us great access to new talent."),
                            company().name),
             .icon = NotificationIconType::NewOffice,
             .isMandatory = true});
    suggestLab();
    tutorial_->designSpecialist(2);
    offerTeaching();
    gameManager_->enableLargeContracts(4 + 3 * company().getRandom());
}

void Media::suggestLab() {
    // The letter unlocks a training, so somebody must write it even if all employees have left by now.
    const auto& staff = company().staff;
    const auto team = KVTExtensions::skip(staff, staff.size() > 1 ? 1 : 0);
    const auto designer =
        *std::ranges::max_element(team, {}, [](const auto& member) { return member->designFactor; });
    const Message idea =
        write({.header = designer->name,
               .text = localize(
                   "Wow, this new office is amazing and the location is perfect too. I took a walk around "
                   "the building earlier and had this radical idea.\nWhy don't we open up our own research "
                   "and development department?{n}This could really speed up our research and would allow us "
                   "to attack bigger projects and innovations.\nIt wouldn't be cheap but I think it would "
                   "allow us to be the leading innovator in the gaming industry.{n}Anyway, I have done some "
                   "research and I think we should open a lab and hire a whole team of researchers. Before "
                   "we can do this however, we should have at least one design specialist in our team."),
               .icon = NotificationIconType::GamersEnquiry,
               .weeks = 2,
               .isMandatory = true});
    idea->setFlag("dTSpecialistTrainingEnabled", true);
    company().notifications.push_back(idea);
}

void Media::offerTeaching() {
    const std::string& name = company().name;
    const Message letter = write(
        {.header = localize("Training", "heading"),
         .text = format(
             localize(
                 "Hello {0},\nWe have just learned that you have opened your new headquarters not too far "
                 "away from our university! We are just about to start a special course about game "
                 "development and could really use your help.{n}Unfortunately we cannot offer any pay but I "
                 "think you will find that teaching students about game development will be a great exercise "
                 "to refine your own skills.\n{1} University{n}New training options available."),
             name, name == "Corvalen" ? "Lone Tree" : "Corvalen"),
         .icon = NotificationIconType::Training,
         .weeks = 0.5,
         .isMandatory = true});
    letter->setFlag("trainingV3Enabled", true);
    company().notifications.push_back(letter);
}

// --- laboratories

void Media::enterRndLab(Company& company) {
    if (std::exchange(company.flags.enterRndLab, true)) return;
    constexpr double weeks = 0.35;
    company.notifications.push_back(
        write({.header = localize("R&D lab"),
               .text = localize(
                   "Welcome to our very own research and development lab! At the moment it is empty but we "
                   "have a number of skilled people eager to start working.{n}You don't have to hire them "
                   "individually, instead you can simply decide on the budget for the R&D lab. The higher "
                   "the budget, the more researchers will work and the higher the research progress will "
                   "be.{n}Running your own R&D lab can be very expensive so be careful that you don't "
                   "overspend. I suggest you start with smaller projects and don't be afraid to cut down the "
                   "budget if necessary.{n}If there is no active project researchers will generate research "
                   "points slowly, which you can use to train your main staff and unlock more game options."),
               .icon = NotificationIconType::GamersEnquiry,
               .weeks = weeks,
               .isMandatory = true}));
    tutorial_->rndLab(weeks);
}

void Media::enterHwLab(Company& company) {
    if (std::exchange(company.flags.enterHwLab, true)) return;
    company.notifications.push_back(write(
        {.header = localize("Hardware lab"),
         .text = format(localize("Welcome to our very own hardware lab! This is the place where we will "
                                 "create our own game console. Before you start, make sure you have a lot of "
                                 "cash saved up. Building a console isn't cheap. When you are ready to start "
                                 "simply {0} on the screen to access the action menu."),
                        Tutorial::getClickVerb()),
         .weeks = 0.35,
         .alert = "Hardware lab"}));
}

// --- a follow-up story and the end of the career

void Media::createPlaySystemAFollowUp() {
    const auto write = [](const Company&) {
        return Quorvane::KVT::write(
            {.header = IndustryNewsHeadline(),
             .text = localize(
                 "Journalists around the world are baffled as only one day after Vonny and Ninvento jointly "
                 "announced the Play System at the Entertainment Conference things have turned "
                 "sour.{n}Ninvento announced today that they will cancel the project and instead seek to "
                 "develop a new console with a different partner.{n}Rumour has it that the distribution deal "
                 "the companies had worked out was unfavorable to Ninvento handing over much of the control "
                 "to Vonny.{n}This seems to be the end of the Play System."),
             .icon = NotificationIconType::PlatformRelease,
             .image = "./images/platforms/superb/PlaysystemA.png",
             .weeks = 0.1});
    };
    company().notifications.push_back(getFixed("VonnyNinventoAnnouncement2", company(), write));
}

void Media::createFinishGameStories() {
    const auto bestSeller = company().getBestSeller();
    const int years = int(std::floor(gameManager_->flags.gameLengthModifier * 30));
    std::string text = format(
        localize(
            "The worldwide game developers guild has awarded {0}, CEO of {1} the lifetime achievement award "
            "for contributions to the game industry. {0} has, during a stunning {3} year career at {1} "
            "delivered many ground breaking games.{n}The company is most recently known for {2}."),
        company().PlayerName(), company().name, bestSeller ? bestSeller->title : localize("nothing"), years);
    if (const auto console = company().getLatestCustomConsole())
        text += format(
            localize(" They are also known for their console {0} which has done very well on the market."),
            console->name);
    publish({.header = IndustryNewsHeadline(),
             .text = text,
             .icon = NotificationIconType::IndustryNews,
             .isMandatory = true});
    publish({.header = localize("Game finished"),
             .text = localize("Congratulations. You have finished Ludmora. We will now calculate your final "
                              "score and show you some statistics. You may continue playing after that."),
             .source = idMessageGameFinish,
             .icon = NotificationIconType::Award,
             .category = NotificationCategory::CompanyMilestones,
             .weeks = 0.35,
             .isMandatory = true});
}

void Media::createEndOfGameStories() {
    company().notifications.push_back(
        decisionNotifications_->endOfGameNative->getNotification(company(), nullptr));
}

}  // namespace Quorvane::KVT
