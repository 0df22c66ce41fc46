#pragma once

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

enum class ResearchCategory {
    AI,
    Cash,
    Dialogues,
    Engine,
    Gameplay,
    General,
    Graphic,
    LevelDesign,
    Research,
    Sound,
    Story,
    WorldDesign
};
ENUM_NAMES(ResearchCategory, AI, Cash, Dialogues, Engine, Gameplay, General, Graphic, LevelDesign, Research,
           Sound, Story, WorldDesign);

}  // namespace Quorvane::KVT
