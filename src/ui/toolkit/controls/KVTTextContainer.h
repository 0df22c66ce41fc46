#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/data/Reflect.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace Quorvane::KVT {

// A text, mostly with an icon before it.
class KVTTextContainer : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Label> text;
    engine::Ref<engine::Image> icon;

    REFLECT(KVTTextContainer, text, icon);

    void SetText(std::string_view value);
    engine::Color TextColor();
    void SetTextColor(engine::Color color);
    void SetIcon(const engine::Picture* picture);
    engine::Label* TextComponent();
};

}  // namespace Quorvane::KVT
