#pragma once

#include <memory>

#include "engine/data/Reflect.h"
#include "model/ResearchItem.h"

namespace Quorvane::KVT {

// What the research file holds: the features and unlocks, then the big projects of the labs.
struct ResearchItems {
    using Item = std::shared_ptr<ResearchItem>;

    Item ResearchTopicItem, CustomEngine;
    Item textGraphics, TwoDGraphicsV1, TwoDGraphicsV2, TwoDGraphicsV3, TwoDGraphicsV4, TwoDGraphicsV5;
    Item ThreeDGraphicsV1, ThreeDGraphicsV2, ThreeDGraphicsV3, ThreeDGraphicsV4, ThreeDGraphicsV5,
        ThreeDGraphicsV6, ThreeDGraphicsV7, stereoScopic3D;
    Item simpleSounds, mono, stereo, soundTrack, surround, orchestralSoundtrack;
    Item simpleAI, AI, AICompanions, SelfLearningAI;
    Item GameTutorials, BetterUI, characterProgression, Achievements, SkillTrees, CoOp, vrHeadset;
    Item saveGame, Multiplayer, VideoPlayback, BasicPhysics, ModSupport, OnlinePlay, AdvancedPhysics,
        saveToCloud, MMOSupport, sdk, MultiPlatformOptimized;
    Item linearStory, simpleCutScenes, branchedStory, advancedCutScenes, fullMotionVideo, interactiveStory,
        moralChoices, immersiveStoryTelling, reactiveQuests;
    Item betterDialogs, dialogueTree, voiceOver, simpleBodyLanguage, advancedBodyLanguage,
        celebrityVoiceActing, realisticBodyLanguage;
    Item openWorld, dayNightCycle, richBackStory, virtualEconomy, realisticWeather, dynamicWorld;
    Item levelEditor, easterEggs, miniGames, dynamicEnvironment, noLoadingScreens;
    Item MediumSizeGames, LargeSizeGames, TargetAudience, Sequels, CasualGames, Marketing, MultiGenre,
        expansionPack, MultiPlatform;
    Item ProductPlacement1;

    Item opportunityInternet, grid, ownConvention, ThreeDGraphicsV6Project, ThreeDGraphicsV7PRoject,
        sublicenseEngines, hardware, MMO, AAA, AAAMarketingCampaign, AAACustomHardware;

    REFLECT(ResearchItems, ResearchTopicItem, CustomEngine, textGraphics, TwoDGraphicsV1, TwoDGraphicsV2,
            TwoDGraphicsV3, TwoDGraphicsV4, TwoDGraphicsV5, ThreeDGraphicsV1, ThreeDGraphicsV2,
            ThreeDGraphicsV3, ThreeDGraphicsV4, ThreeDGraphicsV5, ThreeDGraphicsV6, ThreeDGraphicsV7,
            stereoScopic3D, simpleSounds, mono, stereo, soundTrack, surround, orchestralSoundtrack, simpleAI,
            AI, AICompanions, SelfLearningAI, GameTutorials, BetterUI, characterProgression, Achievements,
            SkillTrees, CoOp, vrHeadset, saveGame, Multiplayer, VideoPlayback, BasicPhysics, ModSupport,
            OnlinePlay, AdvancedPhysics, saveToCloud, MMOSupport, sdk, MultiPlatformOptimized, linearStory,
            simpleCutScenes, branchedStory, advancedCutScenes, fullMotionVideo, interactiveStory,
            moralChoices, immersiveStoryTelling, reactiveQuests, betterDialogs, dialogueTree, voiceOver,
            simpleBodyLanguage, advancedBodyLanguage, celebrityVoiceActing, realisticBodyLanguage, openWorld,
            dayNightCycle, richBackStory, virtualEconomy, realisticWeather, dynamicWorld, levelEditor,
            easterEggs, miniGames, dynamicEnvironment, noLoadingScreens, MediumSizeGames, LargeSizeGames,
            TargetAudience, Sequels, CasualGames, Marketing, MultiGenre, expansionPack, MultiPlatform,
            ProductPlacement1, opportunityInternet, grid, ownConvention, ThreeDGraphicsV6Project,
            ThreeDGraphicsV7PRoject, sublicenseEngines, hardware, MMO, AAA, AAAMarketingCampaign,
            AAACustomHardware);
};

}  // namespace Quorvane::KVT
