#pragma once

#include <optional>
#include <string>
#include <vector>

#include "model/games/Game.h"

namespace Quorvane::KVT {

// Small records that several parts of a save share.
struct SaveParts {
    // A feature of the catalogue, by its id, with what the company has learned of it.
    struct Feature {
        std::string id;
        double experience = 0;
        REFLECT(Feature, id, experience);
    };

    // A piece of work on a game, planned or done.
    struct CompanyFeature {
        std::string id;
        double lastUpdate = 0, progress = 0;
        std::string type, missionType;
        double duration = 0;
        REFLECT(CompanyFeature, id, lastUpdate, progress, type, missionType, duration);
        NULL_WHEN_EMPTY(type, missionType);
    };

    // What a mission has learned, and its share of the work.
    struct MissionXP {
        std::string id;
        double percentage = 0, xp = 0;
        REFLECT(MissionXP, id, percentage, xp);
    };
};

// What a save keeps of a game. Most of a save is games, hence the short names.
struct SaveDataGame {
    double amountSold = 0;
    int bugs = 0;
    std::optional<double> confAmount;
    double costs = 0, currentSales = 0, currentSalesRank = 0;
    int designPoints = 0, engine_id = 0;
    double fansChanged = 0, fansChangeTarget = 0;
    std::vector<SaveParts::CompanyFeature> featureLog;
    std::vector<SaveParts::Feature> features;
    GameFlagsType flags;
    int freeBugCount = 0;
    std::string gameSize;
    std::optional<std::string> genre;
    double hypePoints = 0;
    std::string id;
    double initialSalesRank = 0;
    std::vector<double> maintenanceLog;
    std::vector<std::optional<std::string>> missionLog;
    std::optional<double> nextMaintenance;
    double nextSR = 0;
    std::optional<double> nFC, nS;
    double packReleaseWeek = 0;
    std::vector<std::optional<std::string>> platforms;
    int releaseWeek = 0;
    double researchFactor = 0;
    std::optional<double> revenue;
    bool reviewMessageDisplayed = false;
    std::vector<ReviewType> reviews;
    std::vector<double> salesLog;
    double score = 0;
    std::optional<std::string> secondGenre, sequelTo;
    std::optional<bool> so;  // the oldest saves lack it
    GameState state = GameState::notStarted;
    std::string targetAudience;
    int technologyPoints = 0;
    std::string title;
    std::optional<std::string> topic;
    double topSalesRank = 0, totalSales = 0, unitPrice = 0;
    bool firstSales = false;
    int rank = 0;

    REFLECT(SaveDataGame, amountSold, bugs, confAmount, costs, currentSales, currentSalesRank, designPoints,
            engine_id, fansChanged, fansChangeTarget, featureLog, features, flags, freeBugCount, gameSize,
            genre, hypePoints, id, initialSalesRank, maintenanceLog, missionLog, nextMaintenance, nextSR, nFC,
            nS, packReleaseWeek, platforms, releaseWeek, researchFactor, revenue, reviewMessageDisplayed,
            reviews, salesLog, score, secondGenre, sequelTo, so, state, targetAudience, technologyPoints,
            title, topic, topSalesRank, totalSales, unitPrice, firstSales, rank);
    NULL_WHEN_EMPTY(maintenanceLog);
};

}  // namespace Quorvane::KVT
