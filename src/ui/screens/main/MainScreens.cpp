#include "ui/screens/main/MainScreens.h"

#include "common/controller/SceneService.h"
#include "engine/ui/Graphics.h"
#include "ui/screens/main/MainPanels.h"
#include "ui/screens/main/career/PanelBankruptcy.h"
#include "ui/screens/main/career/PanelCreateNewCompany.h"
#include "ui/screens/main/career/PanelGameEnd.h"
#include "ui/screens/main/career/PanelSplashScreen.h"
#include "ui/screens/main/career/PanelWelcomeNewGame.h"
#include "ui/screens/main/career/WidgetPopupGameLength.h"
#include "ui/screens/main/career/WidgetPopupPirateMode.h"
#include "ui/screens/main/career/WidgetTeamMember.h"
#include "ui/screens/main/menu/PanelMainMenu.h"
#include "ui/screens/main/menu/SubPanelHighscore.h"
#include "ui/screens/main/menu/SubPanelMenuAchievements.h"
#include "ui/screens/main/menu/SubPanelMenuCredits.h"
#include "ui/screens/main/menu/SubPanelMenuHelp.h"
#include "ui/screens/main/menu/SubPanelNotificationSettings.h"
#include "ui/screens/main/menu/SubPanelSelectLanguage.h"
#include "ui/screens/main/menu/SubPanelSettings.h"
#include "ui/screens/main/menu/WidgetAchievement.h"
#include "ui/screens/main/menu/WidgetPopupNewsletter.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/messages/WidgetNotificationStyle.h"
#include "ui/screens/main/messages/WidgetSideNotification.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/screens/main/saves/ShareGameController.h"
#include "ui/screens/main/saves/WidgetPopupSaveSettings.h"
#include "ui/screens/main/saves/WidgetPopupShareMenu.h"
#include "ui/screens/main/saves/WidgetSaveSlot.h"
#include "ui/toolkit/controls/TextAnimator.h"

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
    types.add<WidgetGameStatsConfig>("WidgetGameStatsConfig");
    types.add<WidgetHighscoreEntry>("WidgetHighscoreEntry");
    types.add<WidgetNotificationStyle>("WidgetNotificationStyle");
    types.add<WidgetPopupGameLength>("WidgetPopupGameLength");
    types.add<WidgetPopupNewsletter>("WidgetPopupNewsletter");
    types.add<WidgetPopupPirateMode>("WidgetPopupPirateMode");
    types.add<WidgetPopupSaveSettings>("WidgetPopupSaveSettings");
    types.add<WidgetPopupShareMenu>("WidgetPopupShareMenu");
    types.add<WidgetSaveSlot>("WidgetSaveSlot");
    types.add<WidgetSideNotification>("WidgetSideNotification");
    types.add<WidgetSideNotificationStyle>("WidgetSideNotificationStyle");
    types.add<WidgetTeamMember>("WidgetTeamMember");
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
    services.single<IPanels, MainPanels>("IPanels");
    services.alias<ISaveViews, PanelSaveGamesView>("ISaveViews");

    listMenuPages(types);
    listWidgets(types);
}

}  // namespace Quorvane::KVT
