#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"

namespace engine {
class Device;
}

namespace Quorvane::KVT {

// Opens an address when the first link of the label beside it is tapped.
class RichTextLink : public engine::Component, public engine::ClickHandler, public engine::HitArea {
public:
    std::string linkUrl;

    REFLECT(RichTextLink, linkUrl);

    Answer test(engine::Vec2 local) const override;
    void pointerClicks(const engine::Pointer& pointer) override;

private:
    engine::Inject<engine::Device> device_;
};

}  // namespace Quorvane::KVT
