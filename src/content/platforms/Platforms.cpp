#include "content/platforms/Platforms.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/logging/Logger.h"
#include "model/Company.h"
#include "model/games/Audience.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "simulation/GameFlags.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

Platforms::List Platforms::allPlatforms() const {
    List all = earlyPlatforms;
    all.insert(all.end(), laterPlatforms.begin(), laterPlatforms.end());
    return all;
}

Platforms::List Platforms::getPlatforms(const Company& company, bool includeInactive) const {
    List all = includeInactive ? allPlatforms() : company.availablePlatforms;
    all.insert(all.end(), company.licencedPlatforms.begin(), company.licencedPlatforms.end());
    return all;
}

Platforms::List Platforms::getPlatformsOnMarket(const Company& company) const {
    List list = getPlatforms(company, false);
    std::erase_if(list, [&](const auto& platform) {
        if (platform->isCustom) return platform->soldOut || company.currentWeek <= getPublishDate(*platform);
        return getRetireDate(*platform) <= std::floor(company.currentWeek);
    });
    return list;
}

// --- dates and market sizes

double Platforms::weekOf(const Date& date) const { return general_->getWeekFromDateString(date); }

double Platforms::getPublishDate(const PlatformType& platform) const { return weekOf(platform.published); }

double Platforms::getRetireDate(const PlatformType& platform) const {
    static constexpr Date never{260, 12, 4};
    // A console leaves the market only when its sale ends.
    if (platform.isCustom) return gameManager_->company->currentWeek + gameFlags_->CONSOLE_SALES_LENGTH;
    if (platform.platformRetireDate == never) return gameManager_->company->currentWeek + 1000;
    return weekOf(platform.platformRetireDate);
}

double Platforms::getMarketSize(const PlatformType& platform, const Company& company) const {
    return getMarketSizeForWeek(platform, company.currentWeek, company);
}

// The company's Grid raises the market of the PC or of one of its consoles, whichever is the largest.
double Platforms::getMarketSizeForWeek(const PlatformType& platform, double currentWeek,
                                       const Company& company, bool withoutGrid) const {
    const auto gridFactor = [&](bool competes) {
        const bool applies = competes && company.flags.grid && !withoutGrid;
        return applies && isStrongestPlatform(platform, currentWeek, company) ? 1.05 : 1;
    };
    if (!platform.isCustom)
        return catalogueMarketSize(platform, currentWeek, gridFactor(platform.id == "PC"));
    return consoleMarketSize(platform, gridFactor(true));
}

double Platforms::consoleMarketSize(const PlatformType& console, double gridFactor) const {
    const double start = console.startAmount * 5000000;
    if (console.currentSalesCash == 0) return start;
    return std::max(std::floor(gridFactor * console.currentSalesCash / 50) * 5, start);
}

// Straight lines between the release, the key points and the retirement, and flat after that.
double Platforms::catalogueMarketSize(const PlatformType& platform, double week, double gridFactor) const {
    double from = getPublishDate(platform), to = getRetireDate(platform);
    double start = platform.startAmount, end = platform.unitsSold;
    if (week < from) return 0;
    for (const MarketKeyPointType& point : platform.marketKeyPoints)
        if (const double at = weekOf(point.date); at <= week) from = at, start = point.amount;
    const auto next = std::ranges::find_if(platform.marketKeyPoints, [&](const MarketKeyPointType& point) {
        return weekOf(point.date) >= week;
    });
    if (next != platform.marketKeyPoints.end()) to = weekOf(next->date), end = next->amount;

    const double span = to - from;
    if (span == 0) return start * 5000000;
    return (start + (end - start) * std::min(week - from, span) / span) * 5000000 * gridFactor;
}

bool Platforms::isStrongestPlatform(const PlatformType& platform, double currentWeek,
                                    const Company& company) const {
    double largest = 0;
    for (const auto& other : getPlatformsOnMarket(company))
        if (other->isCustom || other->id == "PC")
            largest = std::max(largest, getMarketSizeForWeek(*other, currentWeek, company, true));
    return getMarketSizeForWeek(platform, currentWeek, company, true) == largest;
}

double Platforms::getTotalMarketSizePercent(const PlatformType& platform, const Company& company) const {
    static const Common::Logger log("Quorvane.KVT.Platforms");
    double total = 0;
    for (const auto& other : getPlatformsOnMarket(*gameManager_->company))
        total += getMarketSize(*other, company);
    if (total != 0) return 100 / total * getMarketSize(platform, company);
    log.Error("totalMarketSize is zero! Should not happen!");
    return 0;
}

// --- what suits a game

// The first platforms count most. The last one gets the remaining weight, which is negative for a third.
template <class Fit>
static double combinedFit(const Platforms::List& platforms, double weighting, Fit fit) {
    double remaining = 1, share = 1, sum = 0;
    for (std::size_t i = 0; i < platforms.size(); ++i) {
        share *= weighting;
        const double weight = i + 1 < platforms.size() ? share : remaining;
        sum += weight * (platforms[i] ? fit(*platforms[i]) : 1);  // a save may name one that is gone
        remaining -= share;
    }
    return sum;
}

double Platforms::getGenreWeighting(const List& platforms, const GameGenreType* genre,
                                    const GameGenreType* secondGenre) const {
    return combinedFit(platforms, gameFlags_->MULTIPLATFORM_WEIGHTING, [&](const PlatformType& platform) {
        return getNormGenreWeighting(platform.genreWeightings, genre, secondGenre);
    });
}

double Platforms::getAudienceWeighting(const List& platforms, std::string_view audience,
                                       bool useRawData) const {
    if (audience.empty()) return 1;
    return combinedFit(platforms, gameFlags_->MULTIPLATFORM_WEIGHTING, [&](const PlatformType& platform) {
        return getPlatformsAudienceWeighting(platform.audienceWeightings, audience, useRawData);
    });
}

double Platforms::getPlatformsAudienceWeighting(const std::optional<AudienceWeightings>& weightings,
                                                std::string_view audience, bool useRawData) const {
    if (!weightings || audience.empty()) return useRawData ? 0.8 : 1;
    const int index = Audience::indexOf(audience);
    if (index < 0) throw std::invalid_argument("unknown audience: " + std::string(audience));
    const double weight = (*weightings)[index];
    return useRawData ? weight : getNormalizedAudienceWeighting(weight);
}

double Platforms::getNormGenreWeighting(const std::optional<GenreWeightings>& weightings,
                                        const GameGenreType* genre, const GameGenreType* secondGenre) const {
    if (!weightings) return 1;
    if (secondGenre)
        return (getNormGenreWeighting(weightings, secondGenre, nullptr) +
                2 * getNormGenreWeighting(weightings, genre, nullptr)) /
               3;
    if (!genre) throw std::invalid_argument("genre is null!");
    return getNormalizedGenreWeighting(gameGenre_->getGenreWeighting(weightings, *genre));
}

double Platforms::getNormalizedGenreWeighting(double weighting) const {
    if (weighting == 1) return 1.1;
    if (weighting == 0.9) return 1.05;
    if (weighting == 0.7) return 0.95;
    if (weighting == 0.6) return 0.9;
    return 1;
}

double Platforms::getNormalizedAudienceWeighting(double weighting) const {
    return weighting + (weighting >= 0.8 ? 0.2 : weighting >= 0.7 ? 0.1 : 0.05);
}

bool Platforms::isEarly(const PlatformType& platform) const {
    return std::ranges::any_of(earlyPlatforms, [&](const auto& early) { return early.get() == &platform; });
}

std::string Platforms::getPlatformImage(const PlatformType* platform, double week) const {
    if (!platform) return {};
    if (!platform->iconUri.empty()) return platform->iconUri;
    static constexpr std::string_view earlyFolder = "./images/platforms",
                                      folder = "./images/platforms/superb";
    int look = 0;
    for (int i = 0; week != 0 && i < int(platform->imageDates.size()); ++i)
        if (weekOf(Date::FromString(platform->imageDates[i])) <= week) look = i;
    const bool hasMoved = look > 0 && platform->id == "PC";
    return KVTExtensions::format("{0}/{1}{2}.png", isEarly(*platform) && !hasMoved ? earlyFolder : folder,
                                 platform->id, look > 0 ? "-" + std::to_string(look + 1) : "");
}

bool Platforms::doesPlatformSupportGameSize(const PlatformType& platform, std::string_view size) const {
    if (size == GameSize::small || size == GameSize::medium) return true;
    static constexpr std::string_view portable[] = {"Gameling", "Vena Gear", "PPS", "GS", "grPhone"};
    return std::ranges::find(portable, platform.id) == std::end(portable);
}

}  // namespace Quorvane::KVT
