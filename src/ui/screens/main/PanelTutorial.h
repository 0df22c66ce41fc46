#pragma once

#include <memory>
#include <vector>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelTutorial.h"

namespace Quorvane::KVT {

struct Notification;

// Explains the game in small messages over everything else. It lives outside of the game states.
class PanelTutorial : public AbstractKVTPanel, public views::PanelTutorial {
public:
    virtual void ShowMessageDelayed(const std::vector<std::shared_ptr<Notification>>&) {}
};

}  // namespace Quorvane::KVT
