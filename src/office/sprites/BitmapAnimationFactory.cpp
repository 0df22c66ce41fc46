#include "office/sprites/BitmapAnimationFactory.h"

#include <algorithm>
#include <string>

#include "app/GameConfig.h"
#include "common/logging/Logger.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "office/sprites/AnimationSpriteSheets.h"
#include "office/sprites/CompositeBitmapAnimation.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

constexpr int orderBelowTable = 0, orderOfHandsSE = 2000;
constexpr int variants = 12;  // of heads and bodies

enum class Tint { None, Black, Yellow };
struct Hands {
    std::string_view sheet;
    Tint tint = Tint::None;  // while thinking, when they touch the face
};

// The hands that go with a head.
Hands handsOf(int head, bool isFront) {
    using enum Tint;
    switch (head) {
        case 4:
        case 7:
            return isFront ? Hands{"C5", Yellow} : Hands{"C4", Black};
        case 5:
        case 8:
            return isFront ? Hands{"C4", Black} : Hands{"C5", Yellow};
        case 9:
            return {"C9"};
        case 10:
            return isFront ? Hands{"C9"} : Hands{"C10", Yellow};
        case 11:
            return isFront ? Hands{"C10", Black} : Hands{"C9"};
        case 12:
            return {"C12", isFront ? Yellow : Black};
        default:
            return {"C1"};
    }
}

}  // namespace

// 0 means unset. A save may hold any number.
int BitmapAnimationFactory::variant(int number) {
    if (number >= 1 && number <= variants) return number;
    if (number != 0) log_.Error("There is no head or body " + std::to_string(number) + ". Using 1.");
    return 1;
}

void BitmapAnimationFactory::SetColorIfCorrectAnimation(BitmapAnimationX& layer, std::string_view name,
                                                        std::string_view nameForComparison,
                                                        engine::Color color) {
    if (name == nameForComparison) layer.SetColor(color);
}

const BitmapAnimationData& BitmapAnimationFactory::sheet(const std::string& name) const {
    static const BitmapAnimationData nothing;
    if (const BitmapAnimationData* found = (*animationSpriteSheets_)[name]) return *found;
    log_.Error("There is no sprite sheet " + name);
    return nothing;
}

std::unique_ptr<AbstractBitmapAnimation> BitmapAnimationFactory::createAnimation(
    std::string_view type, double speedFactor, const Character& character) const {
    const CharacterOrientation facing = character.getOrientation();
    if (type == Character::animationNameScreen) return createScreenAnimation(speedFactor, facing);
    const std::string_view activity = type == "sitBack"       ? "idle"
                                      : type == "drawNotepad" ? Character::animationNameNotepad
                                      : type == "thinking" || type == "typing" ? type
                                                                               : "";
    if (activity.empty()) return nullptr;
    return createActivity(activity, speedFactor, facing, character.flags.body, character.flags.head);
}

std::unique_ptr<CompositeBitmapAnimation> BitmapAnimationFactory::createActivity(std::string_view activity,
                                                                                 double speedFactor,
                                                                                 CharacterOrientation facing,
                                                                                 int body, int head) const {
    head = variant(head);
    const bool isFront = facing == CharacterOrientation::SE;
    const std::string figure = std::string(activity) + (isFront ? "Front" : "Back");
    const int lower = isFront ? orderBelowTable : orderOfCharsNW,
              upper = isFront ? orderOfHandsSE : orderOfCharsNW;
    auto animation = std::make_unique<CompositeBitmapAnimation>();
    const auto add = [&](const std::string& part, int order) -> BitmapAnimationX& {
        return AddAnimation(*animation, figure + part, speedFactor, order);
    };
    add("C1_chair", lower);
    add(head < 9 ? "C1_pants" : "C9_pants", lower);
    const Hands hands = handsOf(head, isFront);
    BitmapAnimationX& hand = add(std::string(hands.sheet) + "_hand", upper);
    if (hands.tint != Tint::None)
        SetColorIfCorrectAnimation(
            hand, activity, "thinking",
            hands.tint == Tint::Black ? gameConfig_->colorHandsBlack : gameConfig_->colorHandsYellow);
    add("C" + std::to_string(variant(body)) + "_body", upper);
    add("C" + std::to_string(head) + "_head", upper);
    return animation;
}

BitmapAnimationX& BitmapAnimationFactory::AddAnimation(CompositeBitmapAnimation& figure,
                                                       const std::string& name, double speedFactor,
                                                       int sortingOrderOffset) const {
    return figure.addAnimation(
        std::make_unique<BitmapAnimationX>(sheet(name), sortingOrderOffset, speedFactor));
}

std::unique_ptr<BitmapAnimationX> BitmapAnimationFactory::createScreenAnimation(
    double speedFactor, CharacterOrientation facing) const {
    const Company& company = *gameManager_->company;
    if (facing != CharacterOrientation::NW || company.currentLevel < 1 || company.currentLevel > 4)
        return nullptr;
    auto screen = std::make_unique<BitmapAnimationX>(
        sheet("typingScreenL" + std::to_string(company.currentLevel)), orderOfCharsNW, speedFactor);
    screen->SetOffset(GetScreenOffset(company));
    return screen;
}

std::unique_ptr<BitmapAnimationX> BitmapAnimationFactory::createTeaCupAnimation(double speedFactor) const {
    const bool isSecondOffice = gameManager_->company->currentLevel == 2;
    return std::make_unique<BitmapAnimationX>(sheet(isSecondOffice ? "teaCupImageLevel2" : "teaCupImage"),
                                              orderOfCharsNW, speedFactor);
}

std::unique_ptr<BitmapAnimationX> BitmapAnimationFactory::createNotepadImage(double speedFactor) const {
    return std::make_unique<BitmapAnimationX>(sheet("notepadImage"), orderOfCharsNW, speedFactor);
}

engine::Vec2 BitmapAnimationFactory::GetScreenOffset(const Company& company) {
    if (company.currentLevel == 4) return {-0.624f, 0.83f};
    return company.currentLevel >= 1 && company.currentLevel <= 3 ? engine::Vec2{-0.681f, 0.622f}
                                                                  : engine::Vec2{};
}

}  // namespace Quorvane::KVT
