#pragma once

#include <string>
#include <string_view>

#include "content/platforms/PlatformItems.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class GameGenre;
class GameManager;
class General;
struct Date;
struct GameFlags;
struct GameGenreType;

// The platforms of the market, and how well they suit a game.
class Platforms : public PlatformItems {
public:
    List allPlatforms() const;  // early ones first

    // Those that the company can develop for, its own consoles last.
    List getPlatforms(const Company& company, bool includeInactive) const;
    List getPlatformsOnMarket(const Company& company) const;

    double getPublishDate(const PlatformType& platform) const;  // as a week, like all times here
    double getRetireDate(const PlatformType& platform) const;

    // Market sizes are five times the units in use.
    double getMarketSize(const PlatformType& platform, const Company& company) const;
    double getMarketSizeForWeek(const PlatformType& platform, double currentWeek, const Company& company,
                                bool withoutGrid = false) const;
    bool isStrongestPlatform(const PlatformType& platform, double currentWeek, const Company& company) const;
    double getTotalMarketSizePercent(const PlatformType& platform, const Company& company) const;

    double getGenreWeighting(const List& platforms, const GameGenreType* genre,
                             const GameGenreType* secondGenre) const;
    double getAudienceWeighting(const List& platforms, std::string_view audience, bool useRawData) const;
    double getPlatformsAudienceWeighting(const std::optional<AudienceWeightings>& weightings,
                                         std::string_view audience, bool useRawData) const;
    double getNormGenreWeighting(const std::optional<GenreWeightings>& weightings, const GameGenreType* genre,
                                 const GameGenreType* secondGenre) const;
    double getNormalizedGenreWeighting(double weighting) const;
    double getNormalizedAudienceWeighting(double weighting) const;

    std::string getPlatformImage(const PlatformType* platform, double week) const;
    bool doesPlatformSupportGameSize(const PlatformType& platform, std::string_view size) const;

private:
    engine::Inject<GameFlags> gameFlags_;
    double consoleMarketSize(const PlatformType& console, double gridFactor) const;
    double catalogueMarketSize(const PlatformType& platform, double week, double gridFactor) const;
    double weekOf(const Date& date) const;
    bool isEarly(const PlatformType& platform) const;

    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
};

}  // namespace Quorvane::KVT
