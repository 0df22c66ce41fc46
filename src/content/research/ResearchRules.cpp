#include <algorithm>
#include <array>

#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/GameSize.h"
#include "model/games/PlatformType.h"
#include "model/staff/Character.h"
#include "model/staff/LevelCalculator.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// When research becomes available, and what the big projects of the laboratories do.
namespace Quorvane::KVT {

using KVTExtensions::contains;
using KVTExtensions::localize;

namespace {

// Opens by itself.
std::shared_ptr<Notification> labReport(std::string text, NotificationIconType icon) {
    return write(
        {.header = localize("Lab report"), .text = std::move(text), .icon = icon, .isMandatory = true});
}

// Waits in the side list until the player opens it.
std::shared_ptr<Notification> labStory(std::string text) {
    return write({.header = localize("Lab report"), .text = std::move(text), .alert = "Lab report"});
}

bool hasTechnologySpecialist(const Company& company) {
    return std::ranges::any_of(company.staff,
                               [](const auto& member) { return member->flags.technologySpecialist; });
}

}  // namespace

void Research::attachRules() {
    attachStaticRules();
    attachLevelRules();
    attachCompanyRules();
    attachLabRules();
    attachCompanyProjectRules();
    attachGameProjectRules();
}

void Research::attachStaticRules() {
    for (const Item& item :
         {TwoDGraphicsV1, TwoDGraphicsV2, ThreeDGraphicsV6, ThreeDGraphicsV7, saveGame, linearStory})
        item->canResearch = [](const Company&) { return false; };
    for (const Item& item : {MMOSupport, sdk, MultiPlatformOptimized})
        item->canUse = [](const Game&) { return false; };
    stereoScopic3D->canUse = [](const Game& game) {
        static constexpr std::array styles = {"3D Graphics V3", "3D Graphics V4", "3D Graphics V5",
                                              "3D Graphics V6", "3D Graphics V7"};
        return std::ranges::any_of(
            game.features, [](const Item& feature) { return std::ranges::count(styles, feature->id) > 0; });
    };
}

void Research::attachLevelRules() {
    const auto afterFeature = [this](const Item& item, std::string id) {
        item->canResearch = [this, id](const Company& company) {
            return levelCalculator_->getFeatureLevel(company, id) > 2;
        };
    };
    afterFeature(TwoDGraphicsV3, "2D Graphics V2");
    afterFeature(TwoDGraphicsV4, "2D Graphics V3");
    afterFeature(TwoDGraphicsV5, "2D Graphics V4");
    afterFeature(ThreeDGraphicsV1, "2D Graphics V2");
    afterFeature(ThreeDGraphicsV2, "3D Graphics V1");
    afterFeature(ThreeDGraphicsV3, "3D Graphics V2");
    afterFeature(ThreeDGraphicsV4, "3D Graphics V3");
    afterFeature(ThreeDGraphicsV5, "3D Graphics V4");
    DRMV1->canResearch = [](const Company& company) { return company.flags.pirateMode; };
    for (std::size_t i = 1; i < drmItems_.size(); ++i) afterFeature(drmItems_[i], drmItems_[i - 1]->id);

    // A feature opens once its mission has passed this level. These all have a balance class, so
    // checkForNewResearch also requires a custom engine.
    const std::pair<int, Items> levels[] = {
        {1, {GameTutorials, simpleAI, mono}},
        {2, {BetterUI, simpleCutScenes, betterDialogs, levelEditor, openWorld}},
        {3, {Multiplayer, characterProgression, branchedStory, dialogueTree, AI, dayNightCycle, stereo}},
        {4, {VideoPlayback, advancedCutScenes, easterEggs, AICompanions, richBackStory}},
        {5,
         {BasicPhysics, saveToCloud, ModSupport, Achievements, fullMotionVideo, voiceOver, simpleBodyLanguage,
          miniGames, virtualEconomy, surround}},
        {6,
         {OnlinePlay, SkillTrees, interactiveStory, moralChoices, advancedBodyLanguage, dynamicEnvironment,
          realisticWeather, stereoScopic3D, orchestralSoundtrack}},
        {7, {CoOp, immersiveStoryTelling, celebrityVoiceActing, noLoadingScreens, dynamicWorld}},
        {8, {AdvancedPhysics, reactiveQuests, realisticBodyLanguage, SelfLearningAI}}};
    for (const auto& [level, items] : levels)
        for (const Item& item : items) {
            const bool isLate = item == Achievements || item == saveToCloud;
            item->canResearch = [this, mission = item->category, level = level,
                                 isLate](const Company& company) {
                return levelCalculator_->getMissionLevel(mission) > level &&
                       (!isLate || company.isLaterOrEqualThan(13, 1, 1));
            };
        }
}

void Research::attachCompanyRules() {
    vrHeadset->canResearch = [](const Company& company) { return company.flags.visoriusAnnounced; };
    MMOSupport->canResearch = [](const Company& company) { return company.canDevelopMMOGames(); };
    sdk->canResearch = [this](const Company& company) {
        return contains(company.researchCompleted, sublicenseEngines);
    };
    MultiPlatformOptimized->canResearch = [](const Company& company) {
        return company.flags.multiPlatformOptimizeResearchAvailable;
    };
    MediumSizeGames->canResearch = [](const Company& company) { return company.staff.size() > 1; };
    LargeSizeGames->canResearch = [](const Company& company) {
        return company.fans > 140000 && company.staff.size() > 4;
    };
    expansionPack->canResearch = [](const Company& company) {
        return company.canDevelopMMOGames() && company.isMMOInSale();
    };

    const auto afterStory = [](const Item& item, const char* story) {
        item->canResearch = [story](const Company& company) {
            return contains(company.scheduledStoriesShown, story);
        };
    };
    afterStory(TargetAudience, "TargetAudiences");
    afterStory(Marketing, "MarketingStory");
    Marketing->complete = [this](Company&) { tutorial_->marketingUnlocked(); };

    const auto from = [](const Item& item, int year, int month) {
        item->canResearch = [year, month](const Company& company) {
            return company.isLaterOrEqualThan(year, month, 1);
        };
    };
    from(Sequels, 8, 6);
    from(CasualGames, 3, 10);
    from(MultiGenre, 12, 8);
    from(MultiPlatform, 17, 2);
}

void Research::attachLabRules() {
    opportunityInternet->canResearch = [this](const Company& company) {
        return !contains(company.researchCompleted, opportunityInternet);
    };
    opportunityInternet->complete = [this](Company& company) {
        company.researchCompleted.push_back(opportunityInternet);
        company.notifications.push_back(labStory(localize(
            "After careful examination we come to the conclusion that the internet is a huge opportunity in "
            "the gaming industry. We already see some small signs how successful multiplayer games can be "
            "but multiplayer is usually an additional feature to a game and not the main focus.{n}We think "
            "we could develop technologies to create a massively multiplayer online game (short MMO), a game "
            "where tens of thousands of players can play together. To create such an MMO more research is "
            "necessary.{n}The second discovery is that we could start developing an online distribution "
            "platform. Instead of players buying games in local stores they could download games directly "
            "from our servers. This would cut out the middle man and we could gain a large share of the "
            "market and additional income to fund our developments.")));
    };

    grid->canResearch = [this](const Company& company) {
        return !company.flags.grid && contains(company.researchCompleted, opportunityInternet) &&
               !contains(company.researchCompleted, grid);
    };
    grid->complete = [this](Company& company) {
        company.researchCompleted.push_back(grid);
        const bool hasConsole = std::ranges::any_of(company.licencedPlatforms,
                                                    [](const auto& platform) { return platform->isCustom; });
        const std::string text =
            localize(
                "Boss, it is done and it is live! Grid is the name of our very own internet-based "
                "distribution platform.") +
            " " +
            localize(hasConsole
                         ? "Since we already have our own console we have integrated this service into "
                           "our console. This should boost our market share considerably."
                         : "This system should boost the market share of the PC considerably and if we "
                           "ever have our own console it will also be of great benefit.") +
            "{n}" +
            localize(
                "Grid will generate income every month which should boost our ability to create new "
                "games and develop new projects.");
        company.flags.grid = true;
        company.notifications.push_back(labReport(text, NotificationIconType::GamersEnquiry));
    };

    ownConvention->canResearch = [](const Company& company) {
        return (company.fans >= 1000000 && !company.flags.customConference) ||
               company.isLaterOrEqualThan(23, 1, 1);
    };
    ownConvention->complete = [](Company& company) {
        company.flags.customConference = true;
        company.notifications.push_back(
            labReport(localize("Boss, we have completed the organization of our own convention."),
                      NotificationIconType::Info));
    };

    ThreeDGraphicsV6Project->canResearch = [this](const Company& company) {
        return !company.flags.graphicsV6 &&
               levelCalculator_->getEnginePartLevel(company, "3D Graphics V5") > 3;
    };
    ThreeDGraphicsV6Project->complete = [this](Company& company) {
        company.flags.graphicsV6 = true;
        company.researchCompleted.push_back(ThreeDGraphicsV6);
    };
    ThreeDGraphicsV7PRoject->canResearch = [this](const Company& company) {
        return !company.flags.graphicsV7 &&
               levelCalculator_->getEnginePartLevel(company, "3D Graphics V6") > 3;
    };
    ThreeDGraphicsV7PRoject->complete = [this](Company& company) {
        company.flags.graphicsV7 = true;
        company.researchCompleted.push_back(ThreeDGraphicsV7);
    };

    sublicenseEngines->canResearch = [this](const Company& company) {
        return company.engines.size() > 9 && !contains(company.researchCompleted, sublicenseEngines);
    };
    sublicenseEngines->complete = [this](Company& company) {
        company.researchCompleted.push_back(sublicenseEngines);
    };
}

void Research::attachCompanyProjectRules() {
    hardware->canResearch = [](const Company& company) { return !company.flags.customHardwareResearched; };
    hardware->complete = [](Company& company) {
        company.flags.customHardwareResearched = true;
        std::string text = localize(
            "Our research is complete. There is definitely a big opportunity ahead of us. If we create our "
            "own hardware lab and have the appropriate technology specialists to run it then we could even "
            "create our very own gaming console!{n}It would not be cheap and it will probably take us a few "
            "years but maybe we could even trump the likes of an mBox or the Playsystem!");
        if (!hasTechnologySpecialist(company))
            text += "{n}" + localize(
                                "Before we can think about creating this lab we need at least one technology "
                                "specialist on our team so this should be our priority.");
        company.notifications.push_back(labStory(std::move(text)));
    };

    MMO->canResearch = [this](const Company& company) {
        return !contains(company.researchCompleted, MMO) &&
               contains(company.researchCompleted, opportunityInternet);
    };
    MMO->complete = [this](Company& company) {
        company.researchCompleted.push_back(MMO);
        company.notifications.push_back(labStory(localize(
            "Boss, our research into massively multiplayer online (MMO) games is complete. The possibilities "
            "of MMOs are big but they are also risky. In our research we realized that before we can begin "
            "to develop an MMO we will need to create a special game engine for it.{n}You will need to "
            "complete the research for the MMO support feature with one of your staff. Once it is integrated "
            "into a game engine you can start building an MMO but be careful. It seems that MMOs only work "
            "with the best theme/genre combinations and you will also need to have specialists on your team "
            "to make an MMO successful.")));
    };

    AAA->canResearch = [this](const Company& company) {
        return !contains(company.researchCompleted, AAA) &&
               std::ranges::any_of(company.gameLog, [](const auto& game) {
                   return game->score == 10 && game->gameSize == GameSize::large;
               });
    };
    AAA->complete = [this](Company& company) {
        company.researchCompleted.push_back(AAA);
        std::string text = localize(
            "Boss, our research into AAA games is complete and we can now begin to create AAA games. A "
            "triple A game requires well-trained staff and it is best to have specialists in the different "
            "areas to make sure the team does their best work.{n}When creating a AAA game we can also use "
            "the R&D lab to develop a special marketing campaign which greatly enhances the hype around the "
            "game.");
        if (company.flags.hwLabUnlocked)
            text += "\n" + localize(
                               "The hardware lab can also be used to develop special hardware products such "
                               "as keyboard, mice and headsets that are sold with the game.");
        company.notifications.push_back(labStory(std::move(text)));
    };
}

// These are offered once for each AAA game. A cancelled one is not offered again.
void Research::attachGameProjectRules() {
    const auto onceForEachGame = [](const Item& project, bool GameFlagsType::*done) {
        project->canResearch = [done](const Company& company) {
            const Game* game = company.currentGame.get();
            return game && game->gameSize == GameSize::aaa && !(game->flags.*done);
        };
        project->complete = project->cancel = [done](Company& company) {
            if (company.currentGame) company.currentGame->flags.*done = true;
        };
    };
    onceForEachGame(AAAMarketingCampaign, &GameFlagsType::AAAMarketingCompleted);
    onceForEachGame(AAACustomHardware, &GameFlagsType::AAACustomHardwareCompleted);
    AAACustomHardware->canResearch = [offered = AAACustomHardware->canResearch](const Company& company) {
        return company.flags.hwLabUnlocked && offered(company);
    };
}

void Research::checkForNewResearch() {
    Company& company = *gameManager_->company;
    const Items startParts = StartEngineParts(), engineParts = general_->getAvailableEngineParts(company);
    const bool canDevelopEngine = company.canDevelopEngine();
    std::string text = localize("New research available:");
    const std::size_t before = company.availableResearch.size();
    for (const Item& item : allItems_) {
        const bool isKnown = contains(startParts, item) || contains(engineParts, item) ||
                             contains(company.researchCompleted, item) ||
                             contains(company.availableResearch, item);
        if (isKnown || !item->canResearch || (item->v && !canDevelopEngine) || !item->canResearch(company))
            continue;
        company.availableResearch.push_back(item);
        text += "\n" + item->NameLocalized();
    }
    if (company.availableResearch.size() > before) {
        const auto news = write({.header = localize("New Research!", "heading"),
                                 .text = text,
                                 .icon = NotificationIconType::Unlock});
        news->sound = "research";
        company.notifications.push_back(news);
    }
    _checkForNewLabResearch(company);
}

void Research::_checkForNewLabResearch(Company& company) {
    if (!company.flags.rndLabUnlocked) return;
    std::string names;
    for (const Item& project : bigProjectsList_) {
        auto& shown = company.flags.bigProjectsResearchActiveShown;
        if (!project->canResearch(company) || contains(shown, project->id)) continue;
        shown.push_back(project->id);
        names += "\n" + project->NameLocalized();
    }
    if (names.empty()) return;
    company.notifications.push_back(write({.header = localize("R&D lab"),
                                           .text = localize("New research available:") + "\n" + names,
                                           .icon = NotificationIconType::Unlock}));
}

}  // namespace Quorvane::KVT
