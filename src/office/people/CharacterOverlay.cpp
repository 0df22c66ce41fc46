#include "office/people/CharacterOverlay.h"

#include <algorithm>

#include "app/helpers/Tween.h"
#include "content/training/Training.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/ui/Canvas.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "office/people/SceneCharacterOverlay.h"
#include "office/sprites/BitmapAnimationFactory.h"
#include "office/sprites/CompositeBitmapAnimation.h"
#include "office/stage/GameCamera.h"
#include "office/stage/ScreenTextAnimation.h"
#include "office/stage/Stage.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

namespace Quorvane::KVT {
namespace {

constexpr double trainingDelay = 700;  // game milliseconds until a gain counts
constexpr std::string_view activityNames[] = {
    Character::animationNameTyping, Character::animationNameThinking, Character::animationNameSitBack,
    Character::animationNameDrawNotepad};

}  // namespace

CharacterOverlay::CharacterOverlay(std::shared_ptr<Character> member) : character_(std::move(member)) {}
CharacterOverlay::~CharacterOverlay() = default;

// --- setting up

void CharacterOverlay::Initialize() {
    engine::Object& root = engine::sceneRoot();
    scene_ = root.addChild("character_overlay_" + character_->name).add<SceneCharacterOverlay>();
    initAnimations();
    initWidget();
    loadState(character_->visualData);
    if (character_->onFire) setOnFire(true);
}

// Later layers are drawn over earlier ones.
void CharacterOverlay::initAnimations() {
    const double speedFactor = character_->speedFactor * 0.2 + 0.8;
    if (character_->getOrientation() == CharacterOrientation::NW) {
        initScreen(speedFactor);
        notepadImage_ = animationFactory_->createNotepadImage(speedFactor);
        addChild(*notepadImage_);
    }
    for (int activity = 0; activity < activityCount; ++activity) addActivity(Activity(activity), speedFactor);
    if (!notepadImage_) {
        notepadImage_ = animationFactory_->createTeaCupAnimation(speedFactor);
        addChild(*notepadImage_);
    }
    notepadImage_->setAlpha(1);
    notepadImage_->gotoAndStop("all");
    activities_[SitBack]->gotoAndStop("loop");
    setSitBackAlpha(1);
    refreshName();
}

void CharacterOverlay::initScreen(double speedFactor) {
    screen_ = animationFactory_->createScreenAnimation(speedFactor, CharacterOrientation::NW);
    if (!screen_) return;
    addChild(*screen_);
    screen_->setAlpha(1);
    screen_->gotoAndStop("loop");
    screenText_ = stage_->InstantiateScreenAnimation(scene_->object(), screen_->sheet().getNumFrames());
    screenText_->order = BitmapAnimationFactory::orderOfCharsNW + screenText_->object().siblingIndex();
}

void CharacterOverlay::addActivity(Activity activity, double speedFactor) {
    Animation& animation = activities_[activity];
    animation = animationFactory_->createAnimation(activityNames[activity], speedFactor, *character_);
    addChild(*animation);
    animation->setAlpha(0);
    animation->onAnimationEnded = [this, activity](const BitmapAnimationX& layer, const std::string& step) {
        endedAnimation(activity, layer, step);
    };
}

void CharacterOverlay::addChild(AbstractBitmapAnimation& layer) {
    layer.SetParent(scene_->object());
    RegisterTickable(layer);
}

void CharacterOverlay::initWidget() {
    widget_ = panelGameEvents_->CreateCharacterOverlay();
    widget_->Initialize(*this);
}

void CharacterOverlay::Destroy() {
    if (scene_) scene_->object().destroy();
    if (widget_) widget_->object().destroy();
}

// --- activities

void CharacterOverlay::removeAllAnimation() {
    for (const Animation& activity : activities_) {
        activity->setAlpha(0);
        activity->stop();
    }
    if (screen_) screen_->setPaused(true);
    notepadImage_->setAlpha(1);
}

void CharacterOverlay::start(Activity activity, std::vector<std::string> storyBoard) {
    removeAllAnimation();
    if (screen_ && activity == Typing) screen_->setPaused(false);
    if (activity == DrawNotepad) notepadImage_->setAlpha(0);
    activities_[activity]->setAlpha(1);
    activities_[activity]->playStoryBoard(std::move(storyBoard));
}

void CharacterOverlay::end(Activity activity) { activities_[activity]->playStoryBoard({"end", "#stop"}); }

void CharacterOverlay::startTyping() { start(Typing, {"start", "loop"}); }
void CharacterOverlay::continueTyping() {
    if (screen_) screen_->setPaused(false);
    activities_[Typing]->setPaused(false);
}
void CharacterOverlay::endTyping() {
    if (screen_) screen_->stop();
    end(Typing);
}
void CharacterOverlay::startThinking() { start(Thinking, {"start", "loop"}); }
void CharacterOverlay::continueThinking() { activities_[Thinking]->setPaused(false); }
void CharacterOverlay::endThinking() { end(Thinking); }
void CharacterOverlay::startDrawNotepad() { start(DrawNotepad, {"start", "loop"}); }
void CharacterOverlay::continueDrawNotepad() { activities_[DrawNotepad]->setPaused(false); }
void CharacterOverlay::endDrawNotepad() { end(DrawNotepad); }
void CharacterOverlay::startSitBack() { start(SitBack, {"start", "loop"}); }
void CharacterOverlay::startSitBackLoop() { start(SitBack, {"loop"}); }
void CharacterOverlay::continueSitBack() { activities_[SitBack]->setPaused(false); }
void CharacterOverlay::endSitBack() { end(SitBack); }

void CharacterOverlay::endedAnimation(Activity activity, const BitmapAnimationX& layer,
                                      std::string_view step) {
    const std::string& current = layer.currentAnimation();
    if (current == "loop") return character_->loopEnded();
    if (current == "end" || (current.empty() && layer.isPaused()))
        return character_->animationEnded(activityNames[activity]);
    if (layer.isPaused()) return character_->loopEnded();
    if (activity == SitBack && step == "start" && layer.isStoryBoardEmpty())
        activities_[SitBack]->playStoryBoard({"loop"});
}

double CharacterOverlay::sitBackAlpha() const { return activities_[SitBack]->alpha(); }

void CharacterOverlay::setSitBackAlpha(double alpha) { activities_[SitBack]->setAlpha(alpha); }

void CharacterOverlay::setOnFire(bool fire) {
    for (AbstractBitmapAnimation* layer : tickables_) layer->setOnFire(fire);
}

void CharacterOverlay::playPong() { stage_->PlayPong(); }

// --- frames

void CharacterOverlay::onTick() {
    for (AbstractBitmapAnimation* layer : tickables_) layer->Tick();
    if (screenText_) screenText_->ShowFrame(screen_->currentFrame());
    updateBars();
}

void CharacterOverlay::draw() {
    for (AbstractBitmapAnimation* layer : tickables_) layer->draw();
}

void CharacterOverlay::updateBars() {
    WidgetCharacterOverlay* const widget = widget_.get();
    if (character_->state == CharacterState::Researching && character_->currentResearch)
        widget->progressBar->SetFill(float(character_->currentResearch->progress));
    KVTFilledImage& bar = *widget->efficiencyBar;
    if (character_->efficiency == 1) {
        bar.SetAlpha(0);
        return;
    }
    bar.SetFill(float(character_->efficiency));
    bar.SetAlpha(1);
    widget->LerpEfficiencyColor(character_->efficiency);
}

// --- research and training

void CharacterOverlay::startResearching() {
    if (widget_->progressBar->Alpha() != 1) {
        widget_->progressBar->SetAlpha(1);
        ResearchItem* const research = character_->currentResearch.get();
        if (research && research->isTraining) {
            const auto trainings = training_->getAllTrainings();
            const auto known =
                std::ranges::find(trainings, research->id, [](const auto& t) { return t->id; });
            research->isSkillTraining = known != trainings.end() && (*known)->isSkillTraining;
        }
    }
    UpdatePositionWidgetCharacterOverlay();
}

void CharacterOverlay::finishResearching() {
    widget_->progressBar->SetAlpha(0);
    const CharacterIconState icon = widget_->IconState();
    using enum CharacterIconState;
    if (icon == Research || icon == Train || icon == GameReport) widget_->SetIconState(None);
}

void CharacterOverlay::animateTrainingProgress(std::vector<UpdateFactorType> updates) {
    const std::pair<std::string_view, int> skills[] = {{"d", character_->getDesignSkillPoints()},
                                                       {"t", character_->getTechnologySkillPoints()},
                                                       {"s", character_->getSpeedSkillPoints()},
                                                       {"r", character_->getResearchSkillPoints()}};
    for (const auto& [letter, points] : skills) {
        const auto first = std::ranges::find(updates, letter, &UpdateFactorType::t);
        if (first != updates.end()) first->o = points;
    }
    applyLater(updates, trainingDelay);
    currentTraining_ = {gameManager_->gameTime, std::move(updates)};
}

void CharacterOverlay::applyLater(const std::vector<UpdateFactorType>& updates, double delay) {
    for (const UpdateFactorType& update : updates)
        Tween::start(std::make_shared<EmptyDisplayObject>())
            .wait(delay)
            .call([member = character_, update, manager = gameManager_, run = gameManager_->gameId](Tween&) {
                if (manager->gameId == run) member->applyTrainingUpdate(update);
            });
}

void CharacterOverlay::resumeTraining() {
    const ResearchItem* const research = character_->currentResearch.get();
    if (!currentTraining_ || !research || !research->isSkillTraining) return;
    const double rest = currentTraining_->start + trainingDelay - gameManager_->gameTime;
    if (rest > 0) applyLater(currentTraining_->updates, rest);
}

// --- place and looks

void CharacterOverlay::SetParent(engine::Object& parent) { scene_->object().setParent(parent); }

void CharacterOverlay::SetIsGoVisible(bool isVisible) { scene_->object().setActive(isVisible); }

void CharacterOverlay::setPosition(engine::Vec2 position) {
    scene_->object().transform.position = position;
    UpdatePositionWidgetCharacterOverlay();
}

float CharacterOverlay::canvasScale() const {
    const engine::Canvas* canvas = panelGameEvents_->Canvas();
    return canvas ? canvas->scaleFactor() : 1;
}

void CharacterOverlay::UpdatePositionWidgetCharacterOverlay() {
    if (!scene_ || !widget_) return;
    const engine::Vec2 above = scene_->object().worldPosition() + engine::Vec2{0, progressWidgetOffsetY};
    widget_->SetAnchoredPosition(gameCamera_->WorldToScreenPoint(above, canvasScale()));
}

ICharacterWidget* CharacterOverlay::widget() const { return widget_.get(); }
WidgetCharacterOverlay* CharacterOverlay::widgetCharacterOverlay() const { return widget_.get(); }

SceneCharacterOverlay* CharacterOverlay::sceneCharacterOverlay() const { return scene_.get(); }

void CharacterOverlay::refreshName() { scene_->refreshName(character_.get()); }

void CharacterOverlay::saySomething(const std::string& message, double duration) {
    UpdatePositionWidgetCharacterOverlay();
    widget_->saySomething(message, duration);
}

// --- saves

CharacterOverlaySaveState CharacterOverlay::saveState() const {
    CharacterOverlaySaveState state;
    state.typingAnimation = activities_[Typing]->saveState();
    state.thinkingAnimation = activities_[Thinking]->saveState();
    state.sitBackAnimation = activities_[SitBack]->saveState();
    state.drawNotepadAnimation = activities_[DrawNotepad]->saveState();
    state.notepadImage = notepadImage_->saveState();
    if (screen_) state.screenAnimation = screen_->saveState();
    if (character_->state == CharacterState::Researching) state.currentTraining = currentTraining_;
    state.iconState = widget_->IconState();
    return state;
}

void CharacterOverlay::loadState(const CharacterOverlaySaveState& state) {
    const auto load = [](const auto& animation, const CharacterOverlaySaveState::Layer& layer) {
        if (animation && layer) animation->loadState(*layer);
    };
    load(activities_[Typing], state.typingAnimation);
    load(activities_[Thinking], state.thinkingAnimation);
    load(activities_[SitBack], state.sitBackAnimation);
    load(activities_[DrawNotepad], state.drawNotepadAnimation);
    load(notepadImage_, state.notepadImage);
    load(screen_, state.screenAnimation);
    if (state.currentTraining) currentTraining_ = state.currentTraining;
    widget_->SetIconState(state.iconState);
}

}  // namespace Quorvane::KVT
