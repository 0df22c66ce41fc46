#pragma once

#include <memory>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Game;
class General;
class Missions;
struct MissionSettings;
struct ResearchItem;

// Whether the time that went into the missions of a game suits it.
class MissionFocus {
public:
    using Items = std::vector<std::shared_ptr<ResearchItem>>;

    Items wellFocused(const Game& game) const;
    Items oddlyFocused(const Game& game) const;
    Items forgotten(const Game& game) const;

private:
    template <class Test>
    Items select(const Game& game, Test test) const;
    double getTimeShare(const Game& game, double duration) const;

    engine::Inject<General> general_;
    engine::Inject<Missions> missions_;
    engine::Inject<MissionSettings> settings_;
};

}  // namespace Quorvane::KVT
