#pragma once

#include <memory>
#include <vector>

#include "engine/data/Reflect.h"
#include "model/ResearchItem.h"

// What a game or its engine can have, in the order of the lists: an X macro, which applies the macro FEATURE
// to each name in the research file, and to the level that its development mission must have passed to open
// it. What has 0 needs no research, or ResearchRules.cpp says what opens it.
#define GAME_FEATURES(FEATURE)         \
    FEATURE(saveGame, 0)               \
    FEATURE(Multiplayer, 3)            \
    FEATURE(VideoPlayback, 4)          \
    FEATURE(BasicPhysics, 5)           \
    FEATURE(OnlinePlay, 6)             \
    FEATURE(AdvancedPhysics, 8)        \
    FEATURE(MMOSupport, 0)             \
    FEATURE(saveToCloud, 5)            \
    FEATURE(ModSupport, 5)             \
    FEATURE(sdk, 0)                    \
    FEATURE(MultiPlatformOptimized, 0) \
    FEATURE(GameTutorials, 1)          \
    FEATURE(BetterUI, 2)               \
    FEATURE(Achievements, 5)           \
    FEATURE(characterProgression, 3)   \
    FEATURE(SkillTrees, 6)             \
    FEATURE(CoOp, 7)                   \
    FEATURE(vrHeadset, 0)              \
    FEATURE(linearStory, 0)            \
    FEATURE(branchedStory, 3)          \
    FEATURE(simpleCutScenes, 2)        \
    FEATURE(advancedCutScenes, 4)      \
    FEATURE(fullMotionVideo, 5)        \
    FEATURE(interactiveStory, 6)       \
    FEATURE(moralChoices, 6)           \
    FEATURE(immersiveStoryTelling, 7)  \
    FEATURE(reactiveQuests, 8)         \
    FEATURE(betterDialogs, 2)          \
    FEATURE(dialogueTree, 3)           \
    FEATURE(voiceOver, 5)              \
    FEATURE(simpleBodyLanguage, 5)     \
    FEATURE(advancedBodyLanguage, 6)   \
    FEATURE(celebrityVoiceActing, 7)   \
    FEATURE(realisticBodyLanguage, 8)  \
    FEATURE(levelEditor, 2)            \
    FEATURE(easterEggs, 4)             \
    FEATURE(miniGames, 5)              \
    FEATURE(dynamicEnvironment, 6)     \
    FEATURE(noLoadingScreens, 7)       \
    FEATURE(simpleAI, 1)               \
    FEATURE(AI, 3)                     \
    FEATURE(AICompanions, 4)           \
    FEATURE(SelfLearningAI, 8)         \
    FEATURE(openWorld, 2)              \
    FEATURE(dayNightCycle, 3)          \
    FEATURE(richBackStory, 4)          \
    FEATURE(virtualEconomy, 5)         \
    FEATURE(realisticWeather, 6)       \
    FEATURE(dynamicWorld, 7)           \
    FEATURE(textGraphics, 0)           \
    FEATURE(TwoDGraphicsV1, 0)         \
    FEATURE(TwoDGraphicsV2, 0)         \
    FEATURE(TwoDGraphicsV3, 0)         \
    FEATURE(TwoDGraphicsV4, 0)         \
    FEATURE(TwoDGraphicsV5, 0)         \
    FEATURE(ThreeDGraphicsV1, 0)       \
    FEATURE(ThreeDGraphicsV2, 0)       \
    FEATURE(ThreeDGraphicsV3, 0)       \
    FEATURE(ThreeDGraphicsV4, 0)       \
    FEATURE(ThreeDGraphicsV5, 0)       \
    FEATURE(ThreeDGraphicsV6, 0)       \
    FEATURE(ThreeDGraphicsV7, 0)       \
    FEATURE(stereoScopic3D, 6)         \
    FEATURE(simpleSounds, 0)           \
    FEATURE(mono, 1)                   \
    FEATURE(stereo, 3)                 \
    FEATURE(soundTrack, 0)             \
    FEATURE(surround, 5)               \
    FEATURE(orchestralSoundtrack, 6)

// Other unlocks, and the big projects of the labs. ResearchRules.cpp says what opens them.
#define SPECIAL_ITEMS                                                                             \
    TargetAudience, MediumSizeGames, LargeSizeGames, Sequels, CasualGames, Marketing, MultiGenre, \
        expansionPack, MultiPlatform
#define LAB_PROJECTS                                                                   \
    AAAMarketingCampaign, AAACustomHardware, ownConvention, opportunityInternet, grid, \
        ThreeDGraphicsV6Project, ThreeDGraphicsV7PRoject, sublicenseEngines, hardware, MMO, AAA

#define MEMBER(name, level) Item name;
#define NAME(name, level) name,
#define ROW(name, level) {name, level},
#define REFLECT_ALL(...) REFLECT(__VA_ARGS__)

namespace Quorvane::KVT {

struct ResearchItems {
    using Item = std::shared_ptr<ResearchItem>;
    using Items = std::vector<Item>;
    struct Feature {
        Item item;
        int level;
    };

    GAME_FEATURES(MEMBER)
    Item ResearchTopicItem, CustomEngine, SPECIAL_ITEMS, ProductPlacement1, LAB_PROJECTS;

    std::vector<Feature> features() const { return {GAME_FEATURES(ROW)}; }
    Items SpecialItems() const { return {SPECIAL_ITEMS}; }
    Items projects() const { return {LAB_PROJECTS}; }

    REFLECT_ALL(ResearchItems, GAME_FEATURES(NAME) ResearchTopicItem, CustomEngine, SPECIAL_ITEMS,
                ProductPlacement1, LAB_PROJECTS);
};

}  // namespace Quorvane::KVT

#undef GAME_FEATURES
#undef SPECIAL_ITEMS
#undef LAB_PROJECTS
#undef MEMBER
#undef NAME
#undef ROW
#undef REFLECT_ALL
