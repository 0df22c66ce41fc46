/*
 * Fills one stat sheet from two kinds of person, a Character or an ApplicantData. Both
 * ApplyCharacter() overloads pass through SetValues(), a template that relies on the two types
 * having the same names for their name and skill factors. They differ in how the level is found
 * and in the fire button, which an applicant never gets. Salary is set by separate calls.
 */
#include "ui/toolkit/staff/WidgetCharacterStats.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/staff/Character.h"
#include "model/staff/LevelCalculator.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

// Read before a shake can recolour the text, as Shake() goes back to this colour.
void WidgetCharacterStats::awake() { normalColor_ = design->TextColor(); }

void WidgetCharacterStats::ApplyCharacter(const std::shared_ptr<Character>& person, FireAction fireAction) {
    if (!person) return;
    SetValues(*person, levelCalculator_->getLevelFractional(person->experience));
    SetFace(person->flags.body, person->flags.head);
    buttonFire->SetIsEnabled(bool(fireAction));
    // The callback shares ownership of the person, who therefore stays alive as long as the button
    // keeps it.
    if (fireAction) buttonFire->SetCallback([person, fireAction] { fireAction(person); });
}

void WidgetCharacterStats::ApplyCharacter(const ApplicantData& person) {
    // An applicant's level is worked out from quality: a factor of 0.7 gives 3.5, shown as level
    // 3.
    SetValues(person, person.qualityFactor * 5);
    SetFace(person.body, person.head);
    buttonFire->SetIsEnabled(false);
}

void WidgetCharacterStats::SetFace(int body, int head) {
    imageFace->picture = gameConfig_->GetIconByName("portrait_head" + std::to_string(head));
    imageShirt->picture = gameConfig_->GetIconByName("portrait_shirt" + std::to_string(body));
}

template <class Person>
void WidgetCharacterStats::SetValues(const Person& person, double level) {
    Common::SetTranslatedText(*textName, person.name);
    Common::SetTranslatedText(*textLevel,
                              localize("Level: ") + std::to_string(KVTExtensions::FloorToInt(level)));
    SetSkill(*speed, person.speedFactor);
    SetSkill(*design, person.designFactor);
    SetSkill(*technology, person.technologyFactor);
    SetSkill(*research, person.researchFactor);
    const double more = person.technologyFactor - person.designFactor;
    // The lower bound keeps the division below from dividing by zero when both skills are 0.
    const double all = std::max(person.technologyFactor + person.designFactor, 0.01);
    // The colour is full once the skills differ by half their sum. With technology 0.6 and design
    // 0.4 the difference is 0.2 of 1.0, so the backdrop goes 40% of the way to the technology
    // colour; 0.75 against 0.25 goes the whole way.
    backdrop->color = engine::lerp(backdropBoth, more > 0 ? backdropTechnology : backdropDesign,
                                   float(std::min(2 * std::abs(more) / all, 1.0)));
}

void WidgetCharacterStats::SetSkill(KVTTextContainer& skill, double factor) {
    constexpr double highest = 2;  // the factor that fills the bar
    // A factor of 1.5 reads 750 and fills three quarters of the bar. Above 2 the number keeps
    // growing while the bar stays full.
    skill.SetText(std::to_string(KVTExtensions::FloorToInt(factor * 500)));
    skill.object().find<KVTFilledImage>()->SetFill(float(std::min(factor / highest, 1.0)));
}

void WidgetCharacterStats::SetSalary(const Character* staff) {
    staff ? SetSalary(staff->salary) : log_.Error("staff == null");
}
void WidgetCharacterStats::SetSalary(double salary) {
    // The amount is left out of this text because it has a label of its own, textCash.
    Common::SetTranslatedText(*textPerMonth, KVTExtensions::format(localize("{0} per month"), ""));
    textCash->text = NumberTexts::getShortNumberString(salary);
}
void WidgetCharacterStats::SetIsSalaryVisible(bool isVisible) { goSalary->SetIsEnabled(isVisible); }

void WidgetCharacterStats::Shake(KVTTextContainer& value) {
    const float duration = gameConfig_->buttonShakeDuration;
    // The text is held by a Ref and checked when the colour is applied, since it may be gone
    // before the blinking ends.
    const auto paint = [text = engine::Ref(value)](engine::Color color) {
        return [text, color] {
            if (text) text->SetTextColor(color);
        };
    };
    IEnumeratorExtensions::Blink(duration, paint(gameConfig_->colorCostsTooHigh), paint(normalColor_));
    IEnumeratorExtensions::Shake(*this, value.object(), duration);
}

}  // namespace Quorvane::KVT
