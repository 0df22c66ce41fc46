#include "app/GameController.h"
#include "app/ISocialManager.h"
#include "common/localisation/Loca.h"
#include "engine/ui/Interface.h"
#include "support/Installations.h"

namespace Quorvane::KVT {
namespace {

struct FirstStartTest : Installations {
    ~FirstStartTest() override { GameController::Instance()->SetLanguage("en"); }

    static GameController& controller() { return *GameController::Instance(); }
    static bool isSignedIn() { return engine::service<ISocialManager>().IsAuthenticated(); }
    static bool hasFailed() {
        return controller().SocialAuthenticationState() ==
               SocialManagerAuthenticationState::AuthenticationFailure;
    }
};

TEST_F(FirstStartTest, SpeaksTheLanguageOfTheDevice) {
    const struct {
        const char *device, *stored;
        bool isTranslated, isRightToLeft;
    } cases[] = {{"de-DE", "de", true, false},
                 {"ar-EG", "ar", true, true},
                 {"he-IL", "he", false, false},
                 {"lt-LT", "li", false, false},
                 {"sw", "en", false, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(deviceLanguage = c.device);
        start(c.device);
        const std::string english = "Tap to start game ...";
        driver().frames(2);
        const std::string invitation = Common::Loca::Get(english);
        driver().until("the splash screen invites", [&] { return driver().seekText(invitation); });
        EXPECT_EQ(invitation != english, c.isTranslated);
        EXPECT_EQ(store().getValue("language"), c.stored);
        EXPECT_EQ(engine::interface().isRightToLeft, c.isRightToLeft);
    }
    deviceLanguage = "en-GB";
    start("de-DE");
    driver().frames(2);
    EXPECT_EQ(controller().Locale, "de") << "the stored language wins";
}

TEST_F(FirstStartTest, ANewMachineSpeaksThePlayersLanguage) {
    useCloud();
    found("Moonlit");
    manager().setPreferredLanguage("de");
    manager().saveActualGame();
    start("laptop");
    player().untilLoaded();
    EXPECT_EQ(controller().Locale, "de");
    EXPECT_TRUE(driver().seekText(Common::Loca::Get("Tap to continue ...")));

    manager().setPreferredLanguage("ar");  // before anything was played there
    start("laptop");
    player().untilLoaded();
    EXPECT_EQ(controller().Locale, "ar");
}

TEST_F(FirstStartTest, AFailedSignInEndsAndCanBeRepeated) {
    configuration.cloudFolder = folder.path / "cloud";
    start();
    driver().frames(10);
    EXPECT_TRUE(hasFailed());
    useCloud();
    driver().frames(10);
    EXPECT_FALSE(isSignedIn()) << "no attempt may still be running";

    std::vector<bool> results;
    controller().AuthenticateSocialManager([&](bool success) { results.push_back(success); }, false);
    driver().frames(10);
    EXPECT_EQ(results, std::vector{true});
    EXPECT_TRUE(isSignedIn());
}

TEST_F(FirstStartTest, SigningOutLastsBeyondTheNextStart) {
    useCloud();
    start();
    player().untilLoaded();
    ASSERT_TRUE(isSignedIn());
    controller().SignOutSocialManager();
    driver().frames(10);
    EXPECT_FALSE(isSignedIn());

    start();
    player().untilLoaded();
    EXPECT_FALSE(isSignedIn());
    EXPECT_TRUE(hasFailed());
}

}  // namespace
}  // namespace Quorvane::KVT
