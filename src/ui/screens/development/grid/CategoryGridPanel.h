#pragma once

#include <functional>
#include <memory>

#include "ui/screens/development/grid/CategoryGrid.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"

namespace Quorvane::KVT {

class GameManager;
struct Notification;

// A screen around a grid of categories, which is made anew each time it opens. The game rests meanwhile.
class CategoryGridPanel : public AbstractKVTPanel {
public:
    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUpdate() override;
    virtual void OnBack() { OnButtonClose(); }  // the back key

    virtual void OnPopulate() = 0;  // adds the blocks in their order
    virtual SelectionList& Entries() = 0;
    CategoryGrid& Grid() const { return *grid_; }
    // Takes the notification that opened the screen off the active ones, and answers it.
    void FinishNotification();

    engine::Inject<GameManager> gameManager;
    std::shared_ptr<Notification> notification;
    std::function<void()> callback;

private:
    engine::Ref<CategoryGrid> grid_;
};

}  // namespace Quorvane::KVT
