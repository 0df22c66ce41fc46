#include "ui/screens/development/DevelopmentScreens.h"

#include "common/controller/SceneService.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/screens/development/concept/ButtonSelectPlatform.h"
#include "ui/screens/development/concept/ConceptPick.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/development/concept/PanelDevelopNewGame.h"
#include "ui/screens/development/concept/SelectionItemGenreMatch.h"
#include "ui/screens/development/concept/SubPanelGameEngine.h"
#include "ui/screens/development/concept/SubPanelGameGenre.h"
#include "ui/screens/development/concept/SubPanelGameGraphics.h"
#include "ui/screens/development/concept/SubPanelGamePlatform.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"
#include "ui/screens/development/concept/WidgetGenreRating.h"
#include "ui/screens/development/concept/WidgetHintCombo.h"
#include "ui/screens/development/concept/WidgetPegiRating.h"
#include "ui/screens/development/console/PanelConsole.h"
#include "ui/screens/development/console/SubPanelConsoleFeatures.h"
#include "ui/screens/development/console/SubPanelConsoleMain.h"
#include "ui/screens/development/contracts/PanelContractWork.h"
#include "ui/screens/development/grid/PanelCreateCustomEngine.h"
#include "ui/screens/development/grid/PanelResearch.h"
#include "ui/screens/development/grid/PanelTraining.h"
#include "ui/screens/development/grid/WidgetCostDisplay.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/screens/development/history/PanelGameHistory.h"
#include "ui/screens/development/history/WidgetGameHistoryStat.h"
#include "ui/screens/development/history/WidgetGameHistorySwitchPage.h"
#include "ui/screens/development/history/WidgetStarsRatingSimple.h"
#include "ui/screens/development/offers/PanelGameConvention.h"
#include "ui/screens/development/offers/PanelGameConventionBooth.h"
#include "ui/screens/development/offers/PanelMarketing.h"
#include "ui/screens/development/offers/PanelProject.h"
#include "ui/screens/development/release/Confetti.h"
#include "ui/screens/development/release/PanelGameComplete.h"
#include "ui/screens/development/release/PanelReviews.h"
#include "ui/screens/development/staff/PanelFindStaff.h"
#include "ui/screens/development/staff/PanelFireEmployee.h"
#include "ui/screens/development/staff/PanelHireStaff.h"
#include "ui/screens/development/staff/PanelStaffList.h"
#include "ui/screens/development/stage/PanelDevelopmentStage.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/staff/WidgetCharacterStats.h"
#include "ui/toolkit/staff/WidgetStaff.h"
#include "ui/toolkit/widgets/HintBar.h"
#include "ui/toolkit/widgets/WidgetBadgeNewBest.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"
#include "ui/toolkit/widgets/WidgetGameComplete.h"
#include "ui/toolkit/widgets/WidgetReviewItem.h"
#include "ui/toolkit/widgets/WidgetStarsRating.h"

namespace Quorvane::KVT {
namespace {

void listConceptParts(engine::ComponentTypes& types) {
    types.add<GameBox>("GameBox");
    types.add<ButtonSelectPlatform>("ButtonSelectPlatform");
    types.add<ConceptPick>("ConceptPick");
    types.add<SelectionItemEngine>("SelectionItemEngine");
    types.add<SelectionItemGenre>("SelectionItemGenre");
    types.add<SelectionItemGenreMatch>("SelectionItemGenreMatch");
    types.add<SelectionItemGraphicStyle>("SelectionItemGraphicStyle");
    types.add<SelectionItemPlatform>("SelectionItemPlatform");
    types.add<SelectionItemTopic>("SelectionItemTopic");
    types.add<SubPanelGameConcept>("SubPanelGameConcept");
    types.add<SubPanelGameEngine>("SubPanelGameEngine");
    types.add<SubPanelGameGenre>("SubPanelGameGenre");
    types.add<SubPanelGameGraphics>("SubPanelGameGraphics");
    types.add<SubPanelGamePlatform>("SubPanelGamePlatform");
    types.add<SubPanelGameTopic>("SubPanelGameTopic");
    types.add<SubPanelPageContainer>("SubPanelPageContainer");
    types.add<WidgetGenreRating>("WidgetGenreRating");
    types.add<WidgetHintCombo>("WidgetHintCombo");
    types.add<WidgetPegiRating>("WidgetPegiRating");
    types.add<WidgetCostDisplay>("WidgetCostDisplay");
}

void listHistoryParts(engine::ComponentTypes& types) {
    types.add<WidgetGameHistoryStat>("WidgetGameHistoryStat");
    types.add<WidgetGameHistorySwitchPage>("WidgetGameHistorySwitchPage");
    types.add<WidgetStarsRatingSimple>("WidgetStarsRatingSimple");
}

void listGridParts(engine::ComponentTypes& types) {
    types.add<CategoryGrid>("CategoryGrid");
    types.add<Confetti>("Confetti");
    types.add<SelectionItemApplicant>("SelectionItemApplicant");
    types.add<SelectionItemCharacter>("SelectionItemCharacter");
    types.add<SelectionItemConsole>("SelectionItemConsole");
    types.add<SelectionItemConsoleFeature>("SelectionItemConsoleFeature");
    types.add<SelectionItemContractGeneric>("SelectionItemContractGeneric");
    types.add<SelectionItemContractProject>("SelectionItemContractProject");
    types.add<SelectionItemEngineFeature>("SelectionItemEngineFeature");
    types.add<SelectionItemFeature>("SelectionItemFeature");
    types.add<SelectionItemGameHistory>("SelectionItemGameHistory");
    types.add<SelectionItemGameBooth>("SelectionItemGameBooth");
    types.add<SelectionItemMarketing>("SelectionItemMarketing");
    types.add<SelectionItemProject>("SelectionItemProject");
    types.add<SelectionItemResearch>("SelectionItemResearch");
    types.add<SelectionItemTraining>("SelectionItemTraining");
    types.add<SubPanelConsoleFeatures>("SubPanelConsoleFeatures");
    types.add<SubPanelConsoleMain>("SubPanelConsoleMain");
    types.add<SubPanelResearch>("SubPanelResearch");
    types.add<TrainingHintWidget>("TrainingHintWidget");
    types.add<WidgetItemCost>("WidgetItemCost");
}

}  // namespace

void registerDevelopmentScreens(engine::Services& services, engine::ComponentTypes& types) {
    using Common::addSceneService;
    addSceneService<PanelConsole>(services, types, "PanelConsole");
    addSceneService<PanelContractWork>(services, types, "PanelContractWork");
    addSceneService<PanelCreateCustomEngine>(services, types, "PanelCreateCustomEngine");
    addSceneService<PanelDevelopNewGame>(services, types, "PanelDevelopNewGame");
    addSceneService<PanelDevelopmentStage>(services, types, "PanelDevelopmentStage");
    addSceneService<PanelFindStaff>(services, types, "PanelFindStaff");
    addSceneService<PanelFireEmployee>(services, types, "PanelFireEmployee");
    addSceneService<PanelGameComplete>(services, types, "PanelGameComplete");
    addSceneService<PanelGameConvention>(services, types, "PanelGameConvention");
    addSceneService<PanelGameConventionBooth>(services, types, "PanelGameConventionBooth");
    addSceneService<PanelGameHistory>(services, types, "PanelGameHistory");
    addSceneService<PanelHireStaff>(services, types, "PanelHireStaff");
    addSceneService<PanelMarketing>(services, types, "PanelMarketing");
    addSceneService<PanelProject>(services, types, "PanelProject");
    addSceneService<PanelResearch>(services, types, "PanelResearch");
    addSceneService<PanelReviews>(services, types, "PanelReviews");
    addSceneService<PanelStaffList>(services, types, "PanelStaffList");
    addSceneService<PanelTraining>(services, types, "PanelTraining");
    listConceptParts(types);
    listHistoryParts(types);
    listGridParts(types);
}

}  // namespace Quorvane::KVT
