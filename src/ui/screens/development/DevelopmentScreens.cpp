#include "ui/screens/development/DevelopmentScreens.h"

#include "common/SceneService.h"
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

namespace Quorvane::KVT {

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
}

}  // namespace Quorvane::KVT
