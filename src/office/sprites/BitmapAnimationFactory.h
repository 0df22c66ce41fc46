#pragma once

#include <memory>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class AbstractBitmapAnimation;
class AnimationSpriteSheets;
class BitmapAnimationX;
class Character;
class Company;
class CompositeBitmapAnimation;
class GameConfig;
class GameManager;
enum class CharacterOrientation;
struct BitmapAnimationData;

// Dresses the staff: what somebody does, the way the desk faces, head and body choose the sprite sheets.
class BitmapAnimationFactory {
public:
    static constexpr int orderOfCharsNW = 4000;  // covers all desks

    // "thinking", "typing", "sitBack", "drawNotepad" or "screen"; none for others.
    std::unique_ptr<AbstractBitmapAnimation> createAnimation(std::string_view type, double speedFactor,
                                                             const Character& character) const;
    using Figure = std::unique_ptr<CompositeBitmapAnimation>;
    Figure createThinkingAnimation(double speedFactor, CharacterOrientation facing, int body,
                                   int head) const {
        return createActivity("thinking", speedFactor, facing, body, head);
    }
    Figure createTypingAnimation(double speedFactor, CharacterOrientation facing, int body, int head) const {
        return createActivity("typing", speedFactor, facing, body, head);
    }
    Figure createIdleAnimation(double speedFactor, CharacterOrientation facing, int body, int head) const {
        return createActivity("idle", speedFactor, facing, body, head);
    }
    Figure createNotepadAnimation(double speedFactor, CharacterOrientation facing, int body, int head) const {
        return createActivity("notepad", speedFactor, facing, body, head);
    }
    Figure createActivity(std::string_view activity, double speedFactor, CharacterOrientation facing,
                          int body, int head) const;
    // None for those who face us.
    std::unique_ptr<BitmapAnimationX> createScreenAnimation(double speedFactor,
                                                            CharacterOrientation facing) const;
    std::unique_ptr<BitmapAnimationX> createTeaCupAnimation(double speedFactor) const;
    std::unique_ptr<BitmapAnimationX> createNotepadImage(double speedFactor) const;

    static engine::Vec2 GetScreenOffset(const Company& company);

private:
    const BitmapAnimationData& sheet(const std::string& name) const;
    BitmapAnimationX& AddAnimation(CompositeBitmapAnimation& figure, const std::string& name,
                                   double speedFactor, int sortingOrderOffset) const;

    engine::Inject<AnimationSpriteSheets> animationSpriteSheets_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
