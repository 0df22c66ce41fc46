#include "ui/screens/main/messages/LetterCard.h"

#include <algorithm>

#include "common/extensions/StringExtensions.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Notification.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {
namespace {

constexpr float narrowest = 820, widest = 1180, widthStep = 120, comfortableHeight = 250;
constexpr float buttonMargin = 34;  // below it
constexpr float pictureHeight = 180, pictureGap = 20;

}  // namespace

// Cutting a text into pages leaves blanks and empty lines at their edges.
std::string LetterCard::TextOf(const Notification& page) {
    return std::string(Common::StringExtensions::Trim(page.text));
}

void LetterCard::ReadPages(const std::string& firstText, const Notification* first) {
    pages_ = {firstText};
    if (!first) return;
    for (auto page = first->multiPageNext; page && page->options.size() < 2; page = page->multiPageNext)
        pages_.push_back(TextOf(*page));
}

void LetterCard::Fit(engine::Label& label, std::size_t buttonCount) {
    constexpr float highestBesideButton = 160;
    label_ = &label;
    const std::string text = label.text;
    bool isBesideButton = buttonCount == 1;
    Arrange(isBesideButton);
    if (isBesideButton && !HasPicture() && TextHeightAt(narrowest) > highestBesideButton)
        Arrange(isBesideButton = false);
    FitText(buttonCount > 2 ? narrowest + 2 * widthStep : narrowest);
    if (isBesideButton) CentreBesideText();
    label.text = text;
    CentrePage();
    ShadeBehindTitle();
    engine::interface().layOut();
    view_.textView->setNormalizedPosition({0, 1});
}

engine::RectTransform& LetterCard::TextRow() const { return *view_.textView->object().parent()->rect(); }

float& LetterCard::TextRoom() const {
    return view_.textView->object().get<engine::LayoutElement>()->preferred.y;
}

bool LetterCard::HasPicture() const { return view_.containerImage->object().isActive(); }

// A short text stands beside the only button, and any text beside a picture with the button below it, so that
// no corner is left empty. Otherwise the buttons take a row of their own.
void LetterCard::Arrange(bool isBesideButton) {
    engine::RectTransform& button = *view_.buttonOnly->object().rect();
    const float edge = -button.anchoredPosition.x, below = pictureGap + button.sizeDelta.y;
    button.moveTo({-edge, buttonMargin});
    TextRow().sizeDelta.y = 0;
    TextRoom() = 0;
    view_.areaButtons->rect()->sizeDelta.y = isBesideButton ? 0 : 116;
    if (!isBesideButton) {
        view_.areaText->padding = {40, 28, 26, 14};
        view_.containerImage->padding = {0, 0, 10, 0};
        view_.containerImage->object().rect()->sizeDelta = {224, pictureHeight};
        return;
    }
    view_.areaText->padding = {40, 0, HasPicture() ? edge : edge + pictureGap + button.sizeDelta.x, 0};
    view_.containerImage->padding = {0, 0, 0, below};
    view_.containerImage->object().rect()->sizeDelta = {button.sizeDelta.x, pictureHeight + below};
}

// Measures all pages on a card of that width. The longest one stays in the label.
float LetterCard::TextHeightAt(float width) {
    view_.card->object().rect()->sizeDelta.x = width;
    std::string& shown = label_->text;
    const auto heightOf = [&](const std::string& page) {
        shown = page;
        engine::interface().layOut();
        return view_.textView->contentSize().y;
    };
    const std::string* longest = nullptr;
    float height = 0;
    for (const std::string& page : pages_)
        if (const float each = heightOf(page); !longest || each > height) {
            longest = &page;
            height = each;
        }
    return shown == *longest ? height : heightOf(*longest);
}

void LetterCard::FitText(float width) {
    // No wider than helps: a list of short lines is as high on any card.
    const float wanted = std::max(comfortableHeight, TextHeightAt(widest));
    while (TextHeightAt(width) > wanted && width < widest) width += widthStep;
    const float heightBesideText = view_.card->object().rect()->size.y - TextRow().size.y;
    TextRoom() = std::min(view_.textView->contentSize().y, view_.areaCard->rect()->size.y - heightBesideText);
}

void LetterCard::CentreBesideText() {
    constexpr float smallestPadding = 26;
    engine::RectTransform& button = *view_.buttonOnly->object().rect();
    const float text = TextRoom(),
                column =
                    HasPicture() ? view_.containerImage->object().rect()->sizeDelta.y : button.sizeDelta.y,
                row = HasPicture() ? std::max(text, column) : text,
                padding = std::max(smallestPadding, buttonMargin + (button.sizeDelta.y - row) / 2);
    view_.areaText->padding.top = view_.areaText->padding.bottom = padding;
    button.moveTo({button.anchoredPosition.x, padding + (row - column) / 2});
}

// A page that is shorter than the longest of its letter stands in the middle of the room that this one needs.
void LetterCard::CentrePage() {
    engine::RectTransform& row = TextRow();
    engine::interface().layOut();
    row.sizeDelta.y = row.size.y;
    TextRoom() = std::min(TextRoom(), view_.textView->contentSize().y);
}

// Covers the band's pattern behind a long title.
void LetterCard::ShadeBehindTitle() {
    constexpr float besideTitle = 90, corner = 30, pattern = 400;
    engine::RectTransform& shade = *view_.titleShade->object().rect();
    const float room = view_.card->object().rect()->sizeDelta.x - shade.anchoredPosition.x;
    shade.sizeDelta.x = std::min(view_.textTitle->naturalWidth() + besideTitle, room - corner);
    view_.titleShade->object().setActive(shade.sizeDelta.x > room - pattern);
}

}  // namespace Quorvane::KVT
