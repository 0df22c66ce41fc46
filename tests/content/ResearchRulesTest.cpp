#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "model/Notification.h"
#include "model/games/EngineType.h"
#include "support/CompanyFixture.h"
#include "support/InLanguage.h"

namespace Quorvane::KVT {
namespace {

class ResearchRules : public CompanyFixture {
protected:
    bool isOffered(const Research::Item& item) { return item->canResearch(company()); }
    const std::string& lastText() { return company().notifications.back()->text; }
    Research& research = get<Research>();
};

TEST_F(ResearchRules, WhatNeedsAnEngineWaitsForTheFirstOne) {
    company().flags.pirateMode = true;
    hire();
    research.checkForNewResearch();
    EXPECT_EQ(company().availableResearch, (Research::Items{research.MediumSizeGames}));
    company().researchCompleted.push_back(research.CustomEngine);
    get<Missions>().getMissionWithId("Sound")->experience = 350;
    research.checkForNewResearch();
    EXPECT_EQ(lastText(), "New research available:\nMono Sound\nCopy Protection V1");
    EXPECT_EQ(company().notifications.size(), 2u);
    research.checkForNewResearch();
    EXPECT_EQ(company().notifications.size(), 2u);
}

TEST_F(ResearchRules, AFeatureOpensTheNextOneAtItsThirdLevel) {
    research.TwoDGraphicsV2->experience = 899;
    EXPECT_FALSE(isOffered(research.TwoDGraphicsV3));
    research.TwoDGraphicsV2->experience = 900;
    EXPECT_TRUE(isOffered(research.TwoDGraphicsV3));
    EXPECT_TRUE(isOffered(research.ThreeDGraphicsV1));
    EXPECT_FALSE(isOffered(research.TwoDGraphicsV4));
}

TEST_F(ResearchRules, LargeGamesNeedManyFansAndHands) {
    for (int i = 0; i < 4; ++i) hire();
    company().fans = 140000;
    EXPECT_FALSE(isOffered(research.LargeSizeGames));
    company().fans = 140001;
    EXPECT_TRUE(isOffered(research.LargeSizeGames));
    company().staff.pop_back();
    EXPECT_FALSE(isOffered(research.LargeSizeGames));
}

TEST_F(ResearchRules, AConventionNeedsAMillionFansOrYear23) {
    struct Case {
        int fans, year;
        bool planned, offered;
    };
    for (const Case& c : {Case{999999, 22, false, false}, Case{1000000, 22, false, true},
                          Case{1000000, 22, true, false}, Case{0, 23, true, true}}) {
        company().fans = c.fans;
        company().currentWeek = (c.year - 1) * 48;
        company().flags.customConference = c.planned;
        EXPECT_EQ(isOffered(research.ownConvention), c.offered) << c.fans << " fans in year " << c.year;
    }
}

TEST_F(ResearchRules, StereoscopicPicturesNeedTheThirdGenerationOf3D) {
    Game& game = startGame(get<GameGenre>().Action);
    game.features = {research.ThreeDGraphicsV2};
    EXPECT_FALSE(research.stereoScopic3D->canUse(game));
    game.features = {research.ThreeDGraphicsV3};
    EXPECT_TRUE(research.stereoScopic3D->canUse(game));
    EXPECT_FALSE(research.sdk->canUse(game));
}

TEST_F(ResearchRules, TheLaboratoryAnnouncesEachProjectOnce) {
    research._checkForNewLabResearch(company());
    EXPECT_TRUE(company().notifications.empty());
    company().flags.rndLabUnlocked = true;
    research._checkForNewLabResearch(company());
    EXPECT_EQ(lastText(), "New research available:\n\nInternet Opportunity\nGaming Hardware");
    research._checkForNewLabResearch(company());
    EXPECT_EQ(company().notifications.size(), 1u);

    const InLanguage german(InLanguage::Language::German);
    company().flags.bigProjectsResearchActiveShown.clear();
    research._checkForNewLabResearch(company());
    EXPECT_EQ(lastText(), "Neue Forschung verfügbar:\n\nChance Internet\nSpielehardware");
}

TEST_F(ResearchRules, TheInternetLeadsToGridAndMMO) {
    EXPECT_FALSE(isOffered(research.grid));
    research.opportunityInternet->complete(company());
    EXPECT_FALSE(isOffered(research.opportunityInternet));
    EXPECT_TRUE(isOffered(research.grid));
    EXPECT_TRUE(isOffered(research.MMO));
    research.grid->complete(company());
    EXPECT_TRUE(company().flags.grid);
    EXPECT_FALSE(isOffered(research.grid));
    EXPECT_NE(lastText().find("market share of the PC"), std::string::npos);
}

TEST_F(ResearchRules, AnAAACampaignIsOfferedOnceForEachGame) {
    EXPECT_FALSE(isOffered(research.AAAMarketingCampaign));
    startGame(get<GameGenre>().Action).gameSize = "aaa";
    EXPECT_TRUE(isOffered(research.AAAMarketingCampaign));
    EXPECT_FALSE(isOffered(research.AAACustomHardware));
    company().flags.hwLabUnlocked = true;
    EXPECT_TRUE(isOffered(research.AAACustomHardware));
    research.AAAMarketingCampaign->cancel(company());
    EXPECT_FALSE(isOffered(research.AAAMarketingCampaign));
    EXPECT_TRUE(isOffered(research.AAACustomHardware));
}

}  // namespace
}  // namespace Quorvane::KVT
