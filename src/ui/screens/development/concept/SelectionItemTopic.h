#pragma once

#include <memory>
#include <vector>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemTopic.h"

namespace Quorvane::KVT {

class GameManager;
class Knowledge;
struct TopicType;

// A topic to pick, for a game or to research. What the company doesn't know yet is locked.
class SelectionItemTopic final : public AbstractSelectionItem<std::shared_ptr<TopicType>>,
                                 public views::SelectionItemTopic {
public:
    using Topic = std::shared_ptr<TopicType>;
    struct SetContentParams {
        std::vector<Topic> topicsAvailableForResearch;
        Topic selectedTopic;
        bool isResearch;
    };

    engine::Color silhouette;  // tints the icon of a locked topic
    float lockedAlpha = 1;
    REFLECT_DERIVED(SelectionItemTopic, SelectionItem, silhouette, lockedAlpha);

    static bool IsKnown(const GameManager& manager, const Topic& topic);  // owned or being researched

    bool IsSelectable() override { return isSelectable_; }
    std::string ToString() const;

protected:
    void OnSetContent(const Topic& topic, const std::any& setContentParams) override;

private:
    void SetIsLocked(bool isLocked);
    void ShowRating(const TopicType& topic);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Knowledge> knowledge_;
    bool isSelectable_ = false;
};

}  // namespace Quorvane::KVT
