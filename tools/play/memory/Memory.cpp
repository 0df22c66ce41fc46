#include "play/memory/Memory.h"

#include <algorithm>
#include <exception>
#include <iterator>
#include <utility>

#include "model/Company.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"

namespace elephant {

static constexpr std::string_view markPrefix = "bout ";

static State stateOf(const auto& company) {
    State state{company.uid, company.name, {}};
    for (const auto& [flag, isSet] : company.flags.boolFlags)
        if (flag.starts_with(markPrefix)) state.bouts.insert(std::stoi(flag.substr(markPrefix.size())));
    return state;
}

State State::of(const Quorvane::KVT::Company& company) { return stateOf(company); }

State State::of(const std::string& saveText) try {
    return stateOf(Quorvane::KVT::fromSaveText(saveText).company.value());
} catch (const std::exception&) {
    return {};
}

void State::mark(Quorvane::KVT::Company& company, int bout) {
    company.flags.boolFlags[std::string(markPrefix) + std::to_string(bout)] = true;
}

void Memory::take(const Memory& shared) {
    const Memory own = std::exchange(*this, shared);
    lastStart_ = own.lastStart_;
    isCloudRead = own.isCloudRead;
}

void Memory::promise(const State& state, const std::string& machine, const std::string& reason) {
    const auto given = givenUp_.find(state.uid);
    if (given != givenUp_.end() && std::ranges::count(given->second, state.last())) return;
    if (std::ranges::count(passedOver_, state.last())) return;  // nothing was played since
    std::erase_if(promises_, [&](const Promise& former) {
        return former.uid == state.uid && state.includes(former.bout) &&
               (former.machine == machine || former.cloudSince);
    });
    promises_.push_back({state.uid, state.name, machine, reason, state.last(), 0});
}

void Memory::replace(const State& state, const std::string& machine, const std::string& reason) {
    std::erase_if(promises_, [&](const Promise& former) {
        return former.machine == machine && former.reason == reason;
    });
    promise(state, machine, reason);
}

static bool holds(const std::vector<State>& states, const Promise& promise) {
    return std::ranges::any_of(
        states, [&](const State& state) { return state.uid == promise.uid && state.includes(promise.bout); });
}

void Memory::goBack(const std::vector<State>& from, const State& to, const std::string& machine,
                    const std::vector<State>& allStored) {
    for (const State& each : allStored)
        if (each.uid == to.uid && !to.includes(each.last())) passedOver_.push_back(each.last());
    std::erase_if(promises_, [&](const Promise& former) {
        return former.uid == to.uid &&
               (!allStored.empty() || former.machine == machine || holds(from, former));
    });
    std::erase(passedOver_, to.last());
}

void Memory::giveUp(const State& shown) {
    std::erase_if(promises_, [&](const Promise& promise) {
        return promise.uid == shown.uid && shown.includes(promise.bout);
    });
    std::ranges::copy(shown.bouts, std::back_inserter(givenUp_[shown.uid]));
}

void Memory::noteCloud(const std::vector<State>& states, const std::string& machine) {
    for (Promise& promise : promises_)
        if (!promise.cloudSince && promise.machine == machine && holds(states, promise))
            promise.cloudSince = starts_;
}

void Memory::loseCloud(const std::vector<State>& states) {
    // Where a file was damaged, the cloud may have had the only whole one.
    std::erase_if(promises_, [&](const Promise& promise) {
        return promise.cloudSince && std::ranges::count(repaired_, promise.machine) &&
               !holds(states, promise);
    });
    for (Promise& promise : promises_)
        if (!holds(states, promise)) promise.cloudSince = 0;
}

std::vector<std::string> Memory::findBroken(const std::vector<State>& states, const std::string& machine,
                                            bool isFull) {
    std::vector<std::string> found;
    const bool isDamaged = std::erase(damaged_, machine) > 0;
    if (isDamaged) repaired_.push_back(machine);
    std::erase_if(promises_, [&](const Promise& promise) {
        const bool isKnown = isCloudRead && promise.cloudSince && promise.cloudSince < lastStart_;
        const bool isAnyThere = std::ranges::count(states, promise.uid, &State::uid) > 0;
        // What is left of a company whose tile was overwritten, or whose files were damaged here, waits for a
        // slot, too.
        const bool isLeft =
            givenUp_.contains(promise.uid) || (promise.cloudSince && std::ranges::count(repaired_, machine));
        const bool mayWait = isFull && !isAnyThere && isLeft;
        const bool isDue = !mayWait && (promise.machine == machine || (isKnown && (isAnyThere || !isFull)));
        if (!isDue || holds(states, promise)) return false;
        if (promise.cloudSince && !isCloudRead && std::ranges::count(repaired_, machine)) return false;
        if (!promise.cloudSince && isDamaged) return true;
        found.push_back((isAnyThere ? "LOST weeks, " : "LOST company, ") + promise.reason + ": " +
                        promise.name);
        return true;
    });
    return found;
}

}  // namespace elephant
