#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"

// What a save keeps of the people in the office.
namespace Quorvane::KVT {

struct BitmapAnimationSaveState {
    double alpha = 0;
    std::string currentAnimation;
    int currentFrame = 0;  // within the animation
    bool paused = false;
    std::optional<std::vector<std::string>> storyBoard;  // none: no callback at its end
    REFLECT(BitmapAnimationSaveState, alpha, currentAnimation, currentFrame, paused, storyBoard);
    NULL_WHEN_EMPTY(currentAnimation);
};

// One gain of a training: points for technology "t", design "d", research "r" or speed "s".
struct UpdateFactorType {
    double p = 0;
    std::string t;
    double o = 0;  // the skill's points before it

    std::string ToString() const;
    REFLECT(UpdateFactorType, p, t, o);
};

struct TrainingStateSaveData {
    double start = 0;
    std::vector<UpdateFactorType> updates;
    REFLECT(TrainingStateSaveData, start, updates);
};

enum class CharacterIconState {
    None,
    NewlyHired,
    Research,
    Train,
    Exhausted,
    Vacation,
    LabWorker,
    GameReport
};

ENUM_NAMES(CharacterIconState, None, NewlyHired, Research, Train, Exhausted, Vacation, LabWorker, GameReport);

struct CharacterOverlaySaveState {
    using Layer = std::optional<BitmapAnimationSaveState>;

    Layer drawNotepadAnimation, notepadImage, pongAnimation, screenAnimation, sitBackAnimation,
        thinkingAnimation, typingAnimation;
    std::optional<TrainingStateSaveData> currentTraining;
    CharacterIconState iconState = CharacterIconState::None;
    REFLECT(CharacterOverlaySaveState, drawNotepadAnimation, notepadImage, pongAnimation, screenAnimation,
            sitBackAnimation, thinkingAnimation, typingAnimation, currentTraining, iconState);
};

struct ProjectWorkerVisualState {
    double progressF = 0;  // of the next point
    REFLECT(ProjectWorkerVisualState, progressF);
};

// A member of a laboratory's crew.
struct ProjectWorkerVisualSaveData {
    double alpha = 0, efficiency = 0;
    std::optional<float> efficiencyBarAlpha;
    int id = 0;
    double progress = 0;
    ProjectWorkerVisualState state;
    std::optional<BitmapAnimationSaveState> visualData;
    int zone = 0;  // a laboratory's Zone
    REFLECT(ProjectWorkerVisualSaveData, alpha, efficiency, efficiencyBarAlpha, id, progress, state,
            visualData, zone);
};

struct SaveDataLevelOverlay {
    REFLECT(SaveDataLevelOverlay);
};

}  // namespace Quorvane::KVT
