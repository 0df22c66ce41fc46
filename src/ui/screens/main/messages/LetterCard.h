#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "views/PanelNotifications.h"

namespace engine {
struct RectTransform;
}

namespace Quorvane::KVT {

class Notification;

// Fits the card of a letter to its text. The card widens in steps until the text is no taller than is
// comfortable; what is still too tall scrolls.
class LetterCard {
public:
    explicit LetterCard(const views::PanelNotifications& view) : view_(view) {}

    static std::string TextOf(const Notification& page);
    // Pages share a card of one size, so that its button stays in place. One with a choice gets its own.
    void ReadPages(const std::string& firstText, const Notification* first);
    // The label shows one of these pages. Everything else on the card is in place already.
    void Fit(engine::Label& label, std::size_t buttonCount);

private:
    void Arrange(bool isBesideButton);
    bool HasPicture() const;
    engine::RectTransform& TextRow() const;  // with the picture
    float& TextRoom() const;                 // the height that the text gets
    void FitText(float width);
    float TextHeightAt(float width);
    void CentreBesideText();
    void CentrePage();
    void ShadeBehindTitle();

    const views::PanelNotifications& view_;
    engine::Ref<engine::Label> label_;
    std::vector<std::string> pages_;
};

}  // namespace Quorvane::KVT
