#pragma once

#include <functional>
#include <memory>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "views/WidgetCharacterStats.h"

namespace Quorvane::KVT {

class Character;
class GameConfig;
class LevelCalculator;
struct ApplicantData;

// What somebody can do and earns: a member of the staff, or an applicant.
class WidgetCharacterStats final : public Common::CachedComponentsBehaviour,
                                   public views::WidgetCharacterStats {
public:
    using FireAction = std::function<void(const std::shared_ptr<Character>&)>;

    void ApplyCharacter(const std::shared_ptr<Character>& person, FireAction fireAction = {});
    void ApplyCharacter(const ApplicantData& person);
    void SetSalary(double salary);
    void SetIsSalaryVisible(bool isVisible);
    void ShakeStatDesign() { Shake(*design); }
    void ShakeStatTechnology() { Shake(*technology); }

    void awake() override;

    // What lies behind the face tells what somebody is good at.
    engine::Color backdropDesign, backdropBoth, backdropTechnology;
    REFLECT(WidgetCharacterStats, backdropDesign, backdropBoth, backdropTechnology);

private:
    template <class Person>
    void SetValues(const Person& person, double level);
    static void SetSkill(KVTTextContainer& skill, double factor);
    void Shake(KVTTextContainer& value);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<LevelCalculator> levelCalculator_;
    engine::Color normalColor_;
};

}  // namespace Quorvane::KVT
