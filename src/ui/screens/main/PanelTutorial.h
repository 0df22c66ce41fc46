#pragma once

#include <memory>
#include <vector>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace Quorvane::KVT {

struct Notification;

// The office cat's notes: tips in a corner, one after the other. The game goes on beside them.
class PanelTutorial : public AbstractKVTPanel, public views::PanelTutorial {
public:
    using Notes = std::vector<std::shared_ptr<Notification>>;

    bool IsVisible() const override { return !notes_.empty(); }
    virtual void ShowMessageDelayed(const Notes& notes);
    void update() override;

protected:
    void OnInitOnce() override;

private:
    void ShowFirst();
    void Next();

    Notes notes_;
};

}  // namespace Quorvane::KVT
