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
class GameManager;
class General;
class IPanels;
class PanelMain;
class Research;
class Training;
class Tutorial;
class UI;

// One entry of the command menu.
struct MenuCommand {
    std::string_view caption, icon;
    bool isOffered = false;
    std::function<void()> action{};
    std::string value{};  // replaces {0} in the caption
};

// What the player can order with a tap on the office: a list with a fixed slot for each command. A new one
// needs an icon from MEDALLIONS in tools/art/icons.py, a further <MainCommand /> in PanelMain.xml, and one
// more in mainCommandsCount in PanelMain.cpp. Offer at most nine at once: there is no room for more.
class OfficeCommands {
public:
    using Member = std::shared_ptr<Character>;
    using Commands = std::vector<MenuCommand>;

    // The company's commands, the target's or, in the garage, both.
    Commands Primary(const Member& target) const;
    Commands Laboratory(int zone) const;
    bool IsCompanyMenu(const Member& target) const;
    void Order(std::string_view header) const;  // opens the screen of a notification's header

private:
    void AddCompanyCommands(Commands& commands, bool isCompanyMenu) const;
    void AddDevelopmentCommands(Commands& commands, bool canStart) const;
    void AddMemberCommands(Commands& commands, const Member& target) const;
    bool IsCompleted(const std::shared_ptr<struct ResearchItem>& item) const;

    void DevelopNewGame() const;
    void FindContracts(std::string_view type) const;
    void OpenHistory() const;
    void DevelopFrom(bool isPack) const;  // a released game that the player chooses
    void GenerateReport(const Member& target) const;
    void DevelopPatch(const Member& target) const;
    void StartResearch(const Member& target) const;
    void Train(const Member& target) const;
    void SendOnVacation(const Member& target) const;
    Company& CurrentCompany() const;

    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<IPanels> panels_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<Research> research_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<UI> ui_;
};

}  // namespace Quorvane::KVT
