#include "ui/toolkit/controls/CoroutineRunner.h"

#include "engine/core/Engine.h"

namespace Quorvane::KVT {

CoroutineRunner& CoroutineRunner::CreateNewRunner(std::string_view runnerName) {
    return engine::sceneRoot().addChild(runnerName).add<CoroutineRunner>();
}

}  // namespace Quorvane::KVT
