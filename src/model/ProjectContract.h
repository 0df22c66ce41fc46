#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Paid work for others: a job with design and technology points to deliver, or a game for a publisher.
struct ProjectContract {
    static constexpr const char* typeGameContract = "gameContract";

    std::string name, description;
    double requiredD = 0, requiredT = 0, spawnedD = 0, spawnedT = 0;
    double payment = 0, penalty = 0;
    int weeksToFinish = 0;
    double tF = 0, dF = 0, rF = 0;
    std::string size;
    std::string id;  // of the family of offers
    int index = 0;
    bool skip = false;  // done already in this period
    std::string type;   // empty: contract work, not a publisher's game
    double minScore = 0;
    double remainingD = 0, remainingT = 0;              // still to produce
    double visualDRemaining = 0, visualTRemaining = 0;  // including bubbles in flight
    double startTime = 0;
    std::string topic, genre, secondGenre, platform, gameAudience, gameSize;  // what a publisher wants
    int refNumber = 0;
    double royaltyRate = 0;
    std::string publisher;
    bool isGenericContract = false;
    bool disabled = false;
    std::function<void()> accept, complete;
    std::function<void(ProjectContract&)> tryEnable;

    REFLECT(ProjectContract, name, description, requiredD, requiredT, spawnedD, spawnedT, payment, penalty,
            weeksToFinish, tF, dF, rF, size, id, index, skip, type, minScore, remainingD, remainingT,
            visualDRemaining, visualTRemaining, startTime, topic, genre, secondGenre, platform, gameAudience,
            gameSize, refNumber, royaltyRate, publisher, isGenericContract, disabled);
    NULL_WHEN_EMPTY(size, type, topic, genre, secondGenre, platform, gameAudience, gameSize, publisher);
};

// What a family of offers remembers, so that its offers stay the same for a while.
struct ProjectContractSettings {
    struct Exclude {
        std::string genre, topic;
        REFLECT(Exclude, genre, topic);
    };
    std::string id;
    std::optional<std::int64_t> seed;
    double expireBy = 0;
    std::vector<int> contractsDone;
    bool initialSettings = false;
    std::vector<std::string> topics, researchedTopics, platforms;
    std::vector<Exclude> excludes;
    REFLECT(ProjectContractSettings, id, seed, expireBy, contractsDone, initialSettings, topics,
            researchedTopics, platforms, excludes);
    NULL_WHEN_EMPTY(topics, researchedTopics, platforms, excludes);
};

struct ContractsPublisher {
    double expireBy = 0;
    REFLECT(ContractsPublisher, expireBy);
};

// What a staff member has done for the running contract, with fractions.
struct ContractProgressType {
    double d = 0, t = 0, r = 0;
    REFLECT(ContractProgressType, d, t, r);
};

}  // namespace Quorvane::KVT
