#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

enum class MultiSceneLoadMode { AllAtOnce, AllAtOnceAsync, OneByOne };
ENUM_NAMES(MultiSceneLoadMode, AllAtOnce, AllAtOnceAsync, OneByOne);

// One scene of the list, such as "Assets/scenes/office/Office.xml".
struct MultiSceneSetupHelper {
    std::string path, m_Path;
    REFLECT(MultiSceneSetupHelper, path, m_Path);

    std::string GetSceneName() const;  // "scenes/office/Office"
};

struct MultiSceneSetupData {
    std::vector<MultiSceneSetupHelper> sceneSetupData;
    REFLECT(MultiSceneSetupData, sceneSetupData);
};

// Stands in the start scene and builds all others, one in each frame unless told otherwise. A scene that is
// missing or broken stops the start and names itself on the screen.
class MultiSceneController : public engine::Component {
public:
    MultiSceneLoadMode loadMode = MultiSceneLoadMode::AllAtOnce;
    std::string multiSceneData;  // the asset with the list, a MultiSceneSetupData as JSON
    std::string multiSceneStartSceneName = "main_multi_start";  // skipped in the list
    std::string activeScene;                                    // counts as the current scene once all stand
    REFLECT(MultiSceneController, loadMode, multiSceneData, multiSceneStartSceneName, activeScene);

    engine::Event<float> OnAsyncLoadingProgressChanged;  // 0 to 1
    engine::Event<> OnLoadingFinished;
    float AsyncLoadingProgress() const { return asyncLoadingProgress_; }

    void awake() override;
    void start() override;

private:
    std::vector<MultiSceneSetupHelper> ReadSceneList() const;
    void LoadAll();
    engine::Routine LoadStepByStep();
    void Load(const MultiSceneSetupHelper& scene) const;
    void SetProgress(float progress);
    void Finish();

    std::vector<MultiSceneSetupHelper> scenes_;
    float asyncLoadingProgress_ = 0;
    bool hasFailed_ = false;
};

}  // namespace Quorvane::Common
