#pragma once

#include <optional>

namespace Quorvane::KVT {

class Company;
class Game;

// What can push a week's sales up or down: records, interviews, top scores.
class SalesEvents {
public:
    virtual ~SalesEvents() = default;

    virtual std::optional<double> getSaleRecord(Company& company, Game& game) = 0;
    virtual double getHypedGameEvent(Company& company, Game& game) = 0;
    virtual std::optional<double> getTopScoreSalesEvent(Company& company, Game& game) = 0;
    virtual std::optional<double> getEarlySalesEvents(Company& company, Game& game) = 0;
};

}  // namespace Quorvane::KVT
