#include "ui/toolkit/Toolkit.h"

#include "common/controller/SceneService.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "ui/toolkit/controls/ButtonBehaviours.h"
#include "ui/toolkit/controls/ButtonSpecialItem.h"
#include "ui/toolkit/controls/ClickLock.h"
#include "ui/toolkit/controls/CoroutineRunner.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTInputField.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTSocialAuthButton.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/controls/ObserveInputFocus.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/controls/RichTextLink.h"
#include "ui/toolkit/controls/TextAnimator.h"
#include "ui/toolkit/controls/TextWarper.h"
#include "ui/toolkit/controls/UISpinWheel.h"
#include "ui/toolkit/controls/WidgetDragButton.h"
#include "ui/toolkit/hud/WidgetBoost.h"
#include "ui/toolkit/hud/WidgetCashLog.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenanceContainer.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetGameStatsCounter.h"
#include "ui/toolkit/hud/WidgetLabs.h"
#include "ui/toolkit/hud/WidgetLabsButton.h"
#include "ui/toolkit/hud/WidgetSaleBars.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"
#include "ui/toolkit/layout/AutoCanvasScaler.h"
#include "ui/toolkit/layout/AutoScrollVertical.h"
#include "ui/toolkit/layout/ContentFitterHelper.h"
#include "ui/toolkit/layout/CoveringArt.h"
#include "ui/toolkit/layout/LayoutFixes.h"
#include "ui/toolkit/layout/OverlayPart.h"
#include "ui/toolkit/layout/PictureAndCaption.h"
#include "ui/toolkit/layout/RaycastCutter.h"
#include "ui/toolkit/layout/ScreenFrame.h"
#include "ui/toolkit/layout/ScrollRectVelocity.h"
#include "ui/toolkit/layout/ShowcaseGrid.h"
#include "ui/toolkit/layout/TutorialSubject.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"
#include "ui/toolkit/panels/SplashScreen.h"
#include "ui/toolkit/panels/WidgetBlurBackground.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"
#include "ui/toolkit/selection/SelectionItemDefault.h"
#include "ui/toolkit/staff/DraggableStaffItem.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"
#include "ui/toolkit/staff/WidgetStaff.h"
#include "ui/toolkit/staff/WidgetStaffIcon.h"
#include "ui/toolkit/widgets/HintBar.h"
#include "ui/toolkit/widgets/WidgetBadgeNewBest.h"
#include "ui/toolkit/widgets/WidgetButtonPopularTrend.h"
#include "ui/toolkit/widgets/WidgetConventionBooth.h"
#include "ui/toolkit/widgets/WidgetDevelopmentSlider.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"
#include "ui/toolkit/widgets/WidgetGameComplete.h"
#include "ui/toolkit/widgets/WidgetGameConventionStat.h"
#include "ui/toolkit/widgets/WidgetGameEndStat.h"
#include "ui/toolkit/widgets/WidgetResearchCategoryGrid.h"
#include "ui/toolkit/widgets/WidgetReviewItem.h"
#include "ui/toolkit/widgets/WidgetStarsRating.h"
#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

namespace Quorvane::KVT {
namespace {

void listControls(engine::ComponentTypes& types) {
    types.add<ApplyConfigSelectionColor>("ApplyConfigSelectionColor");
    types.add<ButtonSound>("ButtonSound");
    types.add<ButtonSpecialItem>("ButtonSpecialItem");
    types.add<EnterClicks>("EnterClicks");
    types.add<KVTButtonContainer>("KVTButtonContainer");
    types.add<KVTButtonPress>("KVTButtonPress");
    types.add<KVTIconContainer>("KVTIconContainer");
    types.add<KVTInputField>("KVTInputField");
    types.add<KVTInputFieldRichText>("KVTInputFieldRichText");
    types.add<KVTSocialAuthButton>("KVTSocialAuthButton");
    types.add<KVTTextContainer>("KVTTextContainer");
    types.add<KVTToggleContainer>("KVTToggleContainer");
    types.add<ObserveInputFocus>("ObserveInputFocus");
    types.add<SelectionItemDefault>("SelectionItemDefault");
    types.add<WidgetButtonClose>("WidgetButtonClose");
    types.add<WidgetButtonClosePopup>("WidgetButtonClosePopup");
}

void listBehaviours(engine::ComponentTypes& types) {
    types.add<AutoCanvasScaler>("AutoCanvasScaler");
    types.add<AutoScrollVertical>("AutoScrollVertical");
    types.add<CameraUI>("CameraUI");
    types.add<ContentFitterHelper>("ContentFitterHelper");
    types.add<ResetLayoutOnEnable>("ResetLayoutOnEnable");
    types.add<SetParent>("SetParent");
    types.add<WidgetBlurBackground>("WidgetBlurBackground");
    types.add<CoroutineRunner>("CoroutineRunner");
    types.add<CoveringArt>("CoveringArt");
    types.add<PictureAndCaption>("PictureAndCaption");
    types.add<ShowcaseGrid>("ShowcaseGrid");
    types.add<RaycastCutTarget>("RaycastCutTarget");
    types.add<RaycastCutter>("RaycastCutter");
    types.add<RichTextLink>("RichTextLink");
    types.add<ScreenFrame>("ScreenFrame");
    types.add<ScrollRectVelocity>("ScrollRectVelocity");
    types.add<TextAnimator>("TextAnimator");
    types.add<TextWarper>("TextWarper");
    types.add<UISpinWheel>("UISpinWheel");
}

void listWidgets(engine::ComponentTypes& types) {
    types.add<OverlayPart>("OverlayPart");
    types.add<TutorialSubject>("TutorialSubject");
    types.add<ButtonMainCommand>("ButtonMainCommand");
    types.add<DefaultKVTWidget>("DefaultKVTWidget");
    types.add<HintBar>("HintBar");
    types.add<KVTFilledImage>("KVTFilledImage");
    types.add<WidgetCharacterOverlay>("WidgetCharacterOverlay");
    types.add<WidgetPanelHeader>("WidgetPanelHeader");
}

void listStaff(engine::ComponentTypes& types) {
    types.add<DraggableStaffItem>("DraggableStaffItem");
    types.add<StaffSlot>("StaffSlot");
    types.add<WidgetCharacterStats>("WidgetCharacterStats");
    types.add<WidgetStaff>("WidgetStaff");
    types.add<WidgetStaffIcon>("WidgetStaffIcon");
    types.add<WidgetTrainingStat>("WidgetTrainingStat");
}

void listResults(engine::ComponentTypes& types) {
    types.add<OldNumberDigit>("OldNumberDigit");
    types.add<OldNumberDisplay>("OldNumberDisplay");
    types.add<WidgetBadgeNewBest>("WidgetBadgeNewBest");
    types.add<WidgetGameCompleteFeature>("WidgetGameCompleteFeature");
    types.add<WidgetGameCompleteStaff>("WidgetGameCompleteStaff");
    types.add<WidgetGameConventionStat>("WidgetGameConventionStat");
    types.add<WidgetGameEndStat>("WidgetGameEndStat");
    types.add<WidgetGameEndStatOverlay>("WidgetGameEndStatOverlay");
    types.add<WidgetRatingStar>("WidgetRatingStar");
    types.add<WidgetReviewItem>("WidgetReviewItem");
    types.add<WidgetStarsRating>("WidgetStarsRating");
}

void listProjectParts(engine::ComponentTypes& types) {
    types.add<WidgetBoost>("WidgetBoost");
    types.add<WidgetButtonPopularTrend>("WidgetButtonPopularTrend");
    types.add<WidgetCashLog>("WidgetCashLog");
    types.add<WidgetGameStatsCounter>("WidgetGameStatsCounter");
    types.add<WidgetCategoryBackground>("WidgetCategoryBackground");
    types.add<WidgetCategoryTabButton>("WidgetCategoryTabButton");
    types.add<WidgetDevelopmentSlider>("WidgetDevelopmentSlider");
    types.add<WidgetDevelopmentStep>("WidgetDevelopmentStep");
    types.add<WidgetTargetAudienceToggle>("WidgetTargetAudienceToggle");
    types.add<WidgetConsoleMaintenance>("WidgetConsoleMaintenance");
    types.add<WidgetConventionBooth>("WidgetConventionBooth");
    types.add<WidgetDragButton>("WidgetDragButton");
    types.add<WidgetLabsButton>("WidgetLabsButton");
    types.add<WidgetSaleBars>("WidgetSaleBars");
    types.add<WidgetSaleStatistics>("WidgetSaleStatistics");
    types.add<WidgetResearchCategoryGrid>("WidgetResearchCategoryGrid");
}

}  // namespace

void registerToolkit(engine::Services& services, engine::ComponentTypes& types) {
    Common::addSceneService<WidgetGameSalesContainer>(services, types, "WidgetGameSalesContainer");
    Common::addSceneService<WidgetConsoleMaintenanceContainer>(services, types,
                                                               "WidgetConsoleMaintenanceContainer");
    Common::addSceneService<WidgetLabs>(services, types, "WidgetLabs");
    Common::addSceneService<PanelLoading>(services, types, "PanelLoading");
    Common::addSceneService<PanelPromptYesNo>(services, types, "PanelPromptYesNo");
    services.perRequest<ControllerForPages>("ControllerForPages");
    services.perRequest<ControllerForSubMenus>("ControllerForSubMenus");
    services.single<ClickLock>("ClickLock");
    services.single<SplashScreen>("SplashScreen");
    listControls(types);
    listBehaviours(types);
    listWidgets(types);
    listStaff(types);
    listResults(types);
    listProjectParts(types);
}

}  // namespace Quorvane::KVT
