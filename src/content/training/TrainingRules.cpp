#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/training/Training.h"
#include "events/DecisionNotifications.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/ports/ICharacterView.h"
#include "model/ports/IOffice.h"
#include "model/ports/IScreens.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

// Who may take which training, and what it does while it runs and at its end.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

void Training::Initialize() {
    for (const Item& item : getCatalogueTrainings()) item->isTraining = true;
    attachTests();
    attachEffects();
}

void Training::attachTests() {
    using Member = const Character&;
    using Employer = const Company&;
    managementL1->canUseTraining = [](Member member, Employer company) {
        return member.IsBoss() && company.currentLevel > 1 && company.maxStaff == 1;
    };
    WelcomeTraining->canUseTraining = [this](Member member, Employer) {
        const double hired = member.flags.hiredTimestamp;
        return !member.flags.didWelcomeTraining && hired > 0 && hired > gameManager_->gameTime - 30000;
    };
    // Started elsewhere: by a plea for a patch, by a game's report, by the contest.
    for (const Item& item : {patchGame, postMortem, codingContest})
        item->canUseTraining = [](Member, Employer) { return false; };

    const auto needs = [](const Item& item, int design, int technology) {
        item->requiredD = design;
        item->requiredT = technology;
        item->canUseTraining = [design, technology](Member member, Employer) {
            return (design > 0 && member.getDesignSkillPoints() >= design) ||
                   (technology > 0 && member.getTechnologySkillPoints() >= technology);
        };
    };
    needs(designSpecialist, 700, 0);
    needs(techSpecialist, 0, 700);
    needs(boostL1, 500, 500);
    needs(boostL2, 700, 700);
    for (const Item& item : {designSpecialist, techSpecialist})
        item->canSee = [](Member member, Employer company) {
            return company.currentLevel == 4 && company.flags.dTSpecialistTrainingEnabled &&
                   !member.flags.designSpecialist && !member.flags.technologySpecialist;
        };
    boostL1->canSee = [](Member member, Employer) {
        return member.maxBoostLevel == 0 && member.getLevel() >= 5;
    };
    boostL2->canSee = [](Member member, Employer) {
        return member.maxBoostLevel == 2 && member.getLevel() >= 6;
    };

    for (const Item& item : teachAndLearnItems())
        item->canUseTraining = [](Member, Employer company) { return company.flags.trainingV3Enabled; };
    for (const Item& item : practicePracticePracticeItems())
        item->canUseTraining = [](Member, Employer company) { return company.flags.trainingV2Enabled; };
    for (const Item& item : bookStudiesItems()) item->canUseTraining = [](Member, Employer) { return true; };
}

void Training::attachSpecialization(ResearchItem& item, const std::string& missionId) const {
    item.canSee = [](const Character& member, const Company&) {
        return member.getLevel() >= 7 &&
               member.flags.expert.find_first_not_of(" \t\r\n") == std::string::npos;
    };
    item.canUseTraining = [design = item.requiredD, technology = item.requiredT](const Character& member,
                                                                                 const Company&) {
        return member.technologyFactor * 500 > technology && member.designFactor * 500 > design;
    };
    item.completeTraining = [this, missionId](Character& member) {
        member.flags.expert = missionId;
        if (ICharacterView* overlay = office_->getCharacterOverlay(member, false)) overlay->refreshName();
    };
}

Training::Items Training::getAvailableTraining(const Character& member) const {
    const Company& company = *gameManager_->company;
    return KVTExtensions::filter(getAllTrainings(), [&](const Item& item) {
        if (item->canSee && item->canSee(member, company)) return true;
        return !item->canUseTraining || (!item->canSee && item->canUseTraining(member, company));
    });
}

void Training::attachEffects() {
    managementL1->completeTraining = [this](Character&) { openHiring(); };
    WelcomeTraining->tick = [](Character& member, double delta) {
        member.adjustEfficiency(delta / 5000 * 0.2);
    };
    WelcomeTraining->completeTraining = [](Character& member) { member.flags.didWelcomeTraining = true; };
    patchGame->completeTraining = [this](Character& member) { releasePatch(member); };
    postMortem->tick = [this](Character& member, double) { tickGameReport(member); };
    postMortem->completeTraining = [this](Character& member) { finishGameReport(member); };
    designSpecialist->completeTraining = [this](Character& member) {
        member.flags.designSpecialist = true;
        tutorial_->additionalSpecialists(10);
    };
    techSpecialist->completeTraining = [](Character& member) { member.flags.technologySpecialist = true; };
    boostL1->completeTraining = [this](Character& member) {
        member.maxBoostLevel = 2;
        member.boostRechargeProgress = 0;
        member.boostLevel = 0;
        screens_->repositionBoostOverlays();
        tutorial_->boosts();
    };
    boostL2->completeTraining = [](Character& member) { member.maxBoostLevel = 3; };
    codingContest->completeTraining = [this](Character& member) {
        say(member, localize("done", "word appears on top of staff when they finish a coding contest"));
        member.flags.codingContestDone = gameManager_->gameTime;
        decisionNotifications_->codingContestParticipationFinished();
    };
}

void Training::say(Character& member, const std::string& text) const {
    if (ICharacterView* overlay = office_->getCharacterOverlay(member, false))
        overlay->saySomething(text, gameConfig_->GetSpeechBubbleDurationMiliSeconds());
}

void Training::openHiring() {
    Company& company = *gameManager_->company;
    company.maxStaff = 5;
    company.notifications.push_back(write(
        {.header = localize("Training Complete"),
         .text = format(
             localize("Well done!\nYou've successfully completed your management course and you are now able "
                      "to hire your very first employee!\nTo get started close this message and then {0} "
                      "the round button near the big desk."),
             Tutorial::getClickVerb()),
         .buttons = {localize("OK")},
         .icon = NotificationIconType::Training}));
    office_->refreshHiringButtons();
}

// A patch in time turns the fans' complaint into praise; a late one wins half of them back.
void Training::releasePatch(Character& member) {
    say(member, localize("patch complete"));
    Company& company = *gameManager_->company;
    const PatchDataType& patch = company.flags.patchData.value();
    const auto complaint = KVTExtensions::find(company.notifications, [](const auto& notification) {
        return notification->flags && notification->flags->isPatchNotification.value_or(false);
    });
    if (complaint) {
        complaint->text = format(
            localize(
                "{0} has recently released a much needed patch for {1}.\nOne fan said: 'I love companies "
                "like {0}. They don't just milk their customers for more money but also understand our "
                "concerns and make sure that we can enjoy our games!'."),
            company.name, patch.gameName);
        complaint->adjustFans(double(patch.fansChange));
        return;
    }
    company.notifications.push_back(write(
        {.header = localize("News"),
         .text = format(
             localize("It seems that {0} has finally released their patch for {1}. One fan said: 'I can't "
                      "believe it took them so long to release a patch! I surely hope that they are more "
                      "efficient next time!'"),
             company.name, patch.gameName),
         .buttons = {localize("OK")},
         .icon = NotificationIconType::LocalNewsAndMedia,
         .alert = "Patch Release"}));
    company.adjustFans(std::floor(double(patch.fansChange) * 0.5));
}

// The report hands out its research points bit by bit.
void Training::tickGameReport(Character& member) {
    Company& company = *gameManager_->company;
    ResearchItem& report = *member.currentResearch;
    const double duration = report.duration.value();
    if (!report.lastSpawnTick) {
        report.lastSpawnTick = 0;
        report.targetRPoints = duration / postMortem->baseDuration * (member.researchFactor * 10);
        report.targetRPoints += report.targetRPoints * 0.25 * company.getRandom();
        report.currentRPoints = 0;
        report.nextCheck = company.getRandom() * 250 + 200;
        return;
    }
    const double elapsed = duration * report.progress;
    if (elapsed - *report.lastSpawnTick < report.nextCheck) return;
    report.lastSpawnTick = elapsed;
    const double due = report.targetRPoints * report.progress;
    if (std::floor(due) > std::floor(report.currentRPoints)) {
        const double count = std::floor(due - report.currentRPoints);
        for (int i = 0; i < count; ++i) member.spawnPoints(1, "r", i * 50);
        report.currentRPoints += count;
    }
    report.nextCheck = std::min(duration - elapsed - 50, company.getRandom() * 3000 + 350);
}

void Training::finishGameReport(Character& member) {
    Company& company = *gameManager_->company;
    const auto game = company.getGameById(member.flags.postMortemGameId);
    if (!game) return;
    game->flags.postMortemCompleted = true;
    company.notifications.push_back(write({.header = std::string(Notification::tagPostMortemComplete),
                                           .text = game->id,
                                           .icon = NotificationIconType::GameReport}));
    member.flags.postMortemGameId.clear();
}

}  // namespace Quorvane::KVT
