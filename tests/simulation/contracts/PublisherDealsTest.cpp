#include "app/helpers/KVTExtensions.h"
#include "model/games/GameGenre.h"
#include "simulation/contracts/GenericProjectContracts.h"
#include "simulation/contracts/PublisherProjectContracts.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

struct PublisherDealsTest : CompanyFixture {
    PublisherDealsTest() {
        engine.services.single<ProjectContracts>("ProjectContracts");
        engine.services.single<GenericProjectContracts>("GenericProjectContracts");
        engine.services.single<PublisherProjectContracts>("PublisherProjectContracts");
        const auto& topics = get<Topics>().topics;
        company().topics.assign(topics.begin(), topics.begin() + 4);
        company().currentWeek = 200;
    }
    // All deals of several half-years.
    std::vector<ProjectContract> dealsOf(int periods) {
        std::vector<ProjectContract> deals;
        for (int i = 0; i < periods; ++i) {
            for (auto& deal : publishers->getContract(company())) deals.push_back(std::move(deal));
            manager->gameTime += 24 * GameManager::millisecondsPerWeek;
        }
        return deals;
    }
    static std::string describe(const std::vector<ProjectContract>& deals) {
        std::string text;
        for (const auto& deal : deals)
            text += KVTExtensions::format("{0} {1} {2} {3} {4}\n", deal.name, deal.platform, deal.minScore,
                                          deal.payment, deal.penalty);
        return text;
    }
    engine::Inject<PublisherProjectContracts> publishers;
};

TEST_F(PublisherDealsTest, WhatPublishersAskForAndPay) {
    const auto deals = dealsOf(50);
    ASSERT_GT(deals.size(), 50u);
    for (const ProjectContract& deal : deals) {
        EXPECT_EQ(deal.gameSize, "medium");  // the company knows no larger ones
        EXPECT_EQ(deal.gameAudience, "");
        EXPECT_TRUE(deal.minScore >= 4 && deal.minScore <= 9) << deal.minScore;
        EXPECT_TRUE(deal.royaltyRate >= 0.07 && deal.royaltyRate <= 0.15) << deal.royaltyRate;
        EXPECT_EQ(deal.payment, std::floor(deal.minScore / 10 * 30) * 5000);
        EXPECT_GE(deal.penalty, deal.payment * 1.2 - 5000);
        EXPECT_LE(deal.penalty, deal.payment * 3);
    }
}

TEST_F(PublisherDealsTest, DealsStayTheSameForHalfAYear) {
    const std::string deals = describe(publishers->getContract(company()));
    ASSERT_NE(deals, "");
    company().topics.push_back(get<Topics>().topics[10]);
    EXPECT_EQ(describe(publishers->getContract(company())), deals);
}

TEST_F(PublisherDealsTest, ABadGameCostsThePenalty) {
    ProjectContract deal;
    deal.publisher = "CapeCom";
    deal.penalty = 90000;
    publishers->complete(company(), false, deal);
    const Notification& letter = *company().notifications.back();
    EXPECT_TRUE(letter.text.starts_with("CapeCom: The game doesn't live up to expectations."));
    letter.applyActions(company());
    EXPECT_EQ(company().cash, -90000);
}

}  // namespace
}  // namespace Quorvane::KVT
