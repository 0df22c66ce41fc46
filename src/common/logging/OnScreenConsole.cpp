#include "common/logging/OnScreenConsole.h"

#include <boost/algorithm/string/replace.hpp>
#include <utility>

#include "common/panels/DeveloperGui.h"
#include "engine/core/RectTransform.h"

namespace Quorvane::Common {
namespace {

constexpr float spaceBelow = 30;

// Lines take turns in their shade. A message for debugging keeps the colour of the line above it.
std::string_view colorOf(Logger::MessageType type, bool isEven, std::string_view above) {
    switch (type) {
        case Logger::MessageType::Info:
            return isEven ? "#A6A6A6" : "#FFFFFF";
        case Logger::MessageType::Warning:
            return isEven ? "#A6A600" : "#FFFF4D";
        case Logger::MessageType::Error:
            return isEven ? "#A60000" : "#FF4D4D";
        case Logger::MessageType::Fatal:
            return isEven ? "#A60000" : "#FF0000";
        case Logger::MessageType::Debug:
            break;
    }
    return above;
}

// An invisible word joiner after each "<" keeps the label from reading a message as markup.
std::string withoutTags(const std::string& message) {
    return boost::replace_all_copy(message, "<", "<\u2060");
}

}  // namespace

OnScreenConsole& OnScreenConsole::Instance() {
    static OnScreenConsole instance;
    return instance;
}

void OnScreenConsole::AddLine(std::string_view message, Logger::MessageType type) {
    consoleTextLines_.push_back({std::string(message), type});
}

void OnScreenConsole::SetEnabled(bool isEnabled) {
    enabled_ = isEnabled;
    if (isEnabled) jumpsToEnd_ = true;
}

void OnScreenConsole::OnGUI(DeveloperGui& gui) {
    if (!enabled_) return;
    const engine::Vec2 screen = gui.object().rect()->size;
    const auto writeLines = [&] {
        std::string_view color = "#FFFFFF";
        for (std::size_t i = 0; i < consoleTextLines_.size(); ++i) {
            const Line& line = consoleTextLines_[i];
            color = colorOf(line.type, i % 2 == 0, color);
            gui.label("<color=" + std::string(color) + ">" + withoutTags(line.message) + "</color>");
        }
    };
    gui.area({0, 0}, screen.x,
             [&] { gui.scroll(screen.y - spaceBelow, std::exchange(jumpsToEnd_, false), writeLines); });
}

}  // namespace Quorvane::Common
