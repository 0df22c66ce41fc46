#include "ui/screens/main/menu/SubPanelMenuHelp.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/RichText.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

// texts to translate
constexpr const char* stages[][7] = {
    {"Stage 1", "Engine",
     "The game engine provides the basic building block of a game, the underlying technology. A good engine "
     "also enables things like multiplayer support, video playback and realistic physics.",
     "Gameplay",
     "Gameplay defines how a player interacts with the game and how the game mechanics, the rules that make "
     "a game tick, work.",
     "Story/Quests",
     "Storytelling and giving players goals to complete have been the basics of games for a long time."},
    {"Stage 2", "Dialogues",
     "Dialogues are part of storytelling as well but also provide interaction between NPC's (non-player "
     "characters) and the player.",
     "Level Design",
     "Level design defines the structure a player takes through a game. This includes simple things like "
     "where objects are located but also the story arcs in a game.",
     "Artificial Intelligence",
     "A.I. is how computer controlled entities (enemies, companions or the world itself) reacts to the "
     "player."},
    {"Stage 3", "World Design",
     "Some games invent an entire virtual world. World design delivers a back story to a game and makes the "
     "game world more sophisticated and believable.",
     "Graphics",
     "The most obvious part of a game are its graphics but that doesn't mean it is always the most important "
     "part.",
     "Sound",
     "While sound is not as often noticed as the graphics of a game, sound design plays a vital part to "
     "making a game great."},
};

TutorialMessage aboutStage(const char* const (&texts)[7]) {
    TutorialMessage message;
    message.heading = localize(texts[0]);
    for (int i = 1; i < 7; i += 2)
        message.msg += (i > 1 ? "\n\n" : "") + ("<style=AREA>" + localize(texts[i]) + "</style>\n") +
                       localize(texts[i + 1]);
    return message;
}

std::vector<TutorialMessage> GetAllSpecialMessages() {
    std::vector<TutorialMessage> messages;
    for (const auto& stage : stages) messages.push_back(aboutStage(stage));
    TutorialMessage& hints = messages.emplace_back();
    hints.heading = localize("Hints");
    hints.msg = localize(
        "Think about what game you want to create, then decide what areas are really important for this game "
        "and focus on those. Don't hesitate to experiment and to change the values of the sliders around a "
        "lot.");
    return messages;
}

std::string withParagraphs(std::string text) {
    constexpr std::string_view mark = "{n}";
    for (std::size_t at; (at = text.find(mark)) != text.npos;) text.replace(at, mark.size(), "\n\n");
    return text;
}

// The fixed messages have no id; their headings tell them apart.
const engine::Picture* pictureOf(const TutorialMessage& message) {
    std::string name = message.id.empty() ? "hints" : message.id;
    for (std::size_t i = 0; i < std::size(stages); ++i)
        if (message.id.empty() && message.heading == localize(stages[i][0]))
            name = "stage" + std::to_string(i + 1);
    return engine::service<engine::Pictures>().find("images/menus/help_" + name);
}

}  // namespace

void SelectionItemHelp::OnSetContent(const TutorialMessage& message, const std::any&) {
    Common::SetTranslatedText(*textTitle, message.heading);
    picture->picture = pictureOf(message);
}

void SubPanelMenuHelp::OnInit() {
    engine::RichText::defineStyle("AREA", "<b><color=#6A45B0>");
    buttonNextHint->SetCallback([this] { OnButtonChangeHint(1); });
    buttonPreviousHint->SetCallback([this] { OnButtonChangeHint(-1); });
}

void SubPanelMenuHelp::OnEnter() {
    const Company* company = gameManager_->company.get();
    unlockedMessages_ =
        KVTExtensions::concat(GetAllSpecialMessages(), tutorial_->getAllShownMessages(company));
    list_.Populate(*itemTemplate, *scrollView->content, unlockedMessages_, itemFadeDelay,
                   [this](SelectionItemHelp& item) {
                       const auto found = std::ranges::find(unlockedMessages_, item.Content());
                       OnItemSelected(std::size_t(found - unlockedMessages_.begin()));
                   });
    textStartGame->object().setActive(!company);
    SetIsDetailView(false);
}

void SubPanelMenuHelp::SetIsDetailView(bool isDetailView) {
    containerHelpText->setActive(isDetailView);
    containerList->object().setActive(!isDetailView);
    gameController->SetFrameRate(isDetailView ? FrameRate::Default : FrameRate::High);
    if (!isDetailView) {
        header->SetTextNoLoca(localize("Help"));
        return ResetButtonBackCallback();
    }
    header->ButtonBack()->SetCallback([this] {
        sound_->click();
        SetIsDetailView(false);
    });
}

void SubPanelMenuHelp::OnItemSelected(std::size_t index) {
    sound_->click();
    current_ = index;
    const TutorialMessage& message = unlockedMessages_[index];
    SetIsDetailView(true);
    Common::SetTranslatedText(*textHelpDescription, withParagraphs(message.msg));
    FitText();
    imageMessage->picture = pictureOf(message);
    textPosition->text = std::to_string(index + 1) + "/" + std::to_string(unlockedMessages_.size());
    header->SetTextNoLoca(message.heading);
}

// Short texts are set larger, so that they fill the page.
void SubPanelMenuHelp::FitText() {
    constexpr float largest = 27, smallest = 22;
    float size = largest;
    do {
        textHelpDescription->fontSize = size;
        engine::interface().layOut();
    } while (scrollHelpText->contentSize().y > scrollHelpText->viewSize().y && --size >= smallest);
    scrollHelpText->setNormalizedPosition({0, 1});
}

void SubPanelMenuHelp::OnButtonChangeHint(int step) {
    sound_->click();
    const int last = int(unlockedMessages_.size()) - 1;
    OnItemSelected(std::size_t(std::clamp(int(current_) + step, 0, last)));
}

}  // namespace Quorvane::KVT
