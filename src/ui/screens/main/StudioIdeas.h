#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class GameManager;
class Training;

// Something worth doing now, and why.
struct Idea {
    std::string title, reason, icon;
    int urgency = 0;
    std::function<void()> action;
};

// Looks around the studio for what is worth doing this week, the most urgent first.
class StudioIdeas {
public:
    std::vector<Idea> collect() const;

private:
    void addRest(std::vector<Idea>& ideas) const;
    void addRepair(std::vector<Idea>& ideas) const;
    void addNewGame(std::vector<Idea>& ideas) const;

    engine::Inject<GameManager> gameManager_;
    engine::Inject<Training> training_;
};

}  // namespace Quorvane::KVT
