#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

enum class MultiSceneLoadMode { AllAtOnce, AllAtOnceAsync, OneByOne };
ENUM_NAMES(MultiSceneLoadMode, AllAtOnce, AllAtOnceAsync, OneByOne);

// One scene of the list, such as "Assets/scenes/office/Office.xml".
struct MultiSceneSetupHelper {
    std::string path, m_Path;
    REFLECT(MultiSceneSetupHelper, path, m_Path);

    const std::string& GetValidPath() const { return m_Path; }
    std::string GetSceneName() const;  // "scenes/office/Office"
};

struct MultiSceneSetupData {
    std::vector<MultiSceneSetupHelper> sceneSetupData;
    REFLECT(MultiSceneSetupData, sceneSetupData);
};

// Part of the start scene; builds all other scenes, at once or one in each frame. A scene that is
// missing or broken stops the start with an error on the screen.
class MultiSceneController : public CachedComponentsBehaviour {
public:
    MultiSceneLoadMode loadMode = MultiSceneLoadMode::AllAtOnce;
    std::string multiSceneData;                                 // a MultiSceneSetupData as JSON
    std::string multiSceneStartSceneName = "main_multi_start";  // skipped in the list
    std::string activeScene;                                    // becomes the current scene after loading
    REFLECT(MultiSceneController, loadMode, multiSceneData, multiSceneStartSceneName, activeScene);

    engine::Event<float> OnAsyncLoadingProgressChanged;  // 0 to 1
    engine::Event<> OnLoadingFinished;
    float AsyncLoadingProgress() const { return asyncLoadingProgress_; }
    void SetAsyncLoadingProgress(float progress);  // stores it and raises the event; loading only raises it

    void awake() override;
    void start() override;

private:
    std::vector<MultiSceneSetupHelper> ReadSceneList() const;
    void LoadAll();
    engine::Routine LoadAllAsync();
    engine::Routine LoadOneByOne();
    void Load(const MultiSceneSetupHelper& scene) const;
    void Finish();

    std::vector<MultiSceneSetupHelper> scenes_;
    float asyncLoadingProgress_ = 0;
    bool hasFailed_ = false;
};

}  // namespace Quorvane::Common
