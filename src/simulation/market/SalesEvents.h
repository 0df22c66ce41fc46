#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"
#include "simulation/market/MissionFocus.h"

namespace Quorvane::KVT {

class Company;
class Game;
struct InterviewSource;
struct ResearchItem;

// What can push a week's sales up or down, each with a story: records, interviews, top scores. The results
// are factors; none means that nothing happened. Virtual operations are seams for tests.
class SalesEvents {
public:
    virtual ~SalesEvents() = default;

    virtual std::optional<double> getSaleRecord(Company& company, Game& game);
    virtual double getHypedGameEvent(Company& company, Game& game);
    virtual std::optional<double> getTopScoreSalesEvent(Company& company, Game& game);
    virtual std::optional<double> getEarlySalesEvents(Company&, Game&) { return {}; }

    // The press that interviews and reviews; it grows over the years.
    std::vector<InterviewSource> getPossibleSources(const Company& company) const;
    // Empty for a game without a strength to praise.
    std::string generateReviewMessage(const Company& company, const Game& game);
    std::string getCoreReviewMessageFromMission(const ResearchItem& mission);

private:
    std::optional<double> getCompanyRecord(Company& company, const Game& game);
    std::optional<double> getIndustryRecord(Company& company, Game& game);

    MissionFocus focus_;
};

}  // namespace Quorvane::KVT
