#include "play/career/Strategy.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/development/ConceptPicks.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/ApplicantData.h"

// The development of a game, and the answers to questions.
namespace Quorvane::KVT {

Company& Strategy::company() const { return *gameManager_->company; }

bool Strategy::knows(const std::shared_ptr<ResearchItem>& item) const {
    return KVTExtensions::contains(company().researchCompleted, item);
}

bool Strategy::canSpend(double amount) const {
    return company().cash - amount >= style.reserve * general_->getMonthlyCosts(company());
}

bool Strategy::canInvest(double amount) const { return canSpend(amount) && amount <= company().cash * 0.2; }

// --- the stages

std::vector<float> Strategy::shareOutTime(const Game& game, const MissionList& missions) {
    return KVTExtensions::map(missions, [&](const auto& mission) {
        const double weighting = missions_->getGenreWeighting(*mission, game);
        const double right = weighting >= 0.9 ? 1 : weighting >= 0.8 ? 0.5 : 0.1;
        return float(style.care * right + (1 - style.care) * draw()) * 100;
    });
}

// Give each mission to the member who is best at it, but overload nobody.
void Strategy::shareOutWork(Game& game, const MissionList& missions, const std::vector<float>& sliders) {
    if (!game.isStaffResponsibilityEnabled()) return;
    const auto shares = DevelopmentStage::ConvertToDisplayValues(sliders);
    for (const auto& mission : missions) game.flags.featureResponsibility.erase(mission->id);
    for (const auto& mission : missions) {
        std::string& responsible = game.flags.featureResponsibility[mission->id];
        const auto best = choose(company().staff, [&](const auto& member) {
            responsible = member->id;
            const double load = developmentStage_->getWorkload(*member, game, missions, shares);
            const double skill = member->designFactor * mission->designFactor +
                                 member->technologyFactor * mission->technologyFactor +
                                 (member->flags.expert == mission->id ? 0.5 : 0);
            return skill - std::max(0.0, load - 100) / 50;
        });
        responsible = best->id;
    }
}

// Add features until the mission has no time for more.
Strategy::Features Strategy::pickFeatures(const Game& game, const MissionList& missions,
                                          const std::vector<float>& sliders) {
    const auto shares = DevelopmentStage::ConvertToDisplayValues(sliders);
    const auto usable = listUsableFeatures(game, *gameManager_);
    Features picked;
    for (std::size_t i = 0; i < missions.size(); ++i)
        for (const auto& feature : usable) {
            if (feature->category != missions[i]->id || feature->techLevel ||
                KVTExtensions::contains(game.features, feature) || draw() > 0.3 + 0.7 * style.care)
                continue;
            picked.push_back(feature);
            const bool isTooMuch = draw() < style.care && developmentStage_->getFeatureEfficiency(
                                                              game, *missions[i], shares[i], picked) < 90;
            if (isTooMuch || !canSpend(gameConcept_->getFeatureCosts(game, picked))) picked.pop_back();
        }
    return picked;
}

bool Strategy::isReadyForRelease(const Game& game) const {
    const double points = game.designPoints + game.technologyPoints;
    return game.bugs <= points * 0.3 * (1 - style.care);
}

// --- answers

// The first option is mostly the bolder one, and the one that lets the company grow or live on.
int Strategy::decide(const Notification& question) {
    if (question.options.size() < 2) return 0;
    const std::string& source = question.sourceId;
    const bool isOpportunity =
        source.starts_with("moveToLevel") || source.starts_with("unlock") || source.ends_with("ailout");
    return draw() < (isOpportunity ? 0.5 + style.care : 0.5) ? 0 : 1;
}

const Booth* Strategy::chooseBooth() {
    std::vector<const Booth*> booths;
    for (const Booth& booth : company().booths)
        if (booth.cost > 0 && canInvest(double(booth.cost) * 4)) booths.push_back(&booth);
    return choose(booths, [](const Booth* booth) { return booth->standFactor; });
}

std::optional<ApplicantData> Strategy::chooseApplicant(const std::vector<ApplicantData>& applicants) {
    const auto affordable = KVTExtensions::filter(
        applicants, [&](const ApplicantData& applicant) { return canSpend(6 * applicant.salary); });
    if (affordable.empty()) return {};
    return choose(affordable, [](const ApplicantData& applicant) {
        return applicant.qualityFactor + applicant.designFactor + applicant.technologyFactor +
               0.5 * applicant.speedFactor;
    });
}

}  // namespace Quorvane::KVT
