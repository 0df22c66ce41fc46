#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {
class Company;
}

namespace elephant {

// A company as a save text or the running game holds it. Each bout of play has a number, which the company's
// flags keep, so a state tells every bout that led to it.
struct State {
    std::string uid, name;
    std::set<int> bouts;

    static State of(const Quorvane::KVT::Company& company);
    static State of(const std::string& saveText);  // without a uid when it cannot be read
    static void mark(Quorvane::KVT::Company& company, int bout);
    int last() const { return bouts.empty() ? 0 : *bouts.rbegin(); }
    bool includes(int bout) const { return bout == 0 || bouts.contains(bout); }
};

// The state that a player may rely on to find again.
struct Promise {
    std::string uid, name, machine, reason;
    int bout = 0, cloudSince = 0;  // the count of starts when it was first seen there; 0: it is not there
    REFLECT(Promise, uid, name, machine, reason, bout, cloudSince);
};

// What was played on all machines.
class Memory {
public:
    void take(const Memory& shared);  // from another machine
    int countBout() { return ++bouts_; }
    int countStart() { return lastStart_ = ++starts_; }
    int starts() const { return starts_; }
    void promise(const State& state, const std::string& machine, const std::string& reason);
    // It takes the place of what the machine stored last for the same reason.
    void replace(const State& state, const std::string& machine, const std::string& reason);
    // The player has chosen an earlier state than these, and knows of those on this machine, or of all that
    // are stored anywhere.
    void goBack(const std::vector<State>& from, const State& to, const std::string& machine,
                const std::vector<State>& allStored = {});
    void giveUp(const State& shown);  // what was played on elsewhere stays
    // A file was damaged there: its next look excuses whatever is missing, unless the cloud has it.
    void excuse(const std::string& machine) { damaged_.push_back(machine); }
    // What the machine itself finds there after its work. Another one may not have finished: its table of
    // saves follows the texts.
    void noteCloud(const std::vector<State>& states, const std::string& machine);
    void loseCloud(const std::vector<State>& states);  // only these are left there
    bool isCloudRead = true;  // by the running program, whose start then read what the others had stored
    // Forgets the promises that these states, which a machine offers, don't hold, and describes them. If all
    // its slots are in use, it need not have what others have founded.
    std::vector<std::string> findBroken(const std::vector<State>& states, const std::string& machine,
                                        bool isFull);

private:
    int bouts_ = 0, starts_ = 0;
    int lastStart_ = 0;  // of this machine
    std::vector<Promise> promises_;
    std::vector<std::string> damaged_;                 // machines
    std::vector<std::string> repaired_;                // machines whose damaged files the cloud has replaced
    std::vector<int> passedOver_;                      // the last bouts of states that were stored
    std::map<std::string, std::vector<int>> givenUp_;  // bouts, by uid

public:
    REFLECT(Memory, bouts_, starts_, promises_, damaged_, repaired_, passedOver_, givenUp_);
};

}  // namespace elephant
