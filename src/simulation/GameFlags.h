#pragma once

namespace Quorvane::KVT {

// Switches for development and the factors by which size and platforms stretch a game's work. Nothing changes
// them while the game runs.
struct GameFlags {
    bool DEBUG = false;
    bool TUTORIAL_DISABLED = false;
    bool CONFERENCE_DISABLED = false;
    bool GAME_OVER_DISABLED = false;
    bool BUBBLE_SOUND_AT_SPAWN_TIME = true;
    bool BUBBLE_SOUND_AT_END_OF_ANIMATION = true;
    double SMALL_GAME_DURATION_FACTOR = 1;
    double MEDIUM_GAME_DURATION_FACTOR = 2;
    double LARGE_GAME_DURATION_FACTOR = 3;
    double AAA_GAME_DURATION_FACTOR = 6;
    double MULTIPLATFORM_DURATION_FACTOR = 1.45;  // for each further platform
    double MULTIPLATFORM_WEIGHTING = 0.7;
    double SMALL_GAME_POINTS_FACTOR = 1;
    double MEDIUM_GAME_POINTS_FACTOR = 1.2;
    double LARGE_GAME_POINTS_FACTOR = 1.4;
    double AAA_GAME_POINTS_FACTOR = 1.8;
    int CONSOLE_SALES_LENGTH = 144;  // weeks
    int MAIN_MISSIONS_PER_GAME = 9;
    bool RANDOMIZE_TOPICS = true;
    bool GROUP_POINTS = true;
    bool SKIP_FRAME = false;
    bool LIMIT_SPAWN_SOUNDS = false;
    bool LIMIT_SOUND_INSTANCE = false;
    bool SLOWDOWN_BASEIMAGE = false;
    bool EDITOR_SUPER_EXP_MODE_FEATURES = false;
    bool EDITOR_SUPER_EXP_MODE_STAFF = false;
};

}  // namespace Quorvane::KVT
