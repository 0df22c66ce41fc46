#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::KVT {

struct PlatformType;

// What the sales card of a game or a console shows.
struct SalesCard {
    std::string id, title;
    double currentSalesCash = 0, totalSalesCash = 0, unitsSold = 0;
    double currentSalesRank = -1;  // -1: not in the charts
    std::vector<double> salesCashLog;
    std::optional<double> nextSalesCash;
    double unitPrice = 0;
    std::optional<double> nextMaintenance;
    std::vector<double> maintenanceLog;
    std::optional<double> royaltyRate;
};

// Opens the screens and dialogs that notifications and commands ask for.
class UI {
public:
    virtual ~UI() = default;

    virtual void repositionBoostOverlays() = 0;

    virtual void addSalesCard(const SalesCard&) {}
    virtual void updateSalesCard(const SalesCard&) {}
    virtual void removeSalesCard(std::string_view, bool /*animate*/) {}
    virtual void updateMaintenanceCard(const PlatformType&) {}
    virtual void removeMaintenanceCard(const PlatformType&) {}

    static std::string getShortNumberString(double value);  // 1.2K, 3.4M
    static std::string getLongNumberString(double value);   // 1,234

    static std::string getRandomMaleFirstName();
    static std::string getRandomFemaleFirstName();
};

}  // namespace Quorvane::KVT
