#include "model/ResearchItem.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/logging/Logger.h"
#include "model/games/Game.h"
#include "simulation/General.h"

namespace Quorvane::KVT {

std::string ResearchItem::NameLocalized() const { return isConsole() ? name : KVTExtensions::localize(name); }

int ResearchItem::getBalanceClassIndex() const {
    const auto found = std::ranges::find(possibleBalanceFactors, v.value());
    if (found == std::end(possibleBalanceFactors))
        throw std::invalid_argument("Invalid balancing factor. Value was " + std::to_string(*v));
    return int(found - possibleBalanceFactors);
}

int ResearchItem::getPointsCost() const {
    return v ? balancedPoints[getBalanceClassIndex()] : int(pointsCost.value());
}

double ResearchItem::getDuration() const {
    return v ? balancedDurations[getBalanceClassIndex()] * 1000 : duration.value();
}

double ResearchItem::getDevCost() const {
    return v ? balancedDevCosts[getBalanceClassIndex()] * 1000 : cost.value_or(0);
}

double ResearchItem::getDevCost(const Game& game) const {
    const General& general = engine::service<General>();
    const double scaled = getDevCost() * general.getGameSizeDurationFactor(game.gameSize) *
                          general.getMultiPlatformDurationFactor(game, false);
    return std::floor(scaled / 1000) * 1000;
}

double ResearchItem::getResearchCost() const { return cost ? *cost : getDevCost() * 4; }

int ResearchItem::getEnginePoints() const {
    if (enginePoints) return *enginePoints;
    return v ? balancedEnginePoints[getBalanceClassIndex()] : 0;
}

double ResearchItem::getEngineCost() const {
    if (enginePoints == 0) return 0;
    if (engineCost) return *engineCost;
    return v ? balancedEngineCosts[getBalanceClassIndex()] * 1000 : 0;
}

double ResearchItem::GetTrainingValueByKey(std::string_view key) const {
    if (key == "tF") return tF;
    if (key == "dF") return dF;
    if (key == "rF") return rF;
    if (key == "sF") return sF;
    static const Common::Logger log("Quorvane.KVT.ResearchItem");
    log.Error("Training Key: " + std::string(key) + " not found!");
    return 0;
}

std::string ResearchItem::ToString() const {
    using KVTExtensions::textOf;  // for logs, which are alike in every language
    std::string text = "ResearchItem(name: " + name + ", id: " + id + ", type: " + type;
    const std::pair<const char*, double> points[] = {
        {"d", d},
        {"t", t},
        {"r", r},
        {"currentD", currentD},
        {"currentT", currentT},
        {"currentR", currentR},
        {"currentDf", currentDf},
        {"currentTf", currentTf},
        {"currentRf", currentRf},
    };
    for (const auto& [label, value] : points) text += std::string(", ") + label + ": " + textOf(value);
    return text + ", duration: " + (duration ? textOf(*duration) : "") + ", progress: " + textOf(progress) +
           ", staffId: " + staffId + ")";
}

}  // namespace Quorvane::KVT
