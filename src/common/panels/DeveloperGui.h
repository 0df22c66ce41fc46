#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Object.h"
#include "views/DeveloperButton.h"

namespace Quorvane::Common {

// An immediate-mode GUI for developer tools. A control shows as long as code calls for it in each frame:
//
//     gui->area({300, 0}, 800, [&] {
//         if (gui->button("Cash +100M")) company.cash += 100'000'000;
//     });
//
// Each call creates or reuses a UI object; the next frame matches them by their order.
class DeveloperGui : public engine::Component {
public:
    static constexpr float defaultHeight = 40;
    using Content = std::function<void()>;

    // From the top left corner of the screen; below zero, x counts from its right edge.
    void area(engine::Vec2 corner, float width, const Content& content);
    // One line along the top of the screen, without a background. The height is also the font size.
    void banner(std::string_view text, float height, engine::Color color);
    void row(const Content& content);
    // A scroll view that a finger can drag; toEnd jumps to its last line.
    void scroll(float height, bool toEnd, const Content& content);
    void enabledIf(bool isEnabled, const Content& content);

    void label(std::string_view text);
    bool button(std::string_view text, float height = defaultHeight);  // whether it has been tapped
    // Shares its row with the others, unless it has a width.
    void field(std::string& text, float height = defaultHeight, float width = 0);
    void space(float points);
    void flexibleSpace();

    void update() override;

private:
    struct Place {
        engine::Object* parent = nullptr;
        std::size_t next = 0;
    };
    engine::Object& next(std::string_view kind);
    void fill(engine::Object& group, const Content& content);
    static void removeFrom(engine::Object& group, std::size_t index);

    Place place_;
    std::size_t areaCount_ = 0;  // in this frame
    bool isEnabled_ = true;
};

class DeveloperButton final : public engine::Component, public views::DeveloperButton {
public:
    std::string tapped;  // its text at that moment

    void awake() override;

private:
    void tap();
};

}  // namespace Quorvane::Common
