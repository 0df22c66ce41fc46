#pragma once

#include <string_view>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace engine {
class Label;
}

namespace Quorvane::KVT {

// Bends the text of the label beside it into an arch. Scripts whose letters join stay straight, and so do
// texts that are too long for an arch.
class TextWarper : public engine::Component {
public:
    float radius = 560;

    REFLECT(TextWarper, radius);

    void SetText(std::string_view text);

private:
    void AddLetter(std::string_view letter, float left, float right);
};

}  // namespace Quorvane::KVT
