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
    void SetIsIconVisible(bool isVisible);
    void SetAnchoredPosition(engine::Vec2 position);
    engine::Label* TextComponent();
};

// An icon with a caption, which is shown and hidden as one.
class KVTIconContainer final : public KVTTextContainer {
public:
    void SetActive(bool isActive) { object().setActive(isActive); }
};

}  // namespace Quorvane::KVT
