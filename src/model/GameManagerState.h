#pragma once

#include <string>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// The state of the development of a game.
enum class GameManagerState {
    GameStarting,
    Idle,
    CreateGame,
    GameDefinition,
    PickWorkItems,
    ExecuteWorkItems,
    ReleaseGame
};
ENUM_NAMES(GameManagerState, GameStarting, Idle, CreateGame, GameDefinition, PickWorkItems, ExecuteWorkItems,
           ReleaseGame);

struct GameManagerFlags {
    bool selectGameActive = false;  // the player chooses a released game for a sequel or a pack
    bool createPack = false;
    float gameLengthModifier = 1.16667f;
    bool sequel = false;
    std::string selectedGameId;
    bool achievementsDisabled = false;
    REFLECT(GameManagerFlags, selectGameActive, createPack, gameLengthModifier, sequel, selectedGameId,
            achievementsDisabled);
    NULL_WHEN_EMPTY(selectedGameId);
};

}  // namespace Quorvane::KVT
