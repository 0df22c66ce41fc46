#pragma once

#include <memory>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Services.h"

namespace Quorvane::Common {
class AbstractUIPanel;
}

namespace Quorvane::KVT {

class Character;
class Company;
class Game;
class GameController;
class GameGenre;
class GameManager;
class Missions;
class Tutorial;
struct ResearchItem;
struct StageMission;

// Makes companies and games to try things out with. Nothing in the game itself calls it.
class DebugPanel : public engine::Component {
public:
    using FeatureLog = std::vector<std::shared_ptr<ResearchItem>>;

    std::shared_ptr<Company> CreateDebugCompany();  // becomes the running one
    std::shared_ptr<Character> DebugCreateCharacter(Company& company, std::string_view debugId);
    void DebugCreateGameLibrary(Company& company, int count);
    std::shared_ptr<Game> DebugCreateTestGame(Company& company, int debugId);
    static void AddStageMissionsToFeatureLog(FeatureLog& featureLog,
                                             const std::vector<std::shared_ptr<StageMission>>& missions);

    Common::AbstractUIPanel* Panel() const;

    void awake() override { setEnabled(false); }

private:
    engine::Inject<GameController> gameController_;
    engine::Inject<GameGenre> genre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Missions> missions_;
    engine::Inject<Tutorial> tutorial_;
};

}  // namespace Quorvane::KVT
