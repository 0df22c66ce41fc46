#include "common/registerCommon.h"

#include "common/ApplicationStartHelper.h"
#include "common/BuildInfo.h"
#include "common/DestroyInSecondsQuorvane.h"
#include "common/DeveloperGui.h"
#include "common/FadeCanvasGroupAlpha.h"
#include "common/MultiSceneController.h"
#include "common/PanelFadeState.h"
#include "common/SceneService.h"
#include "common/TextLocalizer.h"
#include "common/util/AnimationEventHook.h"
#include "common/util/AudioItemPlay.h"
#include "common/util/AutoRatioAdaptor.h"
#include "common/util/ErrorReporter.h"
#include "common/util/WebCachedTextureLoader.h"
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
    types.add<TextLocalizer>("TextLocalizer");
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

    types.add<engine::Label, TextLocalizer>("Label");
}

}  // namespace Quorvane::Common
