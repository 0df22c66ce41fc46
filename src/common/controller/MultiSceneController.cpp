#include "common/controller/MultiSceneController.h"

#include <boost/algorithm/string.hpp>
#include <stdexcept>

#include "common/logging/Logger.h"
#include "common/panels/AbstractUIPanel.h"
#include "common/util/scene/DontDestroyOnLoad.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/data/Json.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::Common {

static const Logger sceneLog("Quorvane.Common.MultiSceneController");

namespace {

constexpr std::string_view sceneFileExtension = ".xml";

engine::Object& addFilling(engine::Object& parent, float margin) {
    engine::Object& object = parent.addChild("error");
    engine::RectTransform& rect = object.makeRect();
    rect.anchorMin = {0, 0};
    rect.anchorMax = {1, 1};
    rect.sizeDelta = {-2 * margin, -2 * margin};
    return object;
}

// Built here, because it must also show when no scene file can be read.
void showError(const std::string& message) {
    sceneLog.Error(message);
    engine::Object& screen = engine::sceneRoot().addChild("loading_error");
    screen.makeRect();
    screen.add<engine::Canvas>().order = 1000;
    addFilling(screen, 0).add<engine::Box>().color = engine::Color::fromHex(0x2B1B45);
    auto& label = addFilling(screen, 80).add<engine::Label>();
    label.text = "Ludmora cannot start.\n\n" + message;
    label.color = {};
    label.align = engine::Align::MiddleCenter;
}

// Runs a step of the loading; what goes wrong in it ends the loading for good.
template <class Step>
bool succeeds(Step step) {
    try {
        step();
        return true;
    } catch (const std::exception& error) {
        showError(error.what());
        return false;
    }
}

}  // namespace

std::string MultiSceneSetupHelper::GetSceneName() const {
    std::string name = GetValidPath();
    boost::erase_all(name, sceneFileExtension);
    boost::erase_all(name, "Assets/");
    return name;
}

void MultiSceneController::awake() {
    hasFailed_ = !succeeds([&] { scenes_ = ReadSceneList(); });
    if (hasFailed_) return;
    if (loadMode == MultiSceneLoadMode::AllAtOnce)
        LoadAll();
    else
        startRoutine(loadMode == MultiSceneLoadMode::OneByOne ? LoadOneByOne() : LoadAllAsync());
}

std::vector<MultiSceneSetupHelper> MultiSceneController::ReadSceneList() const {
    auto scenes = engine::fromJson<MultiSceneSetupData>(multiSceneData).sceneSetupData;
    const std::string startScene = multiSceneStartSceneName + std::string(sceneFileExtension);
    std::erase_if(scenes, [&](const auto& scene) { return scene.m_Path.ends_with(startScene); });
    return scenes;
}

void MultiSceneController::LoadAll() {
    for (const auto& scene : scenes_)
        if (!succeeds([&] { Load(scene); })) return void(hasFailed_ = true);
}

void MultiSceneController::start() {
    if (loadMode == MultiSceneLoadMode::AllAtOnce && !hasFailed_) Finish();
}

// Scenes are built on the frame's thread, so all of them finish together and report once. The loading bar is
// drawn in between.
engine::Routine MultiSceneController::LoadAllAsync() {
    co_await engine::nextFrame();
    LoadAll();
    if (hasFailed_) co_return;
    co_await engine::nextFrame();
    if (!scenes_.empty()) {
        OnAsyncLoadingProgressChanged(1);
        co_await engine::nextFrame();
    }
    Finish();
}

engine::Routine MultiSceneController::LoadOneByOne() {
    co_await engine::nextFrame();
    for (std::size_t i = 0; i < scenes_.size(); ++i) {
        if (!succeeds([&] { Load(scenes_[i]); })) co_return;
        OnAsyncLoadingProgressChanged(float(i + 1) / float(scenes_.size()));
        co_await engine::nextFrame();
    }
    Finish();
}

void MultiSceneController::SetAsyncLoadingProgress(float progress) {
    asyncLoadingProgress_ = progress;
    OnAsyncLoadingProgressChanged(progress);
}

void MultiSceneController::Finish() {
    for (AbstractUIPanel* panel : engine::sceneRoot().all<AbstractUIPanel>())
        DontDestroyOnLoad::Mark(panel->object());
    OnLoadingFinished();
    if (!activeScene.empty()) engine::scenes().active = activeScene;
}

// Scene files are known by their bare names. Panels wait for the state that shows them, or the first frames
// would draw all of them at once over the loading bar.
void MultiSceneController::Load(const MultiSceneSetupHelper& scene) const {
    const std::string name = scene.GetSceneName();
    engine::Object& made = engine::scenes().make(name.substr(name.rfind('/') + 1), engine::sceneRoot());
    for (AbstractUIPanel* panel : made.all<AbstractUIPanel>()) panel->SetPanelActive(false);
}

}  // namespace Quorvane::Common
