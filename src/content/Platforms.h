#pragma once

#include <string>
#include <string_view>

#include "content/PlatformItems.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameGenre;
struct GameFlags;
struct GameGenreType;

// The platforms of the market, and how well they suit a game.
class Platforms : public PlatformItems {
public:
    List allPlatforms() const;  // early ones first

    double getGenreWeighting(const List& platforms, const GameGenreType* genre,
                             const GameGenreType* secondGenre) const;
    double getAudienceWeighting(const List& platforms, std::string_view audience, bool useRawData) const;
    double getPlatformsAudienceWeighting(const std::optional<AudienceWeightings>& weightings,
                                         std::string_view audience, bool useRawData) const;
    double getNormGenreWeighting(const std::optional<GenreWeightings>& weightings, const GameGenreType* genre,
                                 const GameGenreType* secondGenre) const;
    double getNormalizedGenreWeighting(double weighting) const;
    double getNormalizedAudienceWeighting(double weighting) const;

    bool doesPlatformSupportGameSize(const PlatformType& platform, std::string_view size) const;

private:
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameGenre> gameGenre_;
};

}  // namespace Quorvane::KVT
