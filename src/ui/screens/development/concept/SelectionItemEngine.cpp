#include "ui/screens/development/concept/SelectionItemEngine.h"

#include "app/GameConfig.h"
#include "model/games/EngineType.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemEngine::OnSetContent(const std::shared_ptr<EngineType>& engine,
                                       const std::any& setContentParams) {
    const auto& current = std::any_cast<const std::shared_ptr<EngineType>&>(setContentParams);
    tile->SetText(engine->name);
    tile->SetIcon(gameConfig_->GetEngineIcon(engine->id));
    SetIsSelected(current && current->id == engine->id);
}

std::string SelectionItemEngine::ToString() const { return Content()->name; }

}  // namespace Quorvane::KVT
