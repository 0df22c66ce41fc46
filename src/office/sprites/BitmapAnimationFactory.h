#pragma once

#include <memory>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Math.h"
#include "engine/core/Services.h"
#include "office/sprites/CompositeBitmapAnimation.h"

namespace Quorvane::KVT {

class AnimationSpriteSheets;
class Character;
class Company;
class GameConfig;
class GameManager;
enum class CharacterOrientation;
struct BitmapAnimationData;

// Builds a staff member's animations. Activity, desk facing, head and body select the sprite sheets.
class BitmapAnimationFactory {
public:
    static constexpr int orderOfCharsNW = 4000;  // covers all desks

    // "thinking", "typing", "sitBack", "drawNotepad" or "screen"; null for others.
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
    // Null for a member who faces the camera.
    std::unique_ptr<BitmapAnimationX> createScreenAnimation(double speedFactor,
                                                            CharacterOrientation facing) const;
    std::unique_ptr<BitmapAnimationX> createTeaCupAnimation(double speedFactor) const;
    std::unique_ptr<BitmapAnimationX> createNotepadImage(double speedFactor) const;

    static engine::Vec2 GetScreenOffset(const Company& company);

private:
    static int variant(int number);
    static void SetColorIfCorrectAnimation(BitmapAnimationX& layer, std::string_view name,
                                           std::string_view nameForComparison, engine::Color color);
    const BitmapAnimationData& sheet(const std::string& name) const;
    BitmapAnimationX& AddAnimation(CompositeBitmapAnimation& figure, const std::string& name,
                                   double speedFactor, int sortingOrderOffset) const;

    static inline const Common::Logger log_{"Quorvane.KVT.BitmapAnimationFactory"};
    engine::Inject<AnimationSpriteSheets> animationSpriteSheets_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
