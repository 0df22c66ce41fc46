#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class Company;
class Game;
class GameController;
class GameManager;
class General;
class PanelMain;
class Research;
class Sound;
class Training;
class Tutorial;
class UI;

// One entry of the command menu.
struct MenuCommand {
    std::string_view caption, icon;
    bool isOffered = false;
    std::function<void()> action{};
    std::string value{};  // takes the place of {0} in the caption
};

// What the player can order with a tap on the office: a list with a fixed place for each command.
class OfficeCommands {
public:
    using Member = std::shared_ptr<Character>;
    using Commands = std::vector<MenuCommand>;

    // Those of the company, those of a staff member or, in the garage, both.
    Commands primary(const Member& target) const;
    Commands laboratory(int zone) const;

private:
    void addCompanyCommands(Commands& commands) const;
    void addDevelopmentCommands(Commands& commands) const;
    void addMemberCommands(Commands& commands, const Member& target) const;
    bool canStartWork() const;
    bool isCompleted(const std::shared_ptr<struct ResearchItem>& item) const;

    void order(std::string_view header) const;  // opens the screen of a notification's header
    void developNewGame() const;
    void findContracts(std::string_view type) const;
    void openHistory() const;
    void developFrom(bool isPack) const;  // a released game that the player chooses
    void generateReport(const Member& target) const;
    void developPatch(const Member& target) const;
    void research(const Member& target) const;
    void train(const Member& target) const;
    void sendOnVacation(const Member& target) const;
    Company& company() const;

    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<Research> research_;
    engine::Inject<Sound> sound_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<UI> ui_;
};

}  // namespace Quorvane::KVT
