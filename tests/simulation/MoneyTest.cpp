#include "app/Analytics.h"
#include "app/GameConfig.h"
#include "simulation/KVT.h"
#include "simulation/contracts/GenericProjectContracts.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

// What a company pays, earns and owes apart from its games.
struct Money : CompanyFixture {
    Money() {
        engine.services.single<Analytics>("Analytics");
        engine.services.single<GameConfig>("GameConfig");
        engine.services.single<class KVT>("KVT");
        decisions->Initialize();
    }
};

TEST_F(Money, TheBankWarnsOnceAndThenGivesUpAtItsLimit) {
    struct Case {
        int office;
        double cash;
        bool isOver;
    };
    for (const Case& c : {Case{1, -50000, false}, Case{1, -50000.01, true}, Case{3, -200000, false},
                          Case{3, -200001, true}, Case{4, -2000000, false}, Case{4, -2000001, true}}) {
        manager->company = std::make_shared<Company>("Acme");
        company().currentLevel = c.office;
        company().cash = -4999;
        manager->checkGameOver();
        EXPECT_TRUE(company().notifications.empty());
        company().cash = c.cash;
        manager->checkGameOver();
        ASSERT_EQ(company().notifications.size(), 1u);
        EXPECT_EQ(company().notifications[0]->header, "Warning");
        EXPECT_EQ(company().flags.bailoutAmount, 0);
        manager->checkGameOver();
        EXPECT_EQ(company().flags.bailoutAmount > 0, c.isOver) << c.office << ": " << c.cash;
    }
}

TEST_F(Money, ACreditIsOwedOnceItWasPaid) {
    const DecisionNotificationType& credit = *decisions->inDevBailout;
    startGame(get<GameGenre>().Action);
    company().cash = -70000;
    credit.getNotification(company(), nullptr);
    const auto game = std::exchange(company().currentGame, nullptr);
    company().gameLog.push_back(game);
    credit.triggerPayBack(*game, 1);
    EXPECT_TRUE(company().notifications.empty()) << "released before the offer was read";
    credit.complete({0, false});
    const double amount = company().flags.miniBailoutAmount;
    EXPECT_EQ(company().cash, amount - 70000);
    ASSERT_EQ(company().notifications.size(), 1u);
    EXPECT_DOUBLE_EQ(company().notifications[0]->actions[0].data.amount, -1.05 * amount);
}

TEST_F(Money, TheMonthlyCostsFollowTheOffice) {
    hireWorker().salary = 20000;
    const std::pair<int, double> cases[] = {{1, 28000}, {2, 52000}, {3, 52000}, {4, 84000}};
    for (const auto& [office, costs] : cases) {
        company().currentLevel = office;
        EXPECT_EQ(general->getMonthlyCosts(company()), costs) << office;
    }
    company().flags.solarPowerInstalled = true;
    EXPECT_EQ(general->getMonthlyCosts(company()), 71200) << "the sun pays no salaries";
}

TEST_F(Money, ALaboratoryCostsWhatItsBudgetSays) {
    company().flags.rndBudget = 0.5;
    EXPECT_EQ(manager->getLabCostPerMonth(2), 0) << "it is still closed";
    company().flags.rndLabUnlocked = true;
    EXPECT_EQ(manager->getLabCostPerMonth(2), 1500000);
    for (int i = 0; i < 3; ++i) hire()->flags.designSpecialist = true;
    EXPECT_EQ(manager->getLabCostPerMonth(2), 1400000);
    company().flags.hwBudget = 1;
    company().flags.hwLabUnlocked = true;
    EXPECT_EQ(manager->getLabCostPerMonth(0), 3000000) << "designers are no help there";
    for (int i = 0; i < 2; ++i) hire()->flags.technologySpecialist = true;
    EXPECT_EQ(manager->getLabCostPerMonth(0), 2900000);
    manager->calculateFractionalLabCosts(16000);
    EXPECT_DOUBLE_EQ(company().flags.fractionalRndLabCosts, 1400000) << "in a month";
}

TEST_F(Money, WhatASmallJobPaysInTheFirstYear) {
    const GenericProjectContracts jobs;
    double lowest = 1e9, highest = 0;
    for (int seed = 0; seed < 500; ++seed) {
        MersenneTwister random(seed);
        const auto job = jobs.generateSpecificContract({"Playtest", "", 1, 1}, "small", random);
        lowest = std::min(lowest, job.payment);
        highest = std::max(highest, job.payment);
        EXPECT_TRUE(job.weeksToFinish >= 3 && job.weeksToFinish <= 5) << job.weeksToFinish;
        EXPECT_LE(-job.penalty, job.payment * 0.5);
        EXPECT_GE(-job.penalty, job.payment * 0.2 - 1000);
    }
    EXPECT_EQ(lowest, 11000);
    EXPECT_LE(highest, 34000);
}

}  // namespace
}  // namespace Quorvane::KVT
