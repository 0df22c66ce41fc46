#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Leaves room behind the last item of a row, so that it can be scrolled to the start of the view.
class ContentFitterHelper : public engine::Component {
public:
    engine::Ref<engine::Object> targetContent, viewPort;
    float spacing = 0;

    REFLECT(ContentFitterHelper, targetContent, viewPort, spacing);

    void update() override;

private:
    engine::Ref<engine::Object> filler_;
};

}  // namespace Quorvane::KVT
