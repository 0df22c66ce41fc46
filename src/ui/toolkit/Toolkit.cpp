#include "ui/toolkit/Toolkit.h"

#include "common/SceneService.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "ui/toolkit/AbstractKVTWidget.h"
#include "ui/toolkit/AbstractSubPanelController.h"
#include "ui/toolkit/AutoCanvasScaler.h"
#include "ui/toolkit/AutoScrollVertical.h"
#include "ui/toolkit/ButtonBehaviours.h"
#include "ui/toolkit/ButtonSpecialItem.h"
#include "ui/toolkit/ClickLock.h"
#include "ui/toolkit/ContentFitterHelper.h"
#include "ui/toolkit/CoroutineRunner.h"
#include "ui/toolkit/CoveringArt.h"
#include "ui/toolkit/HintBar.h"
#include "ui/toolkit/InfoTile.h"
#include "ui/toolkit/KVTFilledImage.h"
#include "ui/toolkit/KVTInputFieldRichText.h"
#include "ui/toolkit/KVTSocialAuthButton.h"
#include "ui/toolkit/KVTTextContainer.h"
#include "ui/toolkit/KVTToggleContainer.h"
#include "ui/toolkit/LargerOnTablets.h"
#include "ui/toolkit/LayoutFixes.h"
#include "ui/toolkit/ObserveInputFocus.h"
#include "ui/toolkit/OldNumberDisplay.h"
#include "ui/toolkit/PanelLoading.h"
#include "ui/toolkit/PanelPromptYesNo.h"
#include "ui/toolkit/RaycastCutter.h"
#include "ui/toolkit/RichTextLink.h"
#include "ui/toolkit/ScrollRectVelocity.h"
#include "ui/toolkit/SelectionItemDefault.h"
#include "ui/toolkit/ShownInStates.h"
#include "ui/toolkit/SplashScreen.h"
#include "ui/toolkit/StaffSlot.h"
#include "ui/toolkit/TextAnimator.h"
#include "ui/toolkit/TextWarper.h"
#include "ui/toolkit/UISpinWheel.h"
#include "ui/toolkit/WidgetBadgeNewBest.h"
#include "ui/toolkit/WidgetBlurBackground.h"
#include "ui/toolkit/WidgetBoost.h"
#include "ui/toolkit/WidgetButtonPopularTrend.h"
#include "ui/toolkit/WidgetCashLog.h"
#include "ui/toolkit/WidgetCharacterOverlay.h"
#include "ui/toolkit/WidgetCharacterStats.h"
#include "ui/toolkit/WidgetConsoleMaintenance.h"
#include "ui/toolkit/WidgetConventionBooth.h"
#include "ui/toolkit/WidgetDevelopmentSlider.h"
#include "ui/toolkit/WidgetDevelopmentStep.h"
#include "ui/toolkit/WidgetGameComplete.h"
#include "ui/toolkit/WidgetGameConventionStat.h"
#include "ui/toolkit/WidgetGameEndStat.h"
#include "ui/toolkit/WidgetGameSalesContainer.h"
#include "ui/toolkit/WidgetGameStatsCounter.h"
#include "ui/toolkit/WidgetLabs.h"
#include "ui/toolkit/WidgetLabsButton.h"
#include "ui/toolkit/WidgetPanelHeader.h"
#include "ui/toolkit/WidgetResearchCategoryGrid.h"
#include "ui/toolkit/WidgetReviewItem.h"
#include "ui/toolkit/WidgetSaleBars.h"
#include "ui/toolkit/WidgetSaleStatistics.h"
#include "ui/toolkit/WidgetStaff.h"
#include "ui/toolkit/WidgetStaffIcon.h"
#include "ui/toolkit/WidgetStarsRating.h"
#include "ui/toolkit/WidgetTargetAudienceToggle.h"

namespace Quorvane::KVT {
namespace {

void listControls(engine::ComponentTypes& types) {
    types.add<ApplyConfigSelectionColor>("ApplyConfigSelectionColor");
    types.add<ButtonSound>("ButtonSound");
    types.add<ButtonSpecialItem>("ButtonSpecialItem");
    types.add<KVTButtonContainer>("KVTButtonContainer");
    types.add<KVTButtonPress>("KVTButtonPress");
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
    types.add<ContentFitterHelper>("ContentFitterHelper");
    types.add<ResetLayoutOnEnable>("ResetLayoutOnEnable");
    types.add<SetParent>("SetParent");
    types.add<WidgetBlurBackground>("WidgetBlurBackground");
    types.add<CoroutineRunner>("CoroutineRunner");
    types.add<CoveringArt>("CoveringArt");
    types.add<LargerOnTablets>("LargerOnTablets");
    types.add<RaycastCutTarget>("RaycastCutTarget");
    types.add<RaycastCutter>("RaycastCutter");
    types.add<RichTextLink>("RichTextLink");
    types.add<ScrollRectVelocity>("ScrollRectVelocity");
    types.add<TextAnimator>("TextAnimator");
    types.add<TextWarper>("TextWarper");
    types.add<UISpinWheel>("UISpinWheel");
}

void listWidgets(engine::ComponentTypes& types) {
    types.add<ShownInStates>("ShownInStates");
    types.add<ButtonMainCommand>("ButtonMainCommand");
    types.add<DefaultKVTWidget>("DefaultKVTWidget");
    types.add<HintBar>("HintBar");
    types.add<InfoTile>("InfoTile");
    types.add<KVTFilledImage>("KVTFilledImage");
    types.add<WidgetCharacterOverlay>("WidgetCharacterOverlay");
    types.add<WidgetPanelHeader>("WidgetPanelHeader");
}

void listStaff(engine::ComponentTypes& types) {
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
    types.add<WidgetLabsButton>("WidgetLabsButton");
    types.add<WidgetSaleBars>("WidgetSaleBars");
    types.add<WidgetSaleStatistics>("WidgetSaleStatistics");
    types.add<WidgetResearchCategoryGrid>("WidgetResearchCategoryGrid");
}

}  // namespace

void registerToolkit(engine::Services& services, engine::ComponentTypes& types) {
    Common::addSceneService<WidgetGameSalesContainer>(services, types, "WidgetGameSalesContainer");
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
