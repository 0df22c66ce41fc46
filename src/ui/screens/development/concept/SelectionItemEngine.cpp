#include "ui/screens/development/concept/SelectionItemEngine.h"

#include "app/GameConfig.h"
#include "engine/ui/Graphics.h"
#include "model/games/EngineType.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {
namespace {

// Several styles share a level, but their names count up.
const ResearchItem* bestGraphicsOf(const EngineType& engine) {
    const auto rank = [](const ResearchItem& style) { return std::pair(style.techLevel, style.id); };
    const ResearchItem* best = nullptr;
    for (const auto& part : engine.convertedParts)
        if (part->isGraphicStyle() && (!best || rank(*part) > rank(*best))) best = part.get();
    return best;
}

}  // namespace

void SelectionItemEngine::OnAwake() { graphics->object().setParent(tile->icon->object(), false); }

void SelectionItemEngine::OnSetContent(const std::shared_ptr<EngineType>& engine,
                                       const std::any& setContentParams) {
    const auto& current = std::any_cast<const std::shared_ptr<EngineType>&>(setContentParams);
    tile->SetText(engine->name);
    tile->SetIcon(gameConfig_->GetEngineIcon(engine->id));
    const ResearchItem* best = bestGraphicsOf(*engine);
    graphics->object().setActive(best);
    if (best) imageGraphics->picture = gameConfig_->GetFeatureIcon(*best);
    SetIsSelected(current && current->id == engine->id);
}

std::string SelectionItemEngine::ToString() const { return Content()->name; }

}  // namespace Quorvane::KVT
