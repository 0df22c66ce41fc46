#pragma once

#include "ui/screens/development/concept/ConceptPick.h"

namespace Quorvane::KVT {

class Platforms;
struct PlatformType;

// One of the concept's three platform slots.
class ButtonSelectPlatform final : public ConceptPick {
public:
    void SetPlatform(const PlatformType* platform, double week);  // null: empty; the picture is that week's

private:
    engine::Inject<Platforms> platforms_;
};

}  // namespace Quorvane::KVT
