#include "ui/screens/development/DevelopmentScreens.h"

#include "common/SceneService.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/screens/development/Confetti.h"
#include "ui/screens/development/PanelConsole.h"
#include "ui/screens/development/PanelContractWork.h"
#include "ui/screens/development/PanelCreateCustomEngine.h"
#include "ui/screens/development/PanelDevelopNewGame.h"
#include "ui/screens/development/PanelDevelopmentStage.h"
#include "ui/screens/development/PanelFindStaff.h"
#include "ui/screens/development/PanelFireEmployee.h"
#include "ui/screens/development/PanelGameComplete.h"
#include "ui/screens/development/PanelGameConvention.h"
#include "ui/screens/development/PanelGameConventionBooth.h"
#include "ui/screens/development/PanelGameHistory.h"
#include "ui/screens/development/PanelHireStaff.h"
#include "ui/screens/development/PanelMarketing.h"
#include "ui/screens/development/PanelProject.h"
#include "ui/screens/development/PanelResearch.h"
#include "ui/screens/development/PanelReviews.h"
#include "ui/screens/development/PanelStaffList.h"
#include "ui/screens/development/PanelTraining.h"
#include "ui/screens/development/concept/ConceptPick.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/development/concept/SubPanelGameEngine.h"
#include "ui/screens/development/concept/SubPanelGameGenre.h"
#include "ui/screens/development/concept/SubPanelGameGraphics.h"
#include "ui/screens/development/concept/SubPanelGamePlatform.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"
#include "ui/screens/development/concept/WidgetGenreRating.h"
#include "ui/screens/development/concept/WidgetPegiRating.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/AbstractKVTWidget.h"
#include "ui/toolkit/InfoTile.h"
#include "ui/toolkit/KVTInputFieldRichText.h"
#include "ui/toolkit/KVTTextContainer.h"
#include "ui/toolkit/PanelPromptYesNo.h"
#include "ui/toolkit/StaffSlot.h"
#include "ui/toolkit/WidgetBadgeNewBest.h"
#include "ui/toolkit/WidgetCharacterStats.h"
#include "ui/toolkit/WidgetDevelopmentStep.h"
#include "ui/toolkit/WidgetGameComplete.h"
#include "ui/toolkit/WidgetReviewItem.h"
#include "ui/toolkit/WidgetStaff.h"
#include "ui/toolkit/WidgetStarsRating.h"

namespace Quorvane::KVT {
namespace {

void listConceptParts(engine::ComponentTypes& types) {
    types.add<GameBox>("GameBox");
    types.add<ConceptPick>("ConceptPick");
    types.add<SelectionItemEngine>("SelectionItemEngine");
    types.add<SelectionItemGenre>("SelectionItemGenre");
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
    types.add<WidgetPegiRating>("WidgetPegiRating");
}

void listGridParts(engine::ComponentTypes& types) {
    types.add<CategoryGrid>("CategoryGrid");
    types.add<Confetti>("Confetti");
    types.add<SelectionItemApplicant>("SelectionItemApplicant");
    types.add<SelectionItemCharacter>("SelectionItemCharacter");
    types.add<SelectionItemConsole>("SelectionItemConsole");
    types.add<SelectionItemConsoleFeature>("SelectionItemConsoleFeature");
    types.add<SelectionItemContract>("SelectionItemContract");
    types.add<SelectionItemEngineFeature>("SelectionItemEngineFeature");
    types.add<SelectionItemFeature>("SelectionItemFeature");
    types.add<SelectionItemGameHistory>("SelectionItemGameHistory");
    types.add<SelectionItemOffer>("SelectionItemOffer");
    types.add<SelectionItemResearch>("SelectionItemResearch");
    types.add<SelectionItemTraining>("SelectionItemTraining");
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
    listGridParts(types);
}

}  // namespace Quorvane::KVT
