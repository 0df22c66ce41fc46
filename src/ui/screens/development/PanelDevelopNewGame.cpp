/*
 * Lets the player define the company's current game and then hands it over to development. Choices
 * are written straight into that live Game object, and the tiles, toggles, cost, hints and header
 * are redrawn from it, so the screen keeps little state of its own. On entry the short or the full
 * form is chosen first, because all later drawing and locking goes through the tiles of that form.
 * One controller tracks which list lies over the form, another whether the form or the graphics
 * page is in front, and going back asks them in that order. The title and the selected features
 * reach the game only at the final confirmation.
 */
#include "ui/screens/development/PanelDevelopNewGame.h"

#include <algorithm>
#include <array>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/CommonExtensions.h"
#include "content/Achievements.h"
#include "content/Knowledge.h"
#include "content/Platforms.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/EngineType.h"
#include "model/Game.h"
#include "model/GameGenre.h"
#include "model/PlatformType.h"
#include "model/TopicType.h"
#include "office/GameStatusBar.h"
#include "simulation/GameConcept.h"
#include "simulation/GameManager.h"
#include "simulation/General.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/ConceptPick.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/development/concept/SubPanelGameEngine.h"
#include "ui/screens/development/concept/SubPanelGameGenre.h"
#include "ui/screens/development/concept/SubPanelGameGraphics.h"
#include "ui/screens/development/concept/SubPanelGamePlatform.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"
#include "ui/toolkit/HintBar.h"
#include "ui/toolkit/KVTInputFieldRichText.h"
#include "ui/toolkit/KVTToggleContainer.h"
#include "ui/toolkit/ObserveInputFocus.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

namespace {

const Common::Logger log("Quorvane.KVT.PanelDevelopNewGame");

// The position in this array is also the position of the toggle in its row and of the name below,
// so the three must keep the same order. Toggle 1, for example, shows "Medium" and stores
// "medium".
constexpr std::array gameSizes{"small", "medium", "large", "aaa"};
// texts to translate
constexpr std::array gameSizeNames{"Small", "Medium", "Large", "AAA"};
// These ids are stored in the game as they are. Their labels come from General, so no second array
// of names is needed.
constexpr std::array audiences{"young", "everyone", "mature"};
// Index into the audiences, used as the default when the game has none yet.
constexpr std::size_t audienceEveryone = 1;
constexpr float warningDuration = 2;
constexpr double writersBlockSeconds = 60;

// Empty places in the list may be null, so its size says nothing about how many platforms are
// picked. A list of one platform, null and another platform counts as 2.
std::size_t countPlatforms(const Game& game) {
    return std::size_t(std::ranges::count_if(game.platforms, [](const auto& p) { return p != nullptr; }));
}

// Whatever is neither Great, Good nor Okay ends up as Bad.
HintMood moodOf(ComboRating rating) {
    if (rating == ComboRating::Great || rating == ComboRating::Good) return HintMood::Good;
    return rating == ComboRating::Okay ? HintMood::Middling : HintMood::Bad;
}

}  // namespace

// Gives write access to the live game, even from const methods. Neither the company nor its
// current game is checked, so both must exist before anything here runs.
Game& PanelDevelopNewGame::CurrentGame() const { return *gameManager_->company->currentGame; }

// Set-up
// --------------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::OnInitOnce() {
    // Has to come before BindForm, which loops over these lists and would silently bind nothing if
    // they were still empty.
    CollectToggles();
    AbstractKVTPanel::OnInitOnce();
    menuController_.Initialize({form, topics, genres, platforms, engines}, *this);
    menuController_.OnSubPanelChanged.add<&PanelDevelopNewGame::OnSubPanelChanged>(this);
    pagesController_.Initialize({pageConcept, pageGraphics}, *this);
    BindForm();
    BindPages();
}

// Toggles are known by their order in the row. UpdateUnlockedElements reaches for sizes_[2] and
// sizes_[3], so the row of sizes needs all four of them, and one more would run past the array of
// names.
void PanelDevelopNewGame::CollectToggles() {
    sizes_ = rowSizes->object().all<KVTToggleContainer>();
    audiences_ = rowAudiences->object().all<KVTToggleContainer>();
}

// Before anything has been researched there are only three things to pick. They get all the room.
void PanelDevelopNewGame::ChooseForm() {
    const Company& company = *gameManager_->company;
    // A single unlocked ability or one engine of its own is enough to give the company the full
    // form.
    const bool isFirst = !company.canDevelopMediumGames() && !company.canUseMultiGenre() &&
                         !company.canDevelopMultiPlatform() && !company.canSetTargetAudience() &&
                         !company.canDevelopMMOGames() && company.engines.empty();
    firstForm->object().setActive(isFirst);
    fullForm->object().setActive(!isFirst);
    // From here on the other methods use only these three members and need not know which form is
    // active. The short form has just one genre tile and one platform tile, so code that wants a
    // second must check the size first.
    topic_ = isFirst ? cardTopic.get() : buttonTopic.get();
    genres_ = isFirst ? Picks{cardGenre.get()} : Picks{buttonGenre.get(), buttonSecondGenre.get()};
    platformSlots_ = isFirst ? Picks{cardPlatform.get()} : rowPlatforms->object().all<ConceptPick>();
    // The tiles can differ from one visit to the next, so they are bound on each entry and not
    // once like the rest of the form.
    BindPicks();
}

void PanelDevelopNewGame::BindForm() {
    for (std::size_t i = 0; i < sizes_.size(); ++i)
        sizes_[i]->SetCallback([this, i] { OnButtonGameSize(i); });
    for (std::size_t i = 0; i < audiences_.size(); ++i)
        audiences_[i]->SetCallback([this, i] { OnButtonTargetAudience(i); });
    // A game has one engine, so the place to fill is always 0.
    buttonEngine->SetCallback([this] { OpenList(*engines, 0); });
    buttonMMO->SetCallback([this] { OnButtonToggleMMO(); });
    inputName->object().find<ObserveInputFocus>()->onFocusTimer.add<&PanelDevelopNewGame::OnNameFocused>(
        this);
    topics->GetSelectedTopic = [this] { return CurrentGame().topic; };
    // Picking the topic that is already set takes it away again. The game is looked up at the time
    // of the call, so the callback stays valid when the company moves on to another game.
    topics->OnTopicPicked = [this](const auto& topic) {
        auto& current = CurrentGame().topic;
        current = current == topic ? nullptr : topic;
    };
}

// Each tile remembers its own index, which later tells the list whether the first or second genre,
// or which platform slot, is to be filled.
void PanelDevelopNewGame::BindPicks() {
    topic_->SetCallback([this] { OnButtonPickTopic(); });
    for (int i = 0; i < int(genres_.size()); ++i)
        genres_[std::size_t(i)]->SetCallback([this, i] { OnButtonPickGenre(i); });
    for (int i = 0; i < int(platformSlots_.size()); ++i)
        platformSlots_[std::size_t(i)]->SetCallback([this, i] { OnButtonPickPlatform(i); });
}

void PanelDevelopNewGame::BindPages() {
    buttonNext->SetCallback([this] { OnButtonNext(); });
    pageGraphics->buttonConfirm->SetCallback([this] { OnButtonStartDevelopment(); });
    // Features add to the cost, so each change on the graphics page has to redraw it.
    pageGraphics->OnSelectionChanged = [this] { UpdateUI(); };
}

void PanelDevelopNewGame::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    for (std::size_t i = 0; i < sizes_.size(); ++i) sizes_[i]->SetText(localize(gameSizeNames[i]));
    for (std::size_t i = 0; i < audiences_.size(); ++i)
        audiences_[i]->SetText(general_->getAudienceLabel(audiences[i]));
}

// In and out
// -----------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    // The pointer form of any_cast yields null for a wrong type instead of throwing. enterParams_
    // then stays empty, which makes OnUpdate and OnButtonClose do nothing.
    const auto* params = std::any_cast<UIModalEnterParams>(&onEnterParams);
    enterParams_ = params ? std::optional(*params) : std::nullopt;
    textCompatibilityWarning->SetIsEnabled(false);
    PanelHeader()->SetIsButtonBackEnabled(false);
    if (!enterParams_) return log.Error("enterParams == null. Fatal exception. Returning");
    // Features picked on an earlier visit must not count towards the cost of this game.
    pageGraphics->selectedGameFeatures.clear();
    // Must run before the updates below, since they go through topic_, genres_ and platformSlots_.
    ChooseForm();
    pagesController_.ChangeToStart();
    menuController_.ChangeToStart();
    inputName->SetText(CurrentGame().title);
    // OnLeave resumes the game with the same argument.
    gameManager_->pause(true);
    UpdateUnlockedElements();
    UpdateUI();
    UpdateIsButtonNextUnlocked();
}

void PanelDevelopNewGame::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameManager_->resume(true);
}

void PanelDevelopNewGame::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    if (!enterParams_ || !InputTools::IsBackDown() || !gameController->GetIsBackButtonAllowed()) return;
    // Goes back one step at a time: an open list closes first, then the graphics page gives way to
    // the form, and only from the form itself is the whole screen cancelled.
    if (!menuController_.GetIsInStartPanel())
        OnButtonBackToForm();
    else if (pagesController_.IsFinalPage())
        OnButtonFeaturesBack();
    else
        OnButtonClose();
}

void PanelDevelopNewGame::OnButtonClose() {
    if (!enterParams_) return;
    // This class takes the notification off the company's list only when development starts, so
    // cancelling just passes it on.
    ui_->showGameDefinitionCancelled(enterParams_->notification);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

// Choices
// -------------------------------------------------------------------------------------------------------

bool PanelDevelopNewGame::IsLocked(bool LockedSettingsType::*setting) const {
    // Without locked settings nothing is locked. The member pointer lets this one test serve each
    // kind of setting.
    const auto& locked = CurrentGame().flags.lockedSettings;
    return locked && (*locked).*setting;
}

// A contract or the game to be extended may have settled it.
template <class Change>
void PanelDevelopNewGame::Choose(bool LockedSettingsType::*setting, KVTButtonContainer& button,
                                 Change change) {
    // If the setting is locked, the button shakes and the change is never run. Otherwise the game
    // is changed first, because the redraw and the test for completeness both read it.
    if (IsLocked(setting)) return button.Shake();
    change();
    UpdateUI();
    UpdateIsButtonNextUnlocked();
}

void PanelDevelopNewGame::OnButtonGameSize(std::size_t size) {
    Choose(&LockedSettingsType::gameSize, *sizes_[size], [&] { CurrentGame().gameSize = gameSizes[size]; });
}
void PanelDevelopNewGame::OnButtonTargetAudience(std::size_t audience) {
    Choose(&LockedSettingsType::targetAudience, *audiences_[audience],
           [&] { CurrentGame().targetAudience = audiences[audience]; });
}
void PanelDevelopNewGame::OnButtonToggleMMO() {
    // Reads the flag from the game and flips it, so a second press undoes the first.
    Choose(&LockedSettingsType::mmo, *buttonMMO, [&] {
        bool& isMMO = CurrentGame().flags.mmo;
        isMMO = !isMMO;
    });
}

// The entry id tells the list which place it fills: 0 or 1 for the genres, the slot number for the
// platforms.
void PanelDevelopNewGame::OpenList(AbstractSubPanel& list, int entryId) {
    KVTButtonContainer::LockInvokeUnlock([&] { menuController_.ChangeToSubPanel(&list, entryId); });
}

void PanelDevelopNewGame::OnButtonPickTopic() {
    // The lists do not go through Choose, so the lock has to be tested before one is opened.
    if (IsLocked(&LockedSettingsType::topic)) return topic_->Shake();
    OpenList(*topics, 0);
}
void PanelDevelopNewGame::OnButtonPickGenre(int place) {
    // A second genre makes sense only beside a first one, so the press points to the first tile
    // instead.
    if (place == 1 && !CurrentGame().genre) return genres_[0]->Pulsate();
    if (IsLocked(place == 0 ? &LockedSettingsType::genre : &LockedSettingsType::secondGenre))
        return genres_[std::size_t(place)]->Shake();
    OpenList(*genres, place);
}
void PanelDevelopNewGame::OnButtonPickPlatform(int slot) {
    // Only the first platform can be locked. Further slots stay open to the player.
    if (slot == 0 && IsLocked(&LockedSettingsType::platform)) return platformSlots_[0]->Shake();
    const std::size_t picked = countPlatforms(CurrentGame());
    // Slots fill from the left. With one platform picked, pressing slot 2 makes slot 1 pulsate,
    // while slot 1 itself opens the list.
    if (picked < std::size_t(slot)) return platformSlots_[picked]->Pulsate();
    OpenList(*platforms, slot);
}

// What shows
// ----------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::UpdateUnlockedElements() {
    const Company& company = *gameManager_->company;
    // The whole row of sizes depends on medium games. Large and AAA are then released one by one.
    rowSizes->object().setActive(company.canDevelopMediumGames());
    sizes_[2]->SetIsEnabled(company.canDevelopLargeGames());
    sizes_[3]->SetIsEnabled(company.canDevelopAAAGames());
    buttonMMO->SetIsEnabled(company.canDevelopMMOGames());
    buttonSecondGenre->SetIsEnabled(company.canUseMultiGenre());
    // The first slot needs no unlocking. In the short form there is no other, and the loop does
    // not run.
    for (std::size_t i = 1; i < platformSlots_.size(); ++i)
        platformSlots_[i]->SetIsEnabled(company.canDevelopMultiPlatform());
    rowAudiences->object().setActive(company.canSetTargetAudience());
    buttonEngine->SetIsEnabled(!company.engines.empty());
    // Uses the same path as a press by the player, so it also redraws and updates the Next button.
    // That works only because ChooseForm has already set the tiles.
    if (company.canSetTargetAudience() && CurrentGame().targetAudience.empty())
        OnButtonTargetAudience(audienceEveryone);
}

// Leaves the Next button alone. Whoever changes something that counts towards completeness must
// call UpdateIsButtonNextUnlocked as well.
void PanelDevelopNewGame::UpdateUI() {
    ShowPicks();
    ShowToggles();
    UpdateCost();
    UpdateHints();
    SetGameConceptHeader();
}

void PanelDevelopNewGame::ShowPicks() {
    const Game& game = CurrentGame();
    const auto show = [](ConceptPick& tile, const std::string& name, const engine::Picture* picture,
                         const std::string& invitation) {
        // An empty name stands for nothing picked. The picture is then ignored, so callers may
        // pass a null one.
        name.empty() ? tile.ShowEmpty(invitation) : tile.ShowPicked(name, picture);
    };
    const auto showGenre = [&](ConceptPick& tile, const auto& genre) {
        show(tile, genre ? genre->NameLocalized() : "", gameConfig_->GetGenreIcon(genre.get()),
             localize("Pick Genre"));
    };
    showGenre(*genres_[0], game.genre);
    // The short form has no tile for a second genre.
    if (genres_.size() > 1) showGenre(*genres_[1], game.secondGenre);
    show(*topic_, game.topic ? game.topic->NameLocalized() : "",
         game.topic ? gameConfig_->GetTopicIconSprite(game.topic.get()) : nullptr, localize("Pick Topic"));
    show(*buttonEngine, game.engine ? game.engine->name : "",
         gameConfig_->GetIconByName("icon_category_engine"), localize("Pick Engine"));
    // Platform pictures are looked up by the whole week, so 12.7 counts as week 12.
    const double week = std::floor(gameManager_->getCurrentWeekFractional());
    for (std::size_t i = 0; i < platformSlots_.size(); ++i) {
        // The list may be shorter than the row of tiles and may hold null, and both show as an
        // empty slot.
        const PlatformType* platform = i < game.platforms.size() ? game.platforms[i].get() : nullptr;
        const auto picture = platform ? platforms_->getPlatformImage(platform, week) : std::string();
        show(*platformSlots_[i], platform ? platform->name : "", gameConfig_->GetPlatformIcon(picture),
             localize("Pick Platform"));
    }
    gameBox->Show(game);
}

void PanelDevelopNewGame::ShowToggles() {
    const Game& game = CurrentGame();
    // Selects the matching toggle and deselects none. An empty or unknown value selects nothing.
    const auto choose = [](const Toggles& toggles, const auto& values, const std::string& value) {
        for (std::size_t i = 0; i < values.size(); ++i)
            if (value == values[i]) toggles[i]->SetIsSelected(true);
    };
    choose(sizes_, gameSizes, game.gameSize);
    choose(audiences_, audiences, game.targetAudience);
    buttonMMO->SetIsSelected(game.flags.mmo);
}

void PanelDevelopNewGame::UpdateCost() {
    const double cost = gameConcept_->getCost(CurrentGame(), pageGraphics->selectedGameFeatures);
    goCostValues->SetText(KVTExtensions::format(localize("Cost: {0}"), UI::getShortNumberString(cost)));
}

void PanelDevelopNewGame::UpdateHints() {
    const Game& game = CurrentGame();
    // The order matters: the knowledge of the combination is asked for only once both topic and
    // genre are there.
    const bool isKnown = game.topic && game.genre && gameManager_->areHintsEnabled() &&
                         knowledge_->hasComboKnowledge(*gameManager_->company, game);
    widgetHintCombo->SetIsEnabled(isKnown);
    if (!isKnown) return;
    widgetHintCombo->SetText(knowledge_->getComboHintTextForNewGame(game));
    widgetHintCombo->SetMood(moodOf(knowledge_->GetComboRating(game)));
}

void PanelDevelopNewGame::SetGameConceptHeader() {
    // While a list lies over the form, the title is left as it is.
    if (!menuController_.GetIsInStartPanel()) return;
    Game& game = CurrentGame();
    const auto predecessor = gameManager_->company->getGameById(game.sequelTo);
    // A predecessor that the company no longer has would leave a dangling id, so the game stops
    // being a sequel. This drawing method therefore also changes the game.
    if (!predecessor) game.sequelTo.clear();
    PanelHeader()->SetTextNoLoca(predecessor
                                     ? KVTExtensions::format(localize("Sequel to {0}"), predecessor->title)
                                     : localize("Game Concept"));
}

void PanelDevelopNewGame::UpdateIsButtonNextUnlocked() {
    buttonNext->SetIsInteractable(gameConcept_->isComplete(*gameManager_->company, CurrentGame()));
}

void PanelDevelopNewGame::OnSubPanelChanged(AbstractSubPanelController&) {
    const bool isInForm = menuController_.GetIsInStartPanel();
    // The list of genres runs at the default frame rate. Topics, platforms and engines get the
    // high one, which returns to default once the form is back.
    const bool isLongList = !isInForm && menuController_.CurrentSubPanel() != genres.get();
    gameController->SetFrameRate(isLongList ? FrameRate::High : FrameRate::Default);
    // The list may have changed the game, so the form is redrawn on return.
    if (isInForm) UpdateUI();
    frame->setActive(isInForm);
    PanelHeader()->SetIsButtonBackEnabled(!isInForm);
    // The graphics page uses the same back button with another callback, so it is set anew here.
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBackToForm(); });
    UpdateIsButtonNextUnlocked();
}

// Pages
// ---------------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::OnButtonBackToForm() {
    sound->click();
    // The header, frame rate and redraw are left to OnSubPanelChanged.
    menuController_.ChangeToStart();
}

void PanelDevelopNewGame::OnButtonNext() {
    sound->click();
    // A press arrives here even when the button is not interactable, and is used to show what is
    // missing.
    if (!buttonNext->IsInteractable()) return IndicateMissingAssignments();
    pagesController_.ChangeToNextPage();
    PanelHeader()->SetIsButtonBackEnabled(true);
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonFeaturesBack(); });
    gameController->SetFrameRate(FrameRate::High);
}

void PanelDevelopNewGame::OnButtonFeaturesBack() {
    sound->click();
    // Undoes what OnButtonNext has set: page, back button and frame rate.
    pagesController_.ChangeToStart();
    PanelHeader()->SetIsButtonBackEnabled(false);
    gameController->SetFrameRate(FrameRate::Default);
    UpdateUI();
}

void PanelDevelopNewGame::IndicateMissingAssignments() {
    const Game& game = CurrentGame();
    // The warning is independent of the gaps below and can appear together with a pulsating tile.
    const std::string warning = gameConcept_->getCompatibilityWarning(game);
    if (!warning.empty()) ShowCompatibilityWarning(warning);
    // Only the first gap is pointed out, in the order topic, genre, platform, engine. If topic and
    // engine are both missing, just the topic pulsates.
    if (!game.topic) return topic_->Pulsate();
    if (!game.genre) {
        genres_[0]->Pulsate();
        // The second genre is pointed out only along with a missing first one.
        if (gameManager_->company->canUseMultiGenre() && !game.secondGenre) buttonSecondGenre->Pulsate();
    } else if (countPlatforms(game) == 0) {
        for (ConceptPick* slot : platformSlots_) slot->Pulsate();
    } else if (buttonEngine->IsEnabled() && !game.engine) {
        buttonEngine->Pulsate();
    }
}

void PanelDevelopNewGame::ShowCompatibilityWarning(const std::string& warning) {
    textCompatibilityWarning->SetText(warning);
    textCompatibilityWarning->SetIsEnabled(true);
    // Each warning gets its own number, so an old timer cannot hide a newer text. If warning 1
    // appears at 0 s and warning 2 at 1 s, the timer at 2 s finds 1 against 2 and does nothing,
    // and the one at 3 s hides the text.
    const int number = ++shownWarnings_;
    GameController::InvokeDelayedBySecondsRealTime(
        [this, number] {
            if (number == shownWarnings_) textCompatibilityWarning->SetIsEnabled(false);
        },
        warningDuration);
}

void PanelDevelopNewGame::OnButtonStartDevelopment() {
    KVTButtonContainer& button = *pageGraphics->buttonConfirm;
    // At least one feature must be selected, otherwise the button shakes.
    if (pageGraphics->selectedGameFeatures.empty() || !button.IsInteractable()) return button.Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { StartDevelopment(); });
}

void PanelDevelopNewGame::StartDevelopment() {
    Company& company = *gameManager_->company;
    sound->click();
    // Comes first, so that the status bar and the idle notification below work with the confirmed
    // game.
    gameConcept_->confirm(company, inputName->Text(), pageGraphics->selectedGameFeatures);
    Common::CommonExtensions::RemoveSafe(company.activeNotifications, enterParams_->notification);
    gameStatusBar_->updatePoints();
    gameStatusBar_->updateProgress({}, false, {});
    gameManager_->notifyIdleState();
    ChangeStateNoFade(GameStateMain::staticStateName);
    // Saving waits one frame, so it comes after the change of state has been requested.
    GameController::InvokeDelayedByOneFrame([this] { gameManager_->autoSave({}); });
}

void PanelDevelopNewGame::OnNameFocused(double seconds) {
    // Exactly 60 seconds are not enough yet.
    if (seconds <= writersBlockSeconds) return;
    const AchievementType* writersBlock = achievements_->getWidthId("writersBlock");
    // A time other than zero since the epoch marks the achievement as already earned. The timer
    // can report again and again, and this keeps it from being activated twice.
    const bool isEarned = writersBlock && writersBlock->time.time_since_epoch().count() > 0;
    if (!writersBlock || isEarned) return;
    achievements_->activate(*writersBlock);
    gameManager_->checkAchievements();
}

}  // namespace Quorvane::KVT
