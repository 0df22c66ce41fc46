#pragma once

#include <memory>

#include "common/logging/Logger.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

class GameManager;
struct ResearchItem;

// Something out of the ordinary that the next game may get.
class ButtonSpecialItem final : public KVTToggleContainer {
public:
    engine::Ref<engine::Label> textCosts;
    REFLECT_DERIVED(ButtonSpecialItem, KVTToggleContainer, textCosts);

    void SetContent(const std::shared_ptr<ResearchItem>& item);

private:
    engine::Inject<GameManager> gameManager_;
    static inline const Common::Logger log_{"Quorvane.KVT.ButtonSpecialItem"};
};

}  // namespace Quorvane::KVT
