/*
 * Holds what is known of a platform: its dates, its fit with genres and audiences, its units and
 * its sales and upkeep logs. One struct serves bought and self-built platforms alike, so many
 * fields may simply rest at their defaults. It computes nothing; games point to it and other
 * classes read the weightings.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "model/Date.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {

// Ties an amount to a date; a platform keeps a list of these.
struct MarketKeyPointType {
    Date date;
    double amount = 0;  // millions of units
    REFLECT(MarketKeyPointType, date, amount);
};

// A platform of the market, or a console that the company built itself.
struct PlatformType {
    std::string id, name, company;
    double startAmount = 0, unitsSold = 0;  // millions of units at the release and at the retirement
    std::int64_t licencePrize = 0;
    Date published, platformRetireDate;
    std::int64_t developmentCosts = 0;
    // While empty, GameGenre::getGenreWeighting logs an error and uses 1.
    std::optional<GenreWeightings> genreWeightings;
    std::optional<AudienceWeightings> audienceWeightings;
    int techLevel = 0;

    bool isCustom = false;
    std::string iconUri;
    bool isGoodTech = false;
    double featureFactor = 0, qF = 0, successFactor = 0;
    int version = 0;
    bool saleCancelled = false;
    std::vector<std::string> imageDates;
    double currentSalesCash = 0;
    std::vector<MarketKeyPointType> marketKeyPoints;
    bool soldOut = false, firstSales = false;
    // Optional, so that no amount at all differs from an amount of 0.
    std::optional<double> nextSalesCash;
    std::vector<double> salesCashLog;
    std::optional<double> maintenancePoints;
    std::vector<double> maintenanceLog;
    double repairPoints = 0;
    std::vector<double> repairPointsLog;
    double currentUnitsSold = 0;
    // Starts at 1, unlike the other figures, which start at 0.
    double satisFaction = 1;

    const std::string& Name() const { return name; }
    std::string ToString() const { return "PlatformType(id: " + id + ")"; }
    // Name() is listed beside the field name, so both spellings are reflected.
    REFLECT(PlatformType, id, name, company, startAmount, unitsSold, licencePrize, published,
            platformRetireDate, developmentCosts, genreWeightings, audienceWeightings, techLevel, isCustom,
            iconUri, isGoodTech, featureFactor, qF, successFactor, version, saleCancelled, imageDates,
            currentSalesCash, marketKeyPoints, soldOut, firstSales, nextSalesCash, salesCashLog,
            maintenancePoints, maintenanceLog, repairPoints, repairPointsLog, currentUnitsSold, satisFaction,
            Name());
    // Only these two lists treat empty as null; the other vectors are not named here.
    NULL_WHEN_EMPTY(marketKeyPoints, repairPointsLog);
};

}  // namespace Quorvane::KVT
