/*
 * Shows a person's face, level and skills, taken from an employee or an applicant by one of the
 * two ApplyCharacter() overloads. The salary isn't part of that, so callers set it or hide it
 * separately. The two shake methods make a single skill blink and shake, using a colour remembered
 * in awake().
 */
#pragma once

#include <functional>
#include <memory>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "views/WidgetCharacterStats.h"

namespace Quorvane::KVT {

class Character;
class GameConfig;
class LevelCalculator;
enum class Sex;
struct ApplicantData;

// The stat sheet of a staff member or an applicant: face, skills and salary.
class WidgetCharacterStats final : public Common::CachedComponentsBehaviour,
                                   public views::WidgetCharacterStats {
public:
    using FireAction = std::function<void(const std::shared_ptr<Character>&)>;

    // A null person changes nothing. Without a fireAction the fire button is turned off.
    void ApplyCharacter(const std::shared_ptr<Character>& person, FireAction fireAction = {});
    void ApplyCharacter(const ApplicantData& person);
    // Null is logged as an error and leaves the salary shown before.
    void SetSalary(const Character* staff);
    void SetSalary(double salary);
    void SetIsSalaryVisible(bool isVisible);
    void ShakeStatDesign() { Shake(*design); }
    void ShakeStatTechnology() { Shake(*technology); }

    void awake() override;

    // The colour behind the face shows the person's stronger skill.
    engine::Color backdropDesign, backdropBoth, backdropTechnology;
    REFLECT(WidgetCharacterStats, backdropDesign, backdropBoth, backdropTechnology);

private:
    template <class Person>
    void SetValues(const Person& person, double level);
    void SetFace(int body, int head);
    static void SetSkill(KVTTextContainer& skill, double factor);
    void Shake(KVTTextContainer& value);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<LevelCalculator> levelCalculator_;
    // The text colour of the design figure, used for technology too after a shake.
    engine::Color normalColor_;
    static inline const Common::Logger log_{"Quorvane.KVT.WidgetCharacterStats"};
};

}  // namespace Quorvane::KVT
