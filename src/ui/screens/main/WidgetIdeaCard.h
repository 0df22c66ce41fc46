#pragma once

#include "common/CachedComponentsBehaviour.h"
#include "views/WidgetIdeaCard.h"

namespace Quorvane::KVT {

struct Idea;

// An idea pinned up over the office.
class WidgetIdeaCard : public Common::CachedComponentsBehaviour, public views::WidgetIdeaCard {
public:
    void Show(const Idea& idea, std::function<void()> onChosen);
};

}  // namespace Quorvane::KVT
