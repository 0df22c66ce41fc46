#pragma once

#include "common/controller/MultiSceneController.h"
#include "common/panels/FadeCanvasGroupAlpha.h"
#include "common/panels/PanelFadeState.h"
#include "common/util/scene/DestroyInSecondsQuorvane.h"
#include "common/util/scene/DontDestroyOnLoad.h"

// The game's scenes place the common library's components under these names, so that they refer only to the
// game's own classes.
namespace Quorvane::KVT {

class DestroyInSecondsQuorvaneWrapped final : public Common::DestroyInSecondsQuorvane {};
class DontDestroyOnLoadWrapped final : public Common::DontDestroyOnLoad {};
class FadeCanvasGroupAlphaWrapped final : public Common::FadeCanvasGroupAlpha {};
class MultiSceneControllerWrapped final : public Common::MultiSceneController {};
class PanelFadeStateWrapped final : public Common::PanelFadeState {};
class StateChangeFadingGroupWrapped final : public Common::StateChangeFadingGroup {};

}  // namespace Quorvane::KVT
