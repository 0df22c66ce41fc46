#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelReviews.h"

namespace Quorvane::KVT {

// Turns over the reviews of a new game, one by one.
class PanelReviews : public AbstractKVTPanel, public views::PanelReviews {};

}  // namespace Quorvane::KVT
