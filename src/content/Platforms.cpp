#include "content/Platforms.h"

#include <algorithm>
#include <stdexcept>

#include "model/GameGenre.h"
#include "simulation/GameFlags.h"

namespace Quorvane::KVT {

Platforms::List Platforms::allPlatforms() const {
    List all = earlyPlatforms;
    all.insert(all.end(), laterPlatforms.begin(), laterPlatforms.end());
    return all;
}

// The first platforms count most. The last one gets what remains, which is less than nothing for a third.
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
    static constexpr std::string_view audiences[] = {"young", "everyone", "mature"};
    const auto found = std::ranges::find(audiences, audience);
    if (found == std::end(audiences))
        throw std::invalid_argument("unknown audience: " + std::string(audience));
    const double weight = (*weightings)[int(found - audiences)];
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

bool Platforms::doesPlatformSupportGameSize(const PlatformType& platform, std::string_view size) const {
    if (size == "small" || size == "medium") return true;
    static constexpr std::string_view small[] = {"Gameling", "Vena Gear", "PPS", "GS", "grPhone"};
    return std::ranges::find(small, platform.id) == std::end(small);
}

}  // namespace Quorvane::KVT
