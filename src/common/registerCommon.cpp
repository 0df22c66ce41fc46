#include "common/registerCommon.h"

#include "common/controller/ApplicationStartHelper.h"
#include "common/controller/BuildInfo.h"
#include "common/controller/MultiSceneController.h"
#include "common/controller/SceneService.h"
#include "common/localisation/TextLocalizer.h"
#include "common/logging/ErrorReporter.h"
#include "common/panels/DeveloperGui.h"
#include "common/panels/FadeCanvasGroupAlpha.h"
#include "common/panels/PanelFadeState.h"
#include "common/util/WebCachedTextureLoader.h"
#include "common/util/scene/AnimationEventHook.h"
#include "common/util/scene/AudioItemPlay.h"
#include "common/util/scene/AutoRatioAdaptor.h"
#include "common/util/scene/DestroyInSecondsQuorvane.h"
#include "common/util/scene/DontDestroyOnLoad.h"
#include "common/widgets/ButtonPointerDown.h"
#include "common/widgets/EffectTrigger.h"
#include "common/widgets/ParticleSystem.h"
#include "common/widgets/WidgetBars.h"
#include "common/widgets/WidgetFadingInfoMessage.h"
#include "common/widgets/WidgetLeaderboardEntry.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/ui/Label.h"

namespace Quorvane::Common {

void registerCommon(engine::Services& services, engine::ComponentTypes& types) {
    addSceneService<DeveloperGui>(services, types, "DeveloperGui");
    types.add<ApplicationStartHelper>("ApplicationStartHelper");
    types.add<BuildInfo>("BuildInfo");
    types.add<DestroyInSecondsQuorvane>("DestroyInSecondsQuorvane");
    types.add<DeveloperButton>("DeveloperButton");
    types.add<DontDestroyOnLoad>("DontDestroyOnLoad");
    types.add<FadeCanvasGroupAlpha>("FadeCanvasGroupAlpha");
    types.add<MultiSceneController>("MultiSceneController");
    types.add<PanelFadeState>("PanelFadeState");
    types.add<StateChangeFadingGroup>("StateChangeFadingGroup");
    types.add<TextLocalizerEngineUI>("TextLocalizerEngineUI");
    types.add<TextLocalizerEngineUIWrapped>("TextLocalizerEngineUIWrapped");
    types.add<TextLocalizerRichText>("TextLocalizerRichText");
    types.add<AnimationEventHook>("AnimationEventHook");
    types.add<AudioItemPlay>("AudioItemPlay");
    types.add<AutoRatioAdaptor>("AutoRatioAdaptor");
    types.add<LayerCameraAutoRatioAdaptor>("LayerCameraAutoRatioAdaptor");
    types.add<ErrorReporter>("ErrorReporter");
    types.add<WebCachedTextureLoader>("WebCachedTextureLoader");

    types.add<ButtonPointerDown>("ButtonPointerDown");
    types.add<EffectTrigger>("EffectTrigger");
    types.add<EffectTriggerAnimatorConfig>("EffectTriggerAnimatorConfig");
    types.add<ParticleEffectPullToPosition>("ParticleEffectPullToPosition");
    types.add<ParticleSystem>("ParticleSystem");
    types.add<UnscaledTimeParticles>("UnscaledTimeParticles");
    types.add<SpawnObjectOnDestroy>("SpawnObjectOnDestroy");
    types.add<WidgetFadingInfoMessage>("WidgetFadingInfoMessage");
    types.add<WidgetImageToggle>("WidgetImageToggle");
    types.add<WidgetLeaderboardEntry>("WidgetLeaderboardEntry");
    types.add<WidgetLeaderboardEntryFlag>("WidgetLeaderboardEntryFlag");
    types.add<WidgetLifeBar>("WidgetLifeBar");
    types.add<WidgetValueBar>("WidgetValueBar");

    types.add<engine::Label, TextLocalizerRichText>("Label");
}

}  // namespace Quorvane::Common
