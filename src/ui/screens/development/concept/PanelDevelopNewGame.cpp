/*
 * Fills in the company's current game while the player is still choosing: size, audience, MMO flag
 * and topic are written straight into it, and UpdateUI redraws the form from it. A pick button
 * opens a list through menuController_, and the return to the form triggers a redraw. Once the
 * concept is complete, the next button turns to the second page through pagesController_, where
 * the selected features are held by the game controller. Starting development stores the name,
 * confirms the concept, saves and goes back to the main state. OnEnter has to come first, as it
 * resets both controllers and takes in the notification.
 */
#include "ui/screens/development/concept/PanelDevelopNewGame.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "content/Achievements.h"
#include "content/Knowledge.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/games/Audience.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "office/GameStatusBar.h"
#include "simulation/General.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/ButtonSelectPlatform.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/development/concept/SubPanelGameConcept.h"
#include "ui/screens/development/concept/SubPanelGameEngine.h"
#include "ui/screens/development/concept/SubPanelGameGenre.h"
#include "ui/screens/development/concept/SubPanelGameGraphics.h"
#include "ui/screens/development/concept/SubPanelGamePlatform.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"
#include "ui/screens/development/concept/WidgetHintCombo.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/controls/ObserveInputFocus.h"
#include "ui/toolkit/widgets/HintBar.h"
#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

namespace {

// The position in this array is the number of the size button, so OnButtonGameSize(2) stores
// GameSize::large. The texts below and the indexes 2 and 3 in UpdateUnlockedElements rely on the
// same order.
constexpr std::array gameSizes{GameSize::small, GameSize::medium, GameSize::large, GameSize::aaa};
// texts to translate
constexpr std::array locaKeysGameSize{"Small", "Medium", "Large", "AAA"};
constexpr float warningDuration = 2;
constexpr double writersBlockSeconds = 60;

// Counts filled slots and not entries, because a slot may hold null: A, null, B gives 2.
std::size_t countPlatforms(const Game& game) {
    return std::size_t(std::ranges::count_if(game.platforms, [](const auto& p) { return p != nullptr; }));
}

// Moves a field to another row of the form.
void movePick(ConceptPick& pick, engine::Object& row, int index) {
    // A field that is already in the row keeps its place, so the index matters only on an actual
    // move and repeated calls change nothing.
    if (pick.object().parent() == &row) return;
    pick.object().setParent(row);
    pick.object().setSiblingIndex(index);
}

// Shows the picks up to that index and hides the rest.
template <class Picks>
void DisableItems(const Picks& picks, std::size_t lastShown) {
    // The bound is an index and not a count: 0 leaves only the first pick, and a bound at or past
    // the end shows them all.
    for (std::size_t i = 0; i < picks.size(); ++i) picks[i]->SetIsEnabled(i <= lastShown);
}

}  // namespace

// Requires company->currentGame to be set. UpdateName tests the pointer itself, so it can also be
// called without a current game.
Game& PanelDevelopNewGame::CurrentGame() const { return *gameManager_->company->currentGame; }

// --- set-up

void PanelDevelopNewGame::OnInitOnce() {
    // Fills the toggle lists and pick arrays that BindForm and BindPicks loop over, so it has to
    // come before them. With empty toggle lists, no size or audience button would get its
    // callback.
    CollectControls();
    AbstractKVTPanel::OnInitOnce();
    menuController_.Initialize(
        {subPanelGameConcept, subPanelTopics, subPanelGenres, subPanelPlatforms, subPanelEngine}, *this);
    menuController_.OnSubPanelChanged.add<&PanelDevelopNewGame::MenuControllerOnSubPanelChanged>(this);
    pagesController_.Initialize({pageConcept, subPanelGameGraphics}, *this);
    BindForm();
    BindPicks();
    BindPages();
}

void PanelDevelopNewGame::CollectControls() {
    // Each toggle gets its number from the order in which the row yields it, so that order has to
    // match gameSizes.
    for (auto* toggle : rowSizes->object().all<KVTToggleContainer>()) buttonsGameSize_.push_back(toggle);
    for (auto* toggle : rowAudiences->object().all<WidgetTargetAudienceToggle>()) {
        // The list's size before the push is this toggle's index: the third toggle finds two
        // entries and takes the colour of Audience::all[2]. The row must not hold more toggles
        // than there are audiences.
        toggle->SetColor(gameConfig_->GetAudienceColor(Audience::all[togglesTargetAudience_.size()]));
        togglesTargetAudience_.push_back(toggle);
    }
    buttonsPickGenre_ = {buttonGenre, buttonSecondGenre};
    buttonsPickPlatform_ = {buttonPlatform, buttonSecondPlatform, buttonThirdPlatform};
}

void PanelDevelopNewGame::BindForm() {
    for (std::size_t i = 0; i < buttonsGameSize_.size(); ++i)
        buttonsGameSize_[i]->SetCallback([this, i] { OnButtonGameSize(i); });
    for (std::size_t i = 0; i < togglesTargetAudience_.size(); ++i)
        togglesTargetAudience_[i]->SetCallback([this, i] { OnButtonTargetAudience(i); });
    buttonMMO->SetCallback([this] { OnButtonToggleMMO(); });
    inputName->OnEndEdit = [this] { UpdateName(); };
    inputName->object()
        .find<ObserveInputFocus>()
        ->onFocusTimer.add<&PanelDevelopNewGame::GameNameInputFocused>(this);
    subPanelTopics->GetSelectedTopic = [this] { return CurrentGame().topic; };
    subPanelTopics->OnTopicPicked = [this](const auto& topic) {
        auto& current = CurrentGame().topic;
        // Picking the selected topic again clears it. Only the game changes here; the form catches
        // up on the return from the list, when MenuControllerOnSubPanelChanged calls UpdateUI.
        current = current == topic ? nullptr : topic;
    };
}

void PanelDevelopNewGame::BindPicks() {
    buttonTopic->SetCallback([this] { OnButtonPickTopic(); });
    buttonPickEngine->SetCallback([this] { OnButtonPickEngine(); });
    for (std::size_t i = 0; i < buttonsPickGenre_.size(); ++i)
        buttonsPickGenre_[i]->SetCallback([this, i] { OnButtonChangeToGenreSelection(i); });
    for (std::size_t i = 0; i < buttonsPickPlatform_.size(); ++i)
        buttonsPickPlatform_[i]->SetCallback([this, i] { OnButtonChangeToPlatformSelection(i); });
}

void PanelDevelopNewGame::BindPages() {
    buttonNext->SetCallback([this] { OnButtonNext(); });
    subPanelGameGraphics->buttonConfirm->SetCallback([this] { OnButtonStartDevelopment(); });
    // Selected features enter into the cost, so a change on the second page has to renew the
    // figure too.
    subPanelGameGraphics->OnSelectionChanged = [this] { UpdateUI(); };
}

void PanelDevelopNewGame::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    // Button i takes text i. There are four texts, and UpdateUnlockedElements reaches for button
    // 3, so the row needs exactly four size toggles.
    for (std::size_t i = 0; i < buttonsGameSize_.size(); ++i)
        buttonsGameSize_[i]->SetText(localize(locaKeysGameSize[i]));
    for (std::size_t i = 0; i < togglesTargetAudience_.size(); ++i) {
        togglesTargetAudience_[i]->SetTextShort(general_->getShortAudienceLabel(Audience::all[i]));
        togglesTargetAudience_[i]->SetText(general_->getAudienceLabel(Audience::all[i]));
    }
}

// --- in and out

void PanelDevelopNewGame::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    enterParams_ = Unpack<GameStateDevelopNewGame::Parameter>(onEnterParams);
    textCompatibilityWarning->SetIsEnabled(false);
    PanelHeader()->SetIsButtonBackEnabled(false);
    // Without a notification, OnButtonClose would have nothing to report a cancelled definition
    // with, so entering stops here. OnBack and OnButtonClose test the same field and then do
    // nothing.
    if (!enterParams_.notification) return log_.Error("enterParams == null. Fatal exception. Returning");
    // The features are kept outside this panel, so what an earlier visit left there would
    // otherwise count towards the new game's cost.
    gameController->selectedGameFeatures.clear();
    // Both controllers go to their start before the redraw, because SetGameConceptHeader leaves
    // the header alone unless the form is showing.
    pagesController_.ChangeToStart();
    menuController_.ChangeToStart();
    inputName->SetText(CurrentGame().title, CurrentGame().flags.hasCustomName);
    UpdateUnlockedElements();
    UpdateUI();
    UpdateIsButtonNextUnlocked();
}

// Goes back one level at a time: an open list closes first, then the second page gives way to the
// form, and only from the form itself does the base class take over.
void PanelDevelopNewGame::OnBack() {
    if (!enterParams_.notification) return;
    if (!menuController_.GetIsInStartPanel())
        OnButtonBackToForm();
    else if (pagesController_.IsFinalPage())
        OnButtonFeaturesBack();
    else
        AbstractKVTPanel::OnBack();
}

void PanelDevelopNewGame::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 300, [this] {
        gui_->label("PanelDevelopNewGame");
        if (!gui_->button("Toggle Early/End", 60)) return;
        // Each press swaps between the form of a new company, with one genre, one platform and
        // neither sizes nor engine, and a form with those rows and all slots. The bound 99 lies
        // past the last slot of either array. This overrides UpdateUnlockedElements until that
        // runs again.
        debugIsEarlyGame_ = !debugIsEarlyGame_;
        rowSizes->object().setActive(!debugIsEarlyGame_);
        buttonPickEngine->SetIsEnabled(!debugIsEarlyGame_);
        DisableItems(buttonsPickGenre_, debugIsEarlyGame_ ? 0 : 99);
        DisableItems(buttonsPickPlatform_, debugIsEarlyGame_ ? 0 : 99);
        ArrangeForm();
    });
}

void PanelDevelopNewGame::OnButtonClose() {
    if (!enterParams_.notification) return;
    ui_->showGameDefinitionCancelled(enterParams_.notification);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

// --- choices

bool PanelDevelopNewGame::IsLocked(bool LockedSettingsType::*setting) const {
    // A game without locked settings counts as having nothing locked. The member pointer lets one
    // test serve the different settings.
    const auto& locked = CurrentGame().flags.lockedSettings;
    return locked && (*locked).*setting;
}

// Applies the change, unless a contract or the game being extended has locked that setting.
template <class Change>
void PanelDevelopNewGame::Choose(bool LockedSettingsType::*setting, KVTButtonContainer& button,
                                 Change change) {
    // For a locked setting the button only shakes; the game, the form and the next button stay as
    // they are.
    if (IsLocked(setting)) return button.Shake();
    change();
    // An accepted change can alter the cost, the hint and whether the concept is complete, hence
    // both updates.
    UpdateUI();
    UpdateIsButtonNextUnlocked();
}

void PanelDevelopNewGame::OnButtonGameSize(std::size_t size) {
    Choose(&LockedSettingsType::gameSize, *buttonsGameSize_[size],
           [&] { CurrentGame().gameSize = gameSizes[size]; });
}
void PanelDevelopNewGame::OnButtonTargetAudience(std::size_t audience) {
    Choose(&LockedSettingsType::targetAudience, *togglesTargetAudience_[audience],
           [&] { CurrentGame().targetAudience = Audience::all[audience]; });
}
void PanelDevelopNewGame::OnButtonToggleMMO() {
    Choose(&LockedSettingsType::mmo, *buttonMMO, [&] {
        bool& isMMO = CurrentGame().flags.mmo;
        isMMO = !isMMO;
    });
}

void PanelDevelopNewGame::OnButtonChangeSubPanelMulti(AbstractSubPanel& list, std::size_t buttonId) {
    // The slot goes to the list as its button id, so one genre list can serve two slots and one
    // platform list three.
    KVTButtonContainer::LockInvokeUnlock([&] { menuController_.ChangeToSubPanel(&list, int(buttonId)); });
}

void PanelDevelopNewGame::OnButtonPickTopic() {
    // The lock has to be tested before the list opens, because the callback that stores the picked
    // topic does not test it.
    if (IsLocked(&LockedSettingsType::topic)) return buttonTopic->Shake();
    OnButtonChangeSubPanel(*subPanelTopics);
}
void PanelDevelopNewGame::OnButtonPickEngine() { OnButtonChangeSubPanel(*subPanelEngine); }

void PanelDevelopNewGame::OnButtonChangeToGenreSelection(std::size_t slot) {
    // A second genre needs a first one. If that is missing, the press points to the first button
    // instead, even when the second genre is locked.
    if (slot == 1 && !CurrentGame().genre) return buttonGenre->Pulsate();
    if (IsLocked(slot == 0 ? &LockedSettingsType::genre : &LockedSettingsType::secondGenre))
        return buttonsPickGenre_[slot]->Shake();
    OnButtonChangeSubPanelMulti(*subPanelGenres, slot);
}

void PanelDevelopNewGame::OnButtonChangeToPlatformSelection(std::size_t slot) {
    // The lock applies to the first slot only, so further platforms can still be added to a game
    // whose first one is fixed.
    if (slot == 0 && IsLocked(&LockedSettingsType::platform)) return buttonPlatform->Shake();
    const std::size_t picked = countPlatforms(CurrentGame());
    // Slots are filled in order. With one platform picked, a press on slot 2 gives 1 < 2 and
    // pulsates slot 1, the next free one. A press on slot 1 gives 1 < 1 and opens the list, and
    // slot 0 opens it to change the first pick.
    if (picked < slot) return buttonsPickPlatform_[picked]->Pulsate();
    OnButtonChangeSubPanelMulti(*subPanelPlatforms, slot);
}

// --- what shows

void PanelDevelopNewGame::UpdateUnlockedElements() {
    const Company& company = *gameManager_->company;
    // The row appears as a whole with medium games. Until then even the button for small games is
    // hidden, as there is nothing to choose between.
    rowSizes->object().setActive(company.canDevelopMediumGames());
    buttonsGameSize_[2]->SetIsEnabled(company.canDevelopLargeGames());
    buttonsGameSize_[3]->SetIsEnabled(company.canDevelopAAAGames());
    buttonMMO->SetIsEnabled(company.canDevelopMMOGames());
    buttonSecondGenre->SetIsEnabled(company.canUseMultiGenre());
    DisableItems(buttonsPickPlatform_, company.canDevelopMultiPlatform() ? maxPlatformCount : 0);
    rowAudiences->object().setActive(company.canSetTargetAudience());
    buttonPickEngine->SetIsEnabled(!company.engines.empty());
    // Has to follow the switches above, because the arrangement depends on which of the second
    // picks are active.
    ArrangeForm();
    // A game without an audience starts with everyone. Going through the button's handler keeps
    // the lock in force and redraws the form.
    if (company.canSetTargetAudience() && CurrentGame().targetAudience.empty())
        OnButtonTargetAudience(std::size_t(Audience::indexOf(Audience::everyone)));
}

// One genre and one platform leave so few picks that they become large cards: all in one row, or in two where
// the sheet is high.
void PanelDevelopNewGame::ArrangeForm() {
    // The third platform needs no test, as DisableItems does not show it without the second.
    const bool areFew =
        !buttonSecondGenre->object().isActiveSelf() && !buttonSecondPlatform->object().isActiveSelf();
    // Rows may just have been shown or hidden, so the layout is brought up to date before the
    // sheet's size is read.
    engine::interface().layOut();
    const engine::Vec2 sheet = arrangedFor_ = frame->rect()->size;
    // A sheet of 1000 by 500 gets one row, since 1000 > 900. At 800 by 500 the platform stays in a
    // row of its own.
    const bool isOneRow = areFew && sheet.x > 1.8f * sheet.y;
    engine::Object &subjects = rowSubjects->object(), &platforms = rowPlatforms->object();
    // The platform moves first. With few picks the engine follows it into the same row, one place
    // behind, and so needs the platform's new parent and index.
    movePick(*buttonPlatform, isOneRow ? subjects : platforms,
             isOneRow ? buttonSecondGenre->object().siblingIndex() + 1 : 0);
    movePick(*buttonPickEngine, areFew ? *buttonPlatform->object().parent() : rowExtras->object(),
             areFew ? buttonPlatform->object().siblingIndex() + 1 : 0);
    // With everything in one row, only hidden platform slots are left here, so the row would take
    // up space for nothing.
    rowPlatforms->object().setActive(!isOneRow);
    // The engine leaves this row when picks are few, so it stays visible only if something else in
    // it is active.
    rowExtras->object().setActive(
        std::ranges::any_of(rowExtras->object().children(), &engine::Object::isActiveSelf));
}

// The window's shape can change at any time.
void PanelDevelopNewGame::update() {
    // Arranging runs a full layout, so it waits for a change of size. ArrangeForm stores the new
    // size, which ends the repetition on the next call.
    if (frame->rect()->size != arrangedFor_) ArrangeForm();
}

void PanelDevelopNewGame::UpdateUI() {
    ShowPicks();
    ShowToggles();
    _updateGameDefinitionCost();
    updateHints();
    SetGameConceptHeader();
}

void PanelDevelopNewGame::ShowPicks() {
    const Game& game = CurrentGame();
    if (game.topic)
        buttonTopic->ShowPicked(game.topic->NameLocalized(),
                                gameConfig_->GetTopicIconSprite(game.topic.get()));
    else
        buttonTopic->ShowEmpty(localize("Pick Topic"));
    ShowGenre(*buttonGenre, game.genre.get());
    ShowGenre(*buttonSecondGenre, game.secondGenre.get());
    if (game.engine)
        buttonPickEngine->ShowPicked(game.engine->name, gameConfig_->GetEngineIcon(game.engine->id));
    else
        buttonPickEngine->ShowEmpty(localize("Pick Engine"));
    // The fraction is dropped so that the picture depends on the whole week: 12.7 asks for week
    // 12.
    const double week = std::floor(gameManager_->getCurrentWeekFractional());
    // The game may have fewer platform entries than there are buttons; the surplus buttons are
    // shown as empty.
    for (std::size_t i = 0; i < buttonsPickPlatform_.size(); ++i)
        buttonsPickPlatform_[i]->SetPlatform(i < game.platforms.size() ? game.platforms[i].get() : nullptr,
                                             week);
    gameBox->Show(game);
}

void PanelDevelopNewGame::ShowGenre(ConceptPick& pick, const GameGenreType* genre) {
    if (!genre) return pick.ShowEmpty(localize("Pick Genre"));
    pick.ShowPicked(genre->NameLocalized(), gameConfig_->GetGenreIcon(genre));
}

void PanelDevelopNewGame::ShowToggles() {
    const Game& game = CurrentGame();
    // Selects the toggle at the position of the matching value and deselects none itself. A value
    // that matches nothing leaves the toggles as they are. Toggles and values must be in the same
    // order.
    const auto choose = [](const auto& toggles, const auto& values, const std::string& value) {
        for (std::size_t i = 0; i < values.size(); ++i)
            if (value == values[i]) toggles[i]->SetIsSelected(true);
    };
    choose(buttonsGameSize_, gameSizes, game.gameSize);
    choose(togglesTargetAudience_, Audience::all, game.targetAudience);
    buttonMMO->SetIsSelected(game.flags.mmo);
}

double PanelDevelopNewGame::_updateGameDefinitionCost() {
    const double cost = gameConcept_->getCost(CurrentGame(), gameController->selectedGameFeatures);
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), NumberTexts::getShortNumberString(cost)));
    return cost;
}

void PanelDevelopNewGame::updateHints() {
    const Game& game = CurrentGame();
    // The tests run from left to right, so the combination is looked up only for a game that has
    // both topic and genre. The rating below relies on that as well.
    const bool isKnown = game.topic && game.genre && gameManager_->areHintsEnabled() &&
                         knowledge_->hasComboKnowledge(*gameManager_->company, game);
    widgetHintCombo->SetIsEnabled(isKnown);
    if (!isKnown) return;
    using enum HintMood;
    constexpr std::array moods{Good, Good, Middling, Bad, Bad};
    const std::array colors{colorGreatCombo, colorGoodCombo, colorOkayCombo, colorBadCombo,
                            colorTerribleCombo};
    // The rating is used as an index from best to worst and must lie between 0 and 4: 2 gives
    // Middling with colorOkayCombo, 3 gives Bad with colorBadCombo.
    const auto rating = std::size_t(knowledge_->GetComboRating(game));
    topicGenreCombo->SetMood(moods[rating]);
    topicGenreCombo->SetText(knowledge_->getComboHintTextForNewGame(game));
    topicGenreCombo->SetTextColor(colors[rating]);
    widgetHintCombo->SetIs1Genre(!game.secondGenre);
}

void PanelDevelopNewGame::SetGameConceptHeader() {
    if (!menuController_.GetIsInStartPanel()) return;
    Game& game = CurrentGame();
    const auto predecessor = gameManager_->company->getGameById(game.sequelTo);
    // Drawing the header also tidies the game: a sequelTo that leads to no known game is emptied,
    // and the header falls back to "Game Concept".
    if (!predecessor) game.sequelTo.clear();
    PanelHeader()->SetTextNoLoca(predecessor
                                     ? KVTExtensions::format(localize("Sequel to {0}"), predecessor->title)
                                     : localize("Game Concept"));
}

void PanelDevelopNewGame::UpdateIsButtonNextUnlocked() {
    buttonNext->SetIsInteractable(gameConcept_->isComplete(*gameManager_->company, CurrentGame()));
}

void PanelDevelopNewGame::MenuControllerOnSubPanelChanged(AbstractSubPanelController&) {
    const bool isInForm = menuController_.GetIsInStartPanel();
    // The genre list keeps the default frame rate; the other lists get the high one until the form
    // returns.
    const bool isLongList = !isInForm && menuController_.CurrentSubPanel() != subPanelGenres.get();
    gameController->SetFrameRate(isLongList ? FrameRate::High : FrameRate::Default);
    if (isInForm) UpdateUI();
    frame->setActive(isInForm);
    PanelHeader()->SetIsButtonBackEnabled(!isInForm);
    // The header has one back button for lists and second page alike. OnButtonNext gives it
    // another callback, so this one is set again whenever the sub-panel changes.
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBackToForm(); });
    UpdateIsButtonNextUnlocked();
}

// --- pages

void PanelDevelopNewGame::OnButtonBackToForm() {
    sound->click();
    menuController_.ChangeToStart();
}

void PanelDevelopNewGame::OnButtonNext() {
    sound->click();
    // While the button is not interactable, a press points out what is missing instead of turning
    // the page.
    if (!buttonNext->IsInteractable()) return IndicateMissingAssignments();
    pagesController_.ChangeToNextPage();
    PanelHeader()->SetIsButtonBackEnabled(true);
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonFeaturesBack(); });
    gameController->SetFrameRate(FrameRate::High);
}

// Takes back what OnButtonNext did to page, back button and frame rate. The callback can stay,
// since the back button is disabled on the form and an opened list sets its own.
void PanelDevelopNewGame::OnButtonFeaturesBack() {
    sound->click();
    pagesController_.ChangeToStart();
    PanelHeader()->SetIsButtonBackEnabled(false);
    gameController->SetFrameRate(FrameRate::Default);
    UpdateUI();
}

void PanelDevelopNewGame::IndicateMissingAssignments() {
    const Game& game = CurrentGame();
    const std::string warning = gameConcept_->GetCompatibilityWarning(game);
    if (!warning.empty()) ShowCompatibilityWarning(warning);
    // Gaps are pointed out one stage at a time, in the order topic, genre, platform, engine: a
    // game lacking topic and engine pulsates only the topic button. The engine counts only where
    // its button is enabled. The warning above appears regardless of the gaps.
    if (!game.topic) return buttonTopic->Pulsate();
    if (!game.genre) {
        buttonGenre->Pulsate();
        if (gameManager_->company->canUseMultiGenre() && !game.secondGenre) buttonSecondGenre->Pulsate();
    } else if (countPlatforms(game) == 0) {
        for (const auto& slot : buttonsPickPlatform_) slot->Pulsate();
    } else if (buttonPickEngine->IsEnabled() && !game.engine) {
        buttonPickEngine->Pulsate();
    }
}

void PanelDevelopNewGame::ShowCompatibilityWarning(const std::string& warning) {
    textCompatibilityWarning->SetText(warning);
    textCompatibilityWarning->SetIsEnabled(true);
    // Numbers the warnings so that an old timer cannot hide a newer text. If a second warning
    // comes one second after the first, the first timer finds 2 instead of 1 and leaves the text,
    // which the second timer hides after its own two seconds.
    const int number = ++shownWarnings_;
    GameController::InvokeDelayedBySecondsRealTime(
        [this, number] {
            if (number == shownWarnings_) textCompatibilityWarning->SetIsEnabled(false);
        },
        warningDuration);
}

void PanelDevelopNewGame::OnButtonStartDevelopment() {
    KVTButtonContainer& button = *subPanelGameGraphics->buttonConfirm;
    // At least one feature has to be selected, even if the button itself is interactable.
    if (gameController->selectedGameFeatures.empty() || !button.IsInteractable()) return button.Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { closeGameDefinition(); });
}

void PanelDevelopNewGame::closeGameDefinition() {
    sound->click();
    // The name is stored before the stats panel renews it, so text whose editing has not ended yet
    // still counts.
    UpdateName();
    panelGameStats_->updateGameName();
    gameStatusBar_->updatePoints();
    gameStatusBar_->updateProgress({}, false, {});
    gameConcept_->confirm(*gameManager_->company, inputName->Text(), gameController->selectedGameFeatures);
    // Comes after confirm, so that the save holds the confirmed concept.
    gameManager_->autoSave();
    ChangeStateNoFade(GameStateMain::staticStateName);
}

void PanelDevelopNewGame::UpdateName() {
    if (const auto game = gameManager_->company->currentGame) GameConcept::rename(*game, inputName->Text());
}

void PanelDevelopNewGame::GameNameInputFocused(double seconds) {
    // The limit itself is not enough: 60 seconds do nothing, 60.5 go on. The hasAchieved test
    // keeps later calls of the timer from activating the achievement again.
    if (seconds <= writersBlockSeconds) return;
    const AchievementType* writersBlock = achievements_->getWidthId("writersBlock");
    if (!writersBlock || achievements_->hasAchieved(*writersBlock)) return;
    achievements_->activate(*writersBlock);
    gameManager_->checkAchievements();
}

}  // namespace Quorvane::KVT
