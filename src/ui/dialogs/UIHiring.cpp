#include <algorithm>
#include <cmath>
#include <numeric>
#include <span>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "content/Achievements.h"
#include "content/Names.h"
#include "content/research/Research.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/MersenneTwister.h"
#include "model/staff/Character.h"
#include "model/staff/LevelCalculator.h"
#include "office/VisualsManager.h"
#include "simulation/KVT.h"
#include "simulation/StaffSearch.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/dialogs/UI.h"

// New members of the staff.
namespace Quorvane::KVT {
namespace {

using Common::MathHelpers::Clamp;

// Everybody who applies for an open position. The search has its own seed, so reopening the screen or
// loading the game gives the same people. The order of the draws is part of that.
class Applicants {
public:
    Applicants(const Company& company, const FindStaffData& search)
        : generator_(std::int64_t(*search.seed)),
          ratio_(search.ratio),
          spread_(company.currentLevel == 4 ? 0.8 : 0.4),
          shareOfWomen_(company.flags.sponsoredWomenInTech ? 0.5 : 0.25),
          taken_(KVTExtensions::map(company.staff, &Character::name)) {
        Character member;
        member.slot = search.slot;
        orientation_ = member.getOrientation();
        const auto test = std::ranges::find(hireTests, search.tests.value_or(""), &HireTest::id);
        if (test != std::end(hireTests)) test_ = *test;
    }

    std::vector<ApplicantData> invite() {
        const auto count = std::size_t(getApplicantCount(ratio_));
        std::vector<ApplicantData> applicants;
        for (int refusals = 0; applicants.size() < count;) {
            if (auto applicant = meet(refusals < 2)) {
                applicants.push_back(std::move(*applicant));
                refusals = 0;
            } else {
                ++refusals;
            }
        }
        for (std::size_t i = 0; i < applicants.size(); ++i) chooseLooks(applicants, i);
        return applicants;
    }

    const MersenneTwister& generator() const { return generator_; }

private:
    double draw() { return generator_.random(); }

    std::optional<ApplicantData> meet(bool mayRefuse) {
        const double talent = draw();
        if (draw() >= 0.95) spread_ += 0.2;  // word gets around
        const double base = ratio_ / 3 + talent * (1 - ratio_ / 3);
        ApplicantData applicant;
        applicant.qualityFactor = 0.2 + base * spread_;
        const double level = Clamp(std::floor(5 * applicant.qualityFactor), 1, 5);
        const double balance = draw(), research = draw(), speed = draw();
        applicant.isFamous = speed > 0.5 && base > 0.5 && research > 0.5;
        if (mayRefuse && !applicant.isFamous && draw() <= Clamp(ratio_ + 0.1, 0, 0.7)) return {};

        const double points = 200 * level;
        const double design = test_.minD * points + balance * (1 - test_.minT - test_.minD) * points;
        applicant.designFactor = design / 500;
        applicant.technologyFactor = (points - design) / 500;
        applicant.researchFactor = 0.2 + spread_ * research;
        applicant.speedFactor = 0.2 + spread_ * speed;
        applicant.sex = draw() < shareOfWomen_ ? Sex::female : Sex::male;
        applicant.name = pickName(applicant);
        const double luck = draw();
        const double usual = Character::BASE_SALARY_PER_LEVEL * level;
        applicant.salary = 1000 * std::floor((usual + generator_.randomSign() * luck * 0.2 * usual) / 1000);
        return applicant;
    }

    // The name decides, but nobody looks like a colleague at the same group of desks or, where there are
    // enough heads, like any other colleague or somebody before them.
    void chooseLooks(std::vector<ApplicantData>& applicants, std::size_t index) const {
        ApplicantData& applicant = applicants[index];
        const auto isBefore = [&](const ApplicantData& other) { return other.head == applicant.head; };
        const auto isColleague = [&](const auto& member) { return member->flags.head == applicant.head; };
        MersenneTwister generator(std::accumulate(applicant.name.begin(), applicant.name.end(), 0));
        GameManager& manager = engine::service<GameManager>();
        constexpr int tries = 100;
        for (int i = 0; i < tries; ++i) {
            applicant.head = manager.getNewHead(applicant.sex, orientation_, &generator);
            if (i < tries / 2 && std::ranges::any_of(manager.company->staff, isColleague)) continue;
            if (std::ranges::none_of(std::span(applicants).first(index), isBefore)) break;
        }
        applicant.body = manager.getNewBody(applicant.sex, orientation_, &generator);
    }

    std::string pickName(const ApplicantData& applicant) {
        std::string name;
        do name = drawName(applicant);
        while (KVTExtensions::contains(taken_, name));
        return taken_.emplace_back(name);
    }

    std::string drawName(const ApplicantData& applicant) {
        const bool isFemale = applicant.sex == Sex::female;
        if (applicant.isFamous)
            return UI::getFamousName(applicant.technologyFactor, applicant.designFactor, generator_,
                                     isFemale);
        return isFemale ? UI::getRandomFemaleName(generator_) : UI::getRandomMaleName(generator_);
    }

    MersenneTwister generator_;
    double ratio_, spread_, shareOfWomen_;
    HireTest test_;
    std::vector<std::string> taken_;
    CharacterOrientation orientation_;
};

std::string drawFullName(const Names::List& firstNames, MersenneTwister& generator) {
    const std::string first = KVTExtensions::pickRandom(firstNames, &generator);
    return first + " " + KVTExtensions::pickRandom(engine::service<Names>().surnames, &generator);
}

std::string drawStaffId(const Company& company, const Common::Logger& log) {
    constexpr int retries = 50;
    std::string id = GameManager::getGUID();
    if (!company.ExistsStaffWithId(id)) return id;
    log.Error(
        "Found existing staff with identical id. This must not happen! Falling back to random character id.");
    for (int i = 0; i < retries && company.ExistsStaffWithId(id); ++i) id = GameManager::getGUID();
    if (company.ExistsStaffWithId(id)) log.Error("Fatal error. Unique staff id generation failed.");
    return id;
}

std::shared_ptr<Character> makeMember(const ApplicantData& applicant, std::string id, int slot) {
    GameManager& manager = engine::service<GameManager>();
    const double level = std::floor(5 * applicant.qualityFactor);
    const auto member = std::make_shared<Character>();
    member->id = std::move(id);
    member->name = applicant.name;
    member->sex = applicant.sex;
    member->designFactor = applicant.designFactor;
    member->technologyFactor = applicant.technologyFactor;
    member->speedFactor = applicant.speedFactor;
    member->researchFactor = applicant.researchFactor;
    member->salary = applicant.salary;
    member->isFamous = applicant.isFamous;
    member->qualityFactor = level / 5;
    member->experience = engine::service<LevelCalculator>().getXpForLevel(level);
    member->efficiency = 0.05;
    member->slot = slot;
    manager.setBodyAndHead(*member);  // for its draws, which the company's later ones follow
    member->flags.body = applicant.body;
    member->flags.head = applicant.head;
    member->flags.hiredTimestamp = manager.gameTime;
    member->flags.nextVacation = manager.gameTime + 48 * GameManager::millisecondsPerWeek;
    member->flags.workload = 0;
    return member;
}

}  // namespace

std::string UI::getRandomMaleName(MersenneTwister& generator) {
    return drawFullName(engine::service<Names>().maleFirst, generator);
}

std::string UI::getRandomFemaleName(MersenneTwister& generator) {
    return drawFullName(engine::service<Names>().femaleFirst, generator);
}

std::string UI::getFamousName(double t, double d, MersenneTwister& generator, bool female) {
    const Names& names = engine::service<Names>();
    const auto pick = [&](const Names::List& men, const Names::List& women) {
        return KVTExtensions::pickRandom(female ? women : men, &generator);
    };
    if (t < d / 2) return pick(names.dNames, names.dNamesFemale);
    if (d < t / 2) return pick(names.tNames, names.tNamesFemale);
    return pick(names.neutralNames, names.neutralNamesFemale);
}

std::vector<ApplicantData> UI::_generateJobApplicants() {
    Company& company = *gameManager_->company;
    FindStaffData none;
    none.ratio = 0.1;
    FindStaffData& search =
        gameManager_->uiSettings.findStaffData ? *gameManager_->uiSettings.findStaffData : none;
    if (!search.seed) search.seed = std::floor(company.getRandom() * 65535);
    Applicants pool(company, search);
    const auto applicants = pool.invite();
    kvt_->fire(*gameManager_, KVT::eventKeys::gameplay::staffApplicantsGenerated, applicants, search,
               pool.generator());
    return applicants;
}

void UI::_hireStaff(const ApplicantData& applicant) {
    Company& company = *gameManager_->company;
    auto& search = gameManager_->uiSettings.findStaffData;
    const auto member =
        makeMember(applicant, drawStaffId(company, log_), search ? search->slot : int(company.staff.size()));
    search.reset();
    for (const auto& colleague : company.staff) colleague->adjustEfficiency(-0.4);
    company.staff.push_back(member);
    tutorial_->staffHired();
    kvt_->fire(*gameManager_, KVT::eventKeys::gameplay::staffHired, *member, applicant);
    showNewMember(*member);
    if (company.staff.size() > 2) gameManager_->enableMediumContracts();
    reset();
    if (applicant.isFamous)
        if (const auto* achievement = achievements_->getWidthId("hireSomeoneFamous"))
            achievements_->activate(*achievement);
    if (auto* overlay = member->GetWidgetCharacterOverlay())
        overlay->SetIconState(CharacterIconState::NewlyHired);
}

void UI::showNewMember(Character& member) {
    visualsManager_->reloadAllCharacters();
    member.startAnimations();
    research_->checkForNewResearch();
    visualsManager_->addComputer(member);
    visualsManager_->refreshHiringButtons();
}

}  // namespace Quorvane::KVT
