/*
 * Builds lists of small, medium and large jobs from text templates and settles a job when it ends.
 * Offers are not stored: each request seeds generators from the settings of a size and repeats the
 * same draws, so adding, removing or moving a draw changes jobs already on offer. What is
 * remembered is the index of each settled job, kept in the settings of its size. Such a job is
 * still generated, marked to be skipped, and removed after shuffling.
 */
#include "simulation/contracts/GenericProjectContracts.h"

#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::concat;
using KVTExtensions::format;
using KVTExtensions::localize;

// texts to translate
static const GenericProjectContracts::Templates smallJobs{
    {"Logo Animation", "Create an animation for an existing logo.", 1, 2.5, 1.5},
    {"Character Design", "Design some game characters.", 1, 4.5, 1.5},
    {"Playtest", "Help to playtest a game.", 1, 1, 1.5},
    {"Game Backdrops", "Design some simple background graphics for a game.", 1, 2, 1.5},
    {"Setup Computers", "Install Mirconoft BOSS on computers", 2, 0.4},
    {"Debug program", "Help debugging a convoluted BASE program.", 2, 0.2},
    {"Spritesheet Software", "Our staff needs to be taught how to use these modern technologies.", 3, 2},
    {"Library Software", "Develop a simple library management system", 5, 1},
};
// texts to translate
static const GenericProjectContracts::Templates mediumJobs{
    {"Usability Study", "Perform a detailed usability study.", 5, 6.5},
    {"Review Game Concept", "Review a game concept using your expertise.", 3, 8, 1.5},
    {"Game Art", "Help out on a project with some game art", 5, 6, 1.5},
    {"Clean up database", "Should one table really have 200 columns? Probably not.", 5, 1},
    {"Accounting Software", "Develop a simple accounting software. Are those ever simple?", 5, 1},
    {"Time Tracking", "Design and develop a time tracking system.", 3, 1},
    {"Design a board game", "Let's see how your skills translate to traditional games.", 0.2, 5, 2},
    {"Horoscope Generator", "Making up horoscopes is hard work. We want it automated.", 1, 5},
    {"Character Dialogues", "Improve our character dialogues.", 1, 5, 1.4},
    {"Futuristic Application", "We need an application that looks futuristic for a movie.", 2, 3, 1.5},
    {"Vacuum Robot", "Create a revolutionary AI for a vacuum robot", 2, 1.4},
    {"Website", "We just heard of this thing called internet. We want to have one.", 2, 1.3},
};
// texts to translate
static const GenericProjectContracts::Templates largeJobs{
    {"Game Port", "Port a game to a different platform.", 3.2, 1.7, 1.2},
    {"Cut Scenes", "Deliver professional cut scenes for a game.", 1, 1, 1.5},
    {"Space Shuttle", "Deliver part of the space shuttle control software.", 3, 2},
    {"Alien Search", "Optimize our search for alien life forms using advanced AI techniques.", 3, 1.8, 1.3},
    {"Movies", "We need your skills in our latest blockbuster production.", 1, 1, 1.5},
};

std::vector<ProjectContract> GenericProjectContracts::getContract(Company& company) {
    // Returns a reference, because getSeed writes a renewed seed, its expiry and the first-time
    // flag into the settings; changes to a copy would be lost.
    const auto settingsOf = [&](const char* size) -> ProjectContractSettings& {
        return projectContracts_->getGenericContractsSettings(company, size);
    };
    // The order of the list comes from the small jobs' seed. If that seed has expired, it is
    // renewed here, and generateContracts then finds the new one still valid.
    MersenneTwister random(projectContracts_->getSeed(settingsOf("small")));
    // The last argument is an exclusive limit: at most 3 small, 2 medium and 1 large job are
    // offered.
    auto offers = generateContracts(settingsOf("small"), smallJobs, "small", 4);
    if (company.flags.mediumContractsEnabled)
        offers = concat(offers, generateContracts(settingsOf("medium"), mediumJobs, "medium", 3));
    if (company.flags.largeContractsEnabled)
        offers = concat(offers, generateContracts(settingsOf("large"), largeJobs, "large", 2));
    // Shuffles while the settled jobs are still in the list. Its length is then the same before
    // and after a job is settled, so the other offers keep their relative order.
    KVTExtensions::shuffle(offers, &random);
    std::erase_if(offers, [](const ProjectContract& offer) { return offer.skip; });
    return offers;
}

// Takes the templates by value, since each picked one is erased from the list to keep a job from
// appearing twice in a batch.
std::vector<ProjectContract> GenericProjectContracts::generateContracts(ProjectContractSettings& settings,
                                                                        Templates templates,
                                                                        const std::string& size,
                                                                        int maxNumber) {
    MersenneTwister random(projectContracts_->getSeed(settings));
    int count = ProjectContracts::getRandomInt(random, maxNumber);
    // The very first batch of a size has at least one job. The flag stays set while that seed
    // lasts, so repeated requests get the same count; a later seed may give none.
    if (settings.initialSettings) count = std::max(1, count);
    std::vector<ProjectContract> offers;
    for (int i = 0; i < count && !templates.empty(); ++i) {
        // A draw of 0.5 over 8 templates picks index 4.
        const std::size_t pick = std::size_t(random.random() * double(templates.size()));
        // A copy, because the erase below would leave a reference pointing at a different element
        // or past the end.
        const GenericContractTemplate job = templates[pick];
        templates.erase(templates.begin() + std::ptrdiff_t(pick));
        ProjectContract& offer = offers.emplace_back(generateSpecificContract(job, size, random));
        offer.id = id;
        offer.index = i;
        // The position i is the same each time the seed is replayed, so a stored index finds its
        // job again. The job is marked rather than left out, because its draws must still happen
        // for the following jobs to stay as they were.
        offer.skip = KVTExtensions::contains(settings.contractsDone, i);
    }
    return offers;
}

// Each draw has its own statement: equal seeds must give equal jobs.
ProjectContract GenericProjectContracts::generateSpecificContract(const GenericContractTemplate& job,
                                                                  const std::string& size,
                                                                  MersenneTwister& random) const {
    double extra = random.random();
    // About one job in five gets a second bonus, so extra can approach 2 and the worth can nearly
    // triple.
    if (random.random() > 0.8) extra += random.random();
    const double designLuck = random.random();
    const double designSign = random.randomSign();
    const double technologyLuck = random.random();
    const double technologySign = random.randomSign();
    const double patience = random.random();
    // Small jobs take one more draw here, while the others use patience. A draw of 0.5 gives 4.5
    // weeks for a small job and 6.5 for a larger one, later cut to 4 and 6.
    const double weeks = size == "small" ? random.random() * 3 + 3 : patience * 7 + 3;
    const double severity = random.random();

    const double base = size == "medium" ? 30 : size == "large" ? 100 : 11;
    // The worth is both the sum of points to deliver and the payment in thousands. A small job in
    // year 5 starts at 11 + 11 * 0.2 = 13.2; with extra at 0.5 it grows to 19.8.
    double worth = base + base * (gameManager_->company->getCurrentDate().year / 25.0);
    worth += extra * worth;
    // The shares are weights and need not add up to 1, but their sum must not be zero. With dF 2.5
    // and tF 1, a worth of 19.8 splits into about 14.14 design and 5.66 technology.
    const double design = job.dF * worth / (job.dF + job.tF);
    const double technology = job.tF * worth / (job.dF + job.tF);

    ProjectContract contract;
    contract.name = job.name;
    contract.description = job.description;
    contract.rF = job.rF;
    contract.size = size;
    // Luck moves each requirement by up to a fifth, up or down. For 14.14 design, a luck of 0.5
    // upwards gives 15.55, so 15 points.
    contract.requiredD = std::floor(design + designSign * designLuck * (design * 0.2));
    contract.requiredT = std::floor(technology + technologySign * (technology * 0.2 * technologyLuck));
    contract.weeksToFinish = int(weeks);
    contract.payment = std::floor(worth) * 1000;
    // The penalty is 20 to 50 percent of the payment, in whole thousands, and is stored as a
    // negative number. A payment of 19000 with severity 0.5 gives 6650, so -6000.
    contract.penalty =
        -std::floor((contract.payment * 0.2 + contract.payment * 0.3 * severity) / 1000) * 1000;
    return contract;
}

// Relies on the size and index that were set when the offer was generated: the size selects the
// settings, the index marks the job as done there. The money is not booked here but attached to
// the letter.
void GenericProjectContracts::complete(Company& company, bool success, const ProjectContract& contract) {
    projectContracts_->getGenericContractsSettings(company, contract.size)
        .contractsDone.push_back(contract.index);
    company.notifications.push_back(success ? generateSuccessNotification(contract)
                                            : generateFailureNotification(contract));
    gameManager_->contractFinished(success);
}

// Serves both outcomes. The sign of the amount decides between income and charge, while the text
// shows its absolute value.
static std::shared_ptr<Notification> makeLetter(const char* heading, const std::vector<const char*>& lines,
                                                const char* amountLine, double amount, const char* label,
                                                NotificationIconType icon) {
    // Picked without the seeded generator, so the wording has no influence on the offers.
    const std::string line = localize(KVTExtensions::pickRandom(lines));
    const auto letter =
        write({.header = localize(heading, "heading"),
               .text = line + "\n" +
                       format(localize(amountLine), NumberTexts::getShortNumberString(std::abs(amount))),
               .icon = icon,
               .weeks = 0.2,
               .isMandatory = true});
    letter->adjustCash(amount, localize(label, "heading"));
    return letter;
}

std::shared_ptr<Notification> GenericProjectContracts::generateSuccessNotification(
    const ProjectContract& contract) const {
    // texts to translate
    return makeLetter(
        "Contract Successful",
        {"Thank you for taking care of this for us.", "Well done.", "Just what we wanted.", "Excellent work.",
         "Thank you for the quick work.", "Would hire again.", "Nice job.", "Success!"},
        "We will transfer {0} to your account.", contract.payment, "contract payment",
        NotificationIconType::MoneyRelated);
}

// The penalty is already negative, so it is passed on unchanged; publisher deals store theirs as
// positive.
std::shared_ptr<Notification> GenericProjectContracts::generateFailureNotification(
    const ProjectContract& contract) const {
    // texts to translate
    return makeLetter("Contract Failed",
                      {"This is very disappointing.", "You didn't complete the contract on time",
                       "Hope you can make it next time.", "Seems like this was too big of a job for you.",
                       "Unfortunately the deadline is here."},
                      "A penalty of {0} will be applied to your account.", contract.penalty,
                      "contract penalty", NotificationIconType::MoneyRelatedPenalty);
}

}  // namespace Quorvane::KVT
