#pragma once

#include <memory>

#include "engine/data/Reflect.h"
#include "model/ResearchItem.h"

namespace Quorvane::KVT {

// What the research file holds. Lists on the screens have the features in this order.
struct ResearchItems {
    using Item = std::shared_ptr<ResearchItem>;

    Item ResearchTopicItem, CustomEngine;

    // What a game or its engine can have. ResearchRules.cpp says when each can be researched.
    Item saveGame, Multiplayer, VideoPlayback, BasicPhysics, OnlinePlay, AdvancedPhysics, MMOSupport,
        saveToCloud, ModSupport, sdk, MultiPlatformOptimized;
    Item GameTutorials, BetterUI, Achievements, characterProgression, SkillTrees, CoOp, vrHeadset;
    Item linearStory, branchedStory, simpleCutScenes, advancedCutScenes, fullMotionVideo, interactiveStory,
        moralChoices, immersiveStoryTelling, reactiveQuests;
    Item betterDialogs, dialogueTree, voiceOver, simpleBodyLanguage, advancedBodyLanguage,
        celebrityVoiceActing, realisticBodyLanguage;
    Item levelEditor, easterEggs, miniGames, dynamicEnvironment, noLoadingScreens;
    Item simpleAI, AI, AICompanions, SelfLearningAI;
    Item openWorld, dayNightCycle, richBackStory, virtualEconomy, realisticWeather, dynamicWorld;
    Item textGraphics, TwoDGraphicsV1, TwoDGraphicsV2, TwoDGraphicsV3, TwoDGraphicsV4, TwoDGraphicsV5;
    Item ThreeDGraphicsV1, ThreeDGraphicsV2, ThreeDGraphicsV3, ThreeDGraphicsV4, ThreeDGraphicsV5,
        ThreeDGraphicsV6, ThreeDGraphicsV7, stereoScopic3D;
    Item simpleSounds, mono, stereo, soundTrack, surround, orchestralSoundtrack;

    Item TargetAudience, MediumSizeGames, LargeSizeGames, Sequels, CasualGames, Marketing, MultiGenre,
        expansionPack, MultiPlatform;
    Item ProductPlacement1;

    // The big projects of the labs.
    Item AAAMarketingCampaign, AAACustomHardware, ownConvention, opportunityInternet, grid,
        ThreeDGraphicsV6Project, ThreeDGraphicsV7PRoject, sublicenseEngines, hardware, MMO, AAA;

    REFLECT(ResearchItems, ResearchTopicItem, CustomEngine, saveGame, Multiplayer, VideoPlayback,
            BasicPhysics, OnlinePlay, AdvancedPhysics, MMOSupport, saveToCloud, ModSupport, sdk,
            MultiPlatformOptimized, GameTutorials, BetterUI, Achievements, characterProgression, SkillTrees,
            CoOp, vrHeadset, linearStory, branchedStory, simpleCutScenes, advancedCutScenes, fullMotionVideo,
            interactiveStory, moralChoices, immersiveStoryTelling, reactiveQuests, betterDialogs,
            dialogueTree, voiceOver, simpleBodyLanguage, advancedBodyLanguage, celebrityVoiceActing,
            realisticBodyLanguage, levelEditor, easterEggs, miniGames, dynamicEnvironment, noLoadingScreens,
            simpleAI, AI, AICompanions, SelfLearningAI, openWorld, dayNightCycle, richBackStory,
            virtualEconomy, realisticWeather, dynamicWorld, textGraphics, TwoDGraphicsV1, TwoDGraphicsV2,
            TwoDGraphicsV3, TwoDGraphicsV4, TwoDGraphicsV5, ThreeDGraphicsV1, ThreeDGraphicsV2,
            ThreeDGraphicsV3, ThreeDGraphicsV4, ThreeDGraphicsV5, ThreeDGraphicsV6, ThreeDGraphicsV7,
            stereoScopic3D, simpleSounds, mono, stereo, soundTrack, surround, orchestralSoundtrack,
            TargetAudience, MediumSizeGames, LargeSizeGames, Sequels, CasualGames, Marketing, MultiGenre,
            expansionPack, MultiPlatform, ProductPlacement1, AAAMarketingCampaign, AAACustomHardware,
            ownConvention, opportunityInternet, grid, ThreeDGraphicsV6Project, ThreeDGraphicsV7PRoject,
            sublicenseEngines, hardware, MMO, AAA);
};

}  // namespace Quorvane::KVT
