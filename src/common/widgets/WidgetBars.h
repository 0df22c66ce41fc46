#pragma once

#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace Quorvane::Common {

// An on/off indicator: an image that is shown or hidden.
class WidgetImageToggle : public engine::Component {
public:
    engine::Ref<engine::Image> imageOn;
    REFLECT(WidgetImageToggle, imageOn, isOn_);

    bool IsOn() const { return isOn_; }
    void SetIsOn(bool isOn);
    float Alpha() const;
    void SetAlpha(float alpha);

private:
    bool isOn_ = false;
};

// Shows a share of 1 as a bar and as a percentage. Any positive value shows as at least 1.
class WidgetLifeBar : public CachedComponentsBehaviour {
public:
    engine::Ref<engine::Label> textLife;
    engine::Ref<engine::Image> imageLifeBar, imageLifeBarBackground;
    REFLECT(WidgetLifeBar, textLife, imageLifeBar, imageLifeBarBackground);

    void Life(float value) { SetLife(value); }
    void SetLife(float value, std::string_view textPostfix = {});
    bool IsVisible() const { return isVisible_; }
    void SetIsVisible(bool isVisible);

    void SetIsLifeBarGOActivated(bool isActive);  // with its background
    void SetIsTextLifeGOActivated(bool isActive);

private:
    bool isVisible_ = true;
};

// Shows a value against its maximum.
class WidgetValueBar : public CachedComponentsBehaviour {
public:
    engine::Ref<engine::Label> textValue;
    engine::Ref<engine::Image> imageValueBar, imageValueBarBackground;
    REFLECT(WidgetValueBar, textValue, imageValueBar, imageValueBarBackground);

    void SetValue(float value, float valueMax, std::string_view textPostfix = {});
    bool IsVisible() const { return isVisible_; }
    void SetIsVisible(bool isVisible);  // text and bar; the background stays

    void SetIsValueBarGOActivated(bool isActive);
    void SetIsValueAndBgBarGOActivated(bool isActive);

private:
    bool isVisible_ = true;
};

}  // namespace Quorvane::Common
