#pragma once

#include <functional>
#include <memory>
#include <variant>

#include "common/logging/Logger.h"
#include "ui/screens/development/grid/CategoryGrid.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class Research;
struct Notification;
struct ResearchItem;
struct TopicType;

// A screen around a category grid, which is rebuilt on every entry. The game is paused while it shows.
class CategoryGridPanel : public AbstractKVTPanel {
public:
    engine::Ref<engine::Object> containerButtonConfirm;  // optional: shown only while something is selected
    float itemFadeDelay = 0;                             // seconds between two items of a block
    REFLECT_DERIVED(CategoryGridPanel, AbstractKVTPanel, containerButtonConfirm, itemFadeDelay);

    void OnButtonClose() override;

protected:
    using Item = std::shared_ptr<ResearchItem>;
    using Topic = std::shared_ptr<TopicType>;
    using Selection = std::variant<std::monostate, Item, Topic>;

    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;

    virtual void OnPopulate() = 0;  // adds the categories in the order of their tabs
    virtual SelectionList& Entries() = 0;
    CategoryGrid& Grid() const { return *grid_; }
    CategoryGrid::Block& AddBlock(ResearchCategory category, std::size_t itemCount);

    void SetLastSelectedItem(Selection selection);
    bool HasSelection() const { return !std::holds_alternative<std::monostate>(lastSelectedItem); }
    void SetButtonConfirmActive(bool value);
    void StartResearch();  // of the selection, by the staff member chosen in the command menu
    // Removes the notification that opened the screen from the active ones and runs its callback.
    void FinishNotification();

    engine::Inject<GameConfig> gameConfig;
    engine::Inject<GameManager> gameManager;
    engine::Inject<Research> research;
    std::shared_ptr<Notification> notification;
    std::function<void()> callback;
    Selection lastSelectedItem;
    bool isTraining = false;

private:
    engine::Ref<CategoryGrid> grid_;
    static inline const Common::Logger log_{"Quorvane.KVT.CategoryGridPanel"};
};

}  // namespace Quorvane::KVT
