#include "ui/screens/main/MainScreens.h"

#include "common/SceneService.h"
#include "engine/ui/Graphics.h"
#include "ui/screens/main/KvtWebservice.h"
#include "ui/screens/main/PanelAchievements.h"
#include "ui/screens/main/PanelBankruptcy.h"
#include "ui/screens/main/PanelCreateNewCompany.h"
#include "ui/screens/main/PanelGameEnd.h"
#include "ui/screens/main/PanelGameEvents.h"
#include "ui/screens/main/PanelGameStats.h"
#include "ui/screens/main/PanelMain.h"
#include "ui/screens/main/PanelMainMenu.h"
#include "ui/screens/main/PanelNotifications.h"
#include "ui/screens/main/PanelSaveGamesView.h"
#include "ui/screens/main/PanelSideNotifications.h"
#include "ui/screens/main/PanelSplashScreen.h"
#include "ui/screens/main/PanelStats.h"
#include "ui/screens/main/PanelTutorial.h"
#include "ui/screens/main/PanelWelcomeNewGame.h"
#include "ui/screens/main/ShareGameController.h"
#include "ui/screens/main/SubPanelHighscore.h"
#include "ui/screens/main/SubPanelMenuAchievements.h"
#include "ui/screens/main/SubPanelMenuCredits.h"
#include "ui/screens/main/SubPanelMenuHelp.h"
#include "ui/screens/main/SubPanelNotificationSettings.h"
#include "ui/screens/main/SubPanelSelectLanguage.h"
#include "ui/screens/main/SubPanelSettings.h"
#include "ui/screens/main/WidgetAchievement.h"
#include "ui/screens/main/WidgetNotificationStyle.h"
#include "ui/screens/main/WidgetPopupGameLength.h"
#include "ui/screens/main/WidgetPopupNewsletter.h"
#include "ui/screens/main/WidgetPopupPirateMode.h"
#include "ui/screens/main/WidgetPopupSaveSettings.h"
#include "ui/screens/main/WidgetPopupShareMenu.h"
#include "ui/screens/main/WidgetSaveSlot.h"
#include "ui/screens/main/WidgetSideNotification.h"
#include "ui/toolkit/TextAnimator.h"

namespace Quorvane::KVT {

static void listMenuPages(engine::ComponentTypes& types) {
    types.add<SelectionItemAchievement>("SelectionItemAchievement");
    types.add<SelectionItemHelp>("SelectionItemHelp");
    types.add<SelectionItemLanguage>("SelectionItemLanguage");
    types.add<SubPanelHighscore>("SubPanelHighscore");
    types.add<SubPanelMenuAchievements>("SubPanelMenuAchievements");
    types.add<SubPanelMenuContainer>("SubPanelMenuContainer");
    types.add<SubPanelMenuCredits>("SubPanelMenuCredits");
    types.add<SubPanelMenuHelp>("SubPanelMenuHelp");
    types.add<SubPanelNotificationSettings>("SubPanelNotificationSettings");
    types.add<SubPanelSelectLanguage>("SubPanelSelectLanguage");
    types.add<SubPanelSettings>("SubPanelSettings");
    types.add<ToggleNotificationSetting>("ToggleNotificationSetting");
}

static void listWidgets(engine::ComponentTypes& types) {
    types.add<WidgetAchievement>("WidgetAchievement");
    types.add<WidgetEmptySaveSlot>("WidgetEmptySaveSlot");
    types.add<WidgetHighscoreEntry>("WidgetHighscoreEntry");
    types.add<WidgetNotificationStyle>("WidgetNotificationStyle");
    types.add<WidgetPopupGameLength>("WidgetPopupGameLength");
    types.add<WidgetPopupNewsletter>("WidgetPopupNewsletter");
    types.add<WidgetPopupPirateMode>("WidgetPopupPirateMode");
    types.add<WidgetPopupSaveSettings>("WidgetPopupSaveSettings");
    types.add<WidgetPopupShareMenu>("WidgetPopupShareMenu");
    types.add<WidgetSaveSlot>("WidgetSaveSlot");
    types.add<WidgetSideNotification>("WidgetSideNotification");
}

void registerMainScreens(engine::Services& services, engine::ComponentTypes& types) {
    using Common::addSceneService;
    addSceneService<PanelAchievements>(services, types, "PanelAchievements");
    addSceneService<PanelBankruptcy>(services, types, "PanelBankruptcy");
    addSceneService<PanelCreateNewCompany>(services, types, "PanelCreateNewCompany");
    addSceneService<PanelGameEnd>(services, types, "PanelGameEnd");
    addSceneService<PanelGameEvents>(services, types, "PanelGameEvents");
    addSceneService<PanelGameStats>(services, types, "PanelGameStats");
    addSceneService<PanelMain>(services, types, "PanelMain");
    addSceneService<PanelMainMenu>(services, types, "PanelMainMenu");
    addSceneService<PanelNotifications>(services, types, "PanelNotifications");
    addSceneService<PanelSaveGamesView>(services, types, "PanelSaveGamesView");
    addSceneService<PanelSideNotifications>(services, types, "PanelSideNotifications");
    addSceneService<PanelSplashScreen>(services, types, "PanelSplashScreen");
    addSceneService<PanelStats>(services, types, "PanelStats");
    addSceneService<PanelTutorial>(services, types, "PanelTutorial");
    addSceneService<PanelWelcomeNewGame>(services, types, "PanelWelcomeNewGame");
    addSceneService<KvtWebservice>(services, types, "KvtWebservice");
    addSceneService<ShareGameController>(services, types, "ShareGameController");

    listMenuPages(types);
    listWidgets(types);
}

}  // namespace Quorvane::KVT
