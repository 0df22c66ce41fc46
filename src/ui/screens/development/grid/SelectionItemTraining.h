#pragma once

#include <optional>
#include <vector>

#include "common/logging/Logger.h"
#include "content/Knowledge.h"
#include "engine/ui/Label.h"
#include "ui/screens/development/grid/AbstractSelectionItemResearch.h"

namespace Quorvane::KVT {

class Character;
class PanelTraining;
class Training;

// Shows by one to three plus signs how much a training improves one skill.
class TrainingHintWidget final : public Common::CachedComponentsBehaviour {
public:
    std::string hintType;  // the key of the skill: "tF", "dF", "rF" or "sF"
    engine::Ref<engine::Label> textValue;
    REFLECT(TrainingHintWidget, hintType, textValue);

    void SetHint(const TrainingWeightingHintType& type);
};

// A training for the selected staff member, with what it improves as far as the player knows.
class SelectionItemTraining final : public AbstractSelectionItemResearch {
public:
    bool IsSelectable() override;

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& training,
                      const std::any& setContentParams) override;
    const engine::Picture* GetCategoryIcon() const override;

private:
    std::shared_ptr<Character> Member() const;
    bool IsUsable() const;
    void EnableHints(const std::optional<std::vector<TrainingWeightingHintType>>& hints);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<PanelTraining> panelTraining_;
    engine::Inject<Training> training_;
    static inline const Common::Logger log_{"Quorvane.KVT.SelectionItemTraining"};
};

}  // namespace Quorvane::KVT
