#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "model/persistence/SaveGameData.h"
#include "play/memory/Computer.h"

namespace elephant {

// What a player can do to a company and its saves, by taps, and what can happen to the computer meanwhile.
struct Action {
    std::string name;
    double weight;  // how often somebody does it who plays at random
    std::function<void()> run;
};
using Actions = std::vector<Action>;

class Actor {
public:
    explicit Actor(Computer& computer) : computer_(computer) {}

    Actions possible();  // now

    bool mayFillDisk = true, mayTurnClock = true, mayDamage = false;

private:
    void addMishaps(Actions& actions);
    void addTiles(Actions& actions);
    void addScreen(Actions& actions);
    void addOffice(Actions& actions);

    std::function<void()> tap(std::string path);
    std::function<void()> goBackTo(std::string path);  // by a tap that chooses an earlier state
    void play();
    void goOn(const std::string& button);  // with the company that the screen names
    void tapToOpen(const std::string& uid, engine::Object& button);
    void save();
    void found();
    void openMenu();
    void goThroughBankruptcy(const std::string& button);
    void answerYes();
    void answerNo();
    void import(const std::string& slot);
    void giveUp(const Quorvane::KVT::SaveGameData& saveGame);

    Computer& computer_;
    Quorvane::KVT::SaveGameData tapped_;  // tile
    int companies_ = 0;
};

}  // namespace elephant
