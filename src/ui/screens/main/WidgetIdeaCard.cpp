/*
 * Fills a card with an idea's texts, icon and tap handler, then makes it visible. The same card
 * can be shown again with another idea, as each call replaces what the last one set; the handler
 * is responsible for hiding it.
 */
#include "ui/screens/main/WidgetIdeaCard.h"

#include "app/GameConfig.h"
#include "common/TextLocalizer.h"
#include "engine/core/Services.h"
#include "engine/ui/Label.h"
#include "ui/screens/main/StudioIdeas.h"
#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

void WidgetIdeaCard::Show(const Idea& idea, std::function<void()> onChosen) {
    Common::SetTranslatedText(*textTitle, idea.title);
    Common::SetTranslatedText(*textReason, idea.reason);
    button->SetIcon(engine::services().get<GameConfig>().GetIconByName(idea.icon));
    button->SetCallback(std::move(onChosen));
    SetIsEnabled(true);
}

}  // namespace Quorvane::KVT
