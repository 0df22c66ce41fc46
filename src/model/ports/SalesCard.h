#pragma once

#include <optional>
#include <string>
#include <vector>

namespace Quorvane::KVT {

class Game;
struct PlatformType;

// What the sales card of a game or an own console shows.
struct SalesCard {
    static constexpr double consolePrice = 50;
    static constexpr std::size_t maxWeeks = 29;  // on a card, and so in the logs behind it

    static SalesCard of(const Game& game);
    static SalesCard of(const PlatformType& console);

    double unitsAfterThisWeek() const;

    std::string id{}, title{};
    double unitsSold = 0;
    double currentSalesRank = -1;  // -1: not in the charts
    std::vector<double> salesCashLog{};
    std::optional<double> nextSalesCash{};  // the company's share of this week's sales
    double unitPrice = 0;
    std::optional<double> nextMaintenance{};
    std::vector<double> maintenanceLog{};
    std::optional<double> royaltyRate{};
};

}  // namespace Quorvane::KVT
