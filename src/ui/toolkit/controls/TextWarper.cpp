#include "ui/toolkit/controls/TextWarper.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string>

#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {
namespace {

constexpr unsigned char firstJoiningScript = 0xD6;  // the lead byte from Hebrew on
constexpr std::size_t longestArch = 100;            // bytes; a longer text would run around the circle

bool isBendable(std::string_view text) {
    return text.size() <= longestArch && std::ranges::all_of(text, [](char c) {
               return static_cast<unsigned char>(c) < firstJoiningScript;
           });
}
bool continuesLetter(char c) { return (static_cast<unsigned char>(c) & 0xC0) == 0x80; }

}  // namespace

void TextWarper::SetText(std::string_view text) {
    auto& label = *object().get<engine::Label>();
    Common::SetTranslatedText(label, text);
    for (const auto& letter : object().children()) letter->destroy();
    label.visibleCharacters = isBendable(text) ? 0 : -1;
    if (label.visibleCharacters != 0) return;
    const float half = label.naturalWidth() / 2;
    float left = -half;
    for (std::size_t begin = 0, end; begin < text.size(); begin = end) {
        for (end = begin + 1; end < text.size() && continuesLetter(text[end]);) ++end;
        label.text = text.substr(0, end);
        const float right = label.naturalWidth() - half;
        AddLetter(text.substr(begin, end - begin), left, right);
        left = right;
    }
}

void TextWarper::AddLetter(std::string_view letter, float left, float right) {
    const auto& style = *object().get<engine::Label>();
    engine::Object& place = object().addChild("letter");
    const float angle = (left + right) / 2 / radius;
    place.makeRect().sizeDelta = {right - left + style.fontSize, style.fontSize * 2};
    place.rect()->anchoredPosition = {radius * std::sin(angle), radius * (std::cos(angle) - 1)};
    place.transform.rotation = -angle * 180 / std::numbers::pi_v<float>;
    auto& label = place.add<engine::Label>();
    label.text = letter;
    label.font = style.font;
    label.fontSize = style.fontSize;
    label.color = style.color;
    label.align = engine::Align::MiddleCenter;
    label.wraps = false;
}

}  // namespace Quorvane::KVT
