/*
 * Declares the figure that stands for one Character in the office and carries its points to the
 * displays. Callers holding an ICharacterView drive it with start, continue and end calls for its
 * activities, and with spawnPoint for each point produced. A point either joins a bubble of its
 * type that is still rising or gets a new one, and it is booked to the company, game or contract
 * when that bubble lands. The record in rising_ belongs to one game at a time, which visualGameId_
 * tracks.
 */
#pragma once

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/core/Services.h"
#include "model/ports/ICharacterView.h"
#include "model/staff/CharacterOverlaySaveState.h"

namespace engine {
class Object;
}

namespace Quorvane::KVT {

class AbstractBitmapAnimation;
class BitmapAnimationFactory;
class BitmapAnimationX;
class Character;
class GameCamera;
class GameManager;
class PanelGameEvents;
class SceneCharacterOverlay;
class ScreenTextAnimation;
class Sound;
class SpawnedPointVisuals;
class Stage;
class Training;
class Tutorial;
class VisualsManager;
class WidgetCharacterOverlay;
struct GameFlags;

// A staff member at its desk in the office. Its animations decide when it works, and a point counts when
// its bubble lands.
class CharacterOverlay : public std::enable_shared_from_this<CharacterOverlay>, public ICharacterView {
public:
    // The overlay has to be owned by a shared_ptr before points are spawned: spawnPoint calls
    // shared_from_this, which throws std::bad_weak_ptr otherwise.
    explicit CharacterOverlay(std::shared_ptr<Character> member);
    // Has to be defined where the animation classes are complete, because unique_ptr cannot delete
    // a type that is only forward declared.
    ~CharacterOverlay() override;

    void Initialize();
    void Destroy();
    const std::shared_ptr<Character>& character() const { return character_; }

    // --- what the member does
    void startTyping() override;
    void continueTyping() override;
    void endTyping() override;
    void startThinking() override;
    void continueThinking() override;
    void endThinking() override;
    void startDrawNotepad() override;
    void continueDrawNotepad() override;
    void endDrawNotepad() override;
    void startSitBack() override;
    void startSitBackLoop() override;
    void continueSitBack() override;
    void endSitBack() override;
    double sitBackAlpha() const override;
    void setSitBackAlpha(double alpha) override;
    void setOnFire(bool fire) override;
    void playPong() override;

    // --- research and training
    void startResearching() override;
    void finishResearching() override;
    void animateTrainingProgress(std::vector<UpdateFactorType> updates) override;
    void resumeTraining();  // after a load: the gains that had not counted when the game was saved

    // --- point bubbles
    void spawnPoint(int id, std::string_view type, double duration, double delay) override;
    // Ignores the type it is given and flies a "br" bubble; the bug count falls when the bubble
    // has finished rising.
    void spawnBugRemovePoint(int id, std::string_view type, double duration, double delay) override;

    // --- place and looks
    void saySomething(const std::string& message, double duration) override;
    void refreshName() override;
    void SetParent(engine::Object& parent);
    void SetIsGoVisible(bool isVisible);  // of the figure, not of its widget
    void setPosition(engine::Vec2 position);
    void UpdatePositionWidgetCharacterOverlay();
    WidgetCharacterOverlay* widgetCharacterOverlay() const;
    ICharacterWidget* widget() const override;
    SceneCharacterOverlay* sceneCharacterOverlay() const;

    void onTick();  // once a frame, then draw
    void draw();

    CharacterOverlaySaveState saveState() const override;
    void loadState(const CharacterOverlaySaveState& state);

private:
    static constexpr float progressWidgetOffsetY = 1.5f;  // world units above the member

    // The values index activities_, and activityCount gives its size, so a new activity goes
    // before activityCount.
    enum Activity { Typing, Thinking, SitBack, DrawNotepad, activityCount };
    using Animation = std::unique_ptr<AbstractBitmapAnimation>;

    void initAnimations();
    void initScreen(double speedFactor);
    void initWidget();
    void addChild(AbstractBitmapAnimation& layer);
    // Stores a plain pointer without taking ownership, so a layer must leave tickables_ before its
    // unique_ptr lets go of it.
    void RegisterTickable(AbstractBitmapAnimation& layer) { tickables_.push_back(&layer); }
    void addActivity(Activity activity, double speedFactor);
    void start(Activity activity, std::vector<std::string> storyBoard);
    void end(Activity activity);
    void endedAnimation(Activity activity, const BitmapAnimationX& layer, std::string_view step);
    void removeAllAnimation();
    void updateBars();
    void applyLater(const std::vector<UpdateFactorType>& updates, double delay);

    engine::Vec2 getScreenPosition() const;  // in canvas units
    engine::Vec2 _getSpawnPointOrigin() const;
    std::shared_ptr<SpawnedPointVisuals> makeBubble(std::string_view type, engine::Vec2 position) const;
    // True means the point was taken in and counted as spawned; on false the caller has to launch
    // a bubble itself.
    bool joinRisingBubble(int id, const std::string& type);
    void bubbleLanded(const SpawnedPointVisuals& bubble, const std::string& type);
    void bookPoints(const std::string& type, int weight) const;
    void bugRemoved(int id) const;
    // Decides only whether sounds play; points are booked whichever zone is on screen.
    bool isOfficeShown() const;
    float canvasScale() const;

    const std::shared_ptr<Character> character_;
    std::array<Animation, activityCount> activities_;
    std::unique_ptr<BitmapAnimationX> screen_;         // only for a member seen from behind
    Animation notepadImage_;                           // a tea cup for a member seen from the front
    std::vector<AbstractBitmapAnimation*> tickables_;  // all of the above
    std::optional<TrainingStateSaveData> currentTraining_;

    // The gameId that the bubbles in rising_ were launched under; when it differs from the current
    // one, rising_ is emptied first.
    double visualGameId_ = 0;
    // Holds at most one bubble for a type, from its launch until it turns towards the display.
    // After that, the next point of the type starts a new bubble.
    std::map<std::string, std::shared_ptr<SpawnedPointVisuals>, std::less<>> rising_;  // by type of point

    engine::Ref<SceneCharacterOverlay> scene_;
    engine::Ref<ScreenTextAnimation> screenText_;
    engine::Ref<WidgetCharacterOverlay> widget_;
    engine::Inject<BitmapAnimationFactory> animationFactory_;
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameFlags> gameFlags_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelGameEvents> panelGameEvents_;
    engine::Inject<Sound> sound_;
    engine::Inject<Stage> stage_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<VisualsManager> visualsManager_;
};

}  // namespace Quorvane::KVT
