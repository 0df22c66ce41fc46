#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/persistence/SaveSlots.h"
#include "model/ports/IOffice.h"
#include "model/ports/IScreens.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// From the garage to the headquarters with its laboratories.
namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

constexpr double lvl2Cost = 150000, lvl3Cost = 150000, lvl4Cost = 8000000;
constexpr double hwLabCost = 5000000, rnDLabCost = 2500000;

// A question that was declined comes back after 20 weeks.
bool mayAskAgain(std::optional<double> lastQuestion) {
    constexpr double pause = 20 * GameManager::millisecondsPerWeek;
    return !lastQuestion || *lastQuestion <= engine::service<GameManager>().gameTime - pause;
}

bool mayMove(const Company& company, int fromLevel, int staff, double cash, std::string_view notBefore) {
    return engine::service<GameManager>().isIdle() && company.currentLevel == fromLevel &&
           int(company.staff.size()) >= staff && company.cash >= cash &&
           company.currentWeek >= engine::service<General>().getWeekFromDateString(notBefore, true) &&
           mayAskAgain(company.flags.lastMoveUpLevelQ);
}

Message askToMove(Company& company, const Draft& question) {
    company.flags.lastMoveUpLevelQ = engine::service<GameManager>().gameTime;
    return write(question);
}

void move(int level, double cost, const std::string& label) {
    company().currentLevel = level;
    company().adjustCash(-cost, label);
    engine::service<IOffice>().nextLevel();
}

// After a bankruptcy the player can restart from this snapshot.
void saveSnapshot() {
    GameManager& manager = engine::service<GameManager>();
    const std::string slot = SaveSlots::snapshotOf(company().slot, company().currentLevel);
    manager.save(
        slot, [&manager] { manager.autoSave({}); }, {}, false, false);
}

// --- the technology park

bool mayMoveToLevel2(Company& company) {
    return !company.gameLog.empty() && mayMove(company, 1, 1, 1000000, "1/1/1");
}

Message askToMoveToLevel2(Company& company, Character*) {
    return askToMove(
        company,
        {.header = localize("New Office?", "heading"),
         .text = localize("Congratulations! You have made quite a name for yourself and have saved up a lot "
                          "of capital. If you want to grow the company further then moving into a new office "
                          "is the next step. I've found the perfect office, situated in a technology park. "
                          "Would you like to move your company to the next level?"),
         .options = {format(
                         localize("Move (pay {0})", "decision action button; move as in move to new office"),
                         money(lvl2Cost)),
                     localize("Not yet", optionComment)},
         .source = "moveToLevel2",
         .icon = NotificationIconType::NewOffice,
         .isMandatory = true});
}

void moveToLevel2(const Answer& answer) {
    if (answer.decision == 0) {
        move(2, lvl2Cost, localize("New Office"));
        engine::service<Media>().createLevel2Notifications();
        engine::service<Tutorial>().level2();
        saveSnapshot();
    }
    tag("move to level 2?", answer);
}

// --- its renovation

bool mayMoveToLevel3(Company& company) { return mayMove(company, 2, 2, 500000, "11/6/2"); }

Message askToMoveToLevel3(Company& company, Character*) {
    const auto member = pickStaff(company);
    return askToMove(
        company,
        {.header = nameOf(member),
         .text = localize("Boss, our office could really do with some renovation work and our computer "
                          "systems are also out of date. Investing a little bit in a more modern office and "
                          "upgraded computers would be a great.\nDo you want to renovate the office?"),
         .options = {format(localize("Invest (pay {0})", optionComment), money(lvl3Cost)),
                     localize("Not yet", optionComment)},
         .source = "moveToLevel3",
         .icon = NotificationIconType::MoneyRelated,
         .isMandatory = true});
}

void offerTraining() {
    const Message letter = write(
        {.header = localize("G3 training"),
         .text = format(
             localize("Dear {0}!\nSince G3 has become the biggest meetup of game developers every year we "
                      "have decided to use our name for the greater good. Starting today we offer different "
                      "game development challenges throughout the year where game devs from around the world "
                      "can compete with each other.{n}This will be a great way for game developers to learn "
                      "something new. You are welcome to join in at any time. There are no prizes but it "
                      "should be a great way to increase everyone's skills.\nThe G3 committee.",
                      "{0} company name"),
             company().name),
         .icon = NotificationIconType::Training,
         .weeks = 2,
         .alert = "G3 training"});
    letter->setFlag("trainingV2Enabled", true);
    company().notifications.push_back(letter);
}

void moveToLevel3(const Answer& answer) {
    if (answer.decision == 0) {
        move(3, lvl3Cost, localize("New equipment"));
        offerTraining();
        saveSnapshot();
    }
    tag("move to level 3?", answer);
}

// --- the headquarters

bool mayMoveToLevel4(Company& company) { return mayMove(company, 3, 4, 2 * lvl4Cost, "13/9/2"); }

Message askToMoveToLevel4(Company& company, Character*) {
    return askToMove(
        company,
        {.header = nameOf(company.staff.at(1)),
         .text = format(
             localize(
                 "Boss, {0} has grown well under your management. I think it is time to move the company out "
                 "of this technology park and into a building worthy of our success.{n}I've seen the perfect "
                 "building for our new headquarters.\nIt's not cheap but will allow us to grow even further. "
                 "The new office also has space for additional expansions.\nDo you want to move?",
                 "{0} company name"),
             company.name),
         .options = {format(
                         localize("Move (pay {0})", "decision action button; move as in move to new office"),
                         money(lvl4Cost)),
                     localize("Not yet", optionComment)},
         .source = "moveToLevel4",
         .icon = NotificationIconType::NewOffice,
         .isMandatory = true});
}

void moveToLevel4(const Answer& answer) {
    if (answer.decision == 0) {
        company().maxStaff = 7;
        move(4, lvl4Cost, localize("New office"));
        engine::service<Media>().createLevel4Notifications();
        saveSnapshot();
    }
    tag("move to level 4?", answer);
}

// --- laboratories

template <bool CharacterFlagsType::*specialist>
bool isSpecialist(const std::shared_ptr<Character>& member) {
    return member->flags.*specialist;
}
constexpr auto isTechnologySpecialist = isSpecialist<&CharacterFlagsType::technologySpecialist>;
constexpr auto isDesignSpecialist = isSpecialist<&CharacterFlagsType::designSpecialist>;

// Leaves selectedStaffName alone: another question may still wait for its answer.
Message askToOpenLab(const std::shared_ptr<Character>& specialist, std::string_view source,
                     const std::string& text, double cost) {
    return write({.header = nameOf(specialist),
                  .text = text,
                  .options = {format(localize("Let's do it! (pay {0})", optionComment), money(cost)),
                              localize("Not yet", optionComment)},
                  .source = source,
                  .icon = NotificationIconType::MoneyRelated,
                  .isMandatory = true});
}

void showNewLab() {
    IScreens& screens = engine::service<IScreens>();
    screens.fadeInTransitionOverlay([] {
        IOffice& office = engine::service<IOffice>();
        office.loadStage();
        office.refreshLabCrew();
        office.updateProjectStatusCards();
    });
    screens.fadeOutTransitionOverlay();
}

void announceLab(const std::string& header, const std::string& text, std::string_view alert) {
    queue({.header = header, .text = text, .icon = NotificationIconType::Unlock, .alert = alert});
}

bool mayOpenHwLab(Company& company) {
    return company.currentLevel == 4 && company.flags.customHardwareResearched &&
           !company.flags.hwLabUnlocked && std::ranges::any_of(company.staff, isTechnologySpecialist) &&
           mayAskAgain(company.flags.lastHwQuestion);
}

Message askToOpenHwLab(Company& company, Character*) {
    company.flags.lastHwQuestion = engine::service<GameManager>().gameTime;
    return askToOpenLab(KVTExtensions::find(company.staff, isTechnologySpecialist), "unlockHwLab",
                        localize("We can open our own hardware lab now."), hwLabCost);
}

void openHwLab(const Answer& answer) {
    if (answer.decision == 0) {
        company().adjustCash(-hwLabCost, localize("Hardware lab"));
        company().flags.hwLabUnlocked = true;
        company().flags.hwBudget = company().flags.fractionalHwLabCosts = 0;
        announceLab(localize("Hardware lab"), localize("Our hardware lab is ready."), "Hardware lab");
        engine::service<Tutorial>().hwLabReady();
        showNewLab();
    }
    tag("unlocked hardware lab?", answer);
}

bool mayOpenRnDLab(Company& company) {
    return company.currentLevel == 4 && !company.flags.rndLabUnlocked &&
           std::ranges::any_of(company.staff, isDesignSpecialist) &&
           mayAskAgain(company.flags.lastRnDQuestion);
}

Message askToOpenRnDLab(Company& company, Character*) {
    company.flags.lastRnDQuestion = engine::service<GameManager>().gameTime;
    return askToOpenLab(KVTExtensions::find(company.staff, isDesignSpecialist), "unlockRnDLab",
                        localize("We can open our own research and development lab now."), rnDLabCost);
}

void openRnDLab(const Answer& answer) {
    if (answer.decision == 0) {
        company().adjustCash(-rnDLabCost, localize("R&D lab"));
        company().flags.rndLabUnlocked = true;
        company().flags.rndBudget = company().flags.fractionalRndLabCosts = 0;
        announceLab(localize("R&D lab"), localize("Our R&D  lab is ready."), "R&D lab");
        engine::service<Tutorial>().rndLabReady();
        showNewLab();
    }
    tag("unlocked r&d lab?", answer);
}

}  // namespace

void addOfficeMoves(DecisionEvents& events) {
    events.moveToLevel2 = event({.id = "moveToLevel2",
                                 .trigger = mayMoveToLevel2,
                                 .complete = moveToLevel2,
                                 .getNotification = askToMoveToLevel2});
    events.moveToLevel3 = event({.id = "moveToLevel3",
                                 .trigger = mayMoveToLevel3,
                                 .complete = moveToLevel3,
                                 .getNotification = askToMoveToLevel3});
    events.moveToLevel4 = event({.id = "moveToLevel4",
                                 .trigger = mayMoveToLevel4,
                                 .complete = moveToLevel4,
                                 .getNotification = askToMoveToLevel4});
    events.unlockHwLab = event({.id = "unlockHwLab",
                                .trigger = mayOpenHwLab,
                                .complete = openHwLab,
                                .getNotification = askToOpenHwLab});
    events.unlockrnDLab = event({.id = "unlockRnDLab",
                                 .trigger = mayOpenRnDLab,
                                 .complete = openRnDLab,
                                 .getNotification = askToOpenRnDLab});
}

}  // namespace Quorvane::KVT::decisions
