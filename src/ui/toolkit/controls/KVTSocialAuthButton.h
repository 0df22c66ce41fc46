#pragma once

#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

class KVTSocialAuthButton : public KVTButtonContainer {
public:
    engine::Ref<engine::Object> imageOn;  // marks that the player is signed in

    REFLECT_DERIVED(KVTSocialAuthButton, KVTButtonContainer, imageOn);

    void SetIsAuthenticated(bool isAuthenticated) { imageOn->setActive(isAuthenticated); }
};

}  // namespace Quorvane::KVT
