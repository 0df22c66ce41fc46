#pragma once

#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "views/WidgetStaff.h"

namespace Quorvane::KVT {

class GameManager;

// A member of the staff with its skills and workload, to be dragged to a mission.
class WidgetStaff final : public Common::CachedComponentsBehaviour, public views::WidgetStaff {
public:
    engine::Color colorWorkLoadNone = engine::Color::fromHex(0x6CC24A),
                  colorWorkLoadFull = engine::Color::fromHex(0xF0402F);
    REFLECT(WidgetStaff, colorWorkLoadNone, colorWorkLoadFull);

    void Initialize(std::string_view staffId);
    void UpdateUI();
    void SetWorkLoad(double share);  // 1: as much as one person can carry

private:
    static inline const Common::Logger log_{"Quorvane.KVT.WidgetStaff"};
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
