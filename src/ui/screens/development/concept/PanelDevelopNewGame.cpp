#include "ui/screens/development/concept/PanelDevelopNewGame.h"

#include <algorithm>
#include <array>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "content/Achievements.h"
#include "content/Knowledge.h"
#include "content/platforms/Platforms.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "office/GameStatusBar.h"
#include "simulation/General.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/concept/ConceptPick.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/development/concept/SubPanelGameEngine.h"
#include "ui/screens/development/concept/SubPanelGameGenre.h"
#include "ui/screens/development/concept/SubPanelGameGraphics.h"
#include "ui/screens/development/concept/SubPanelGamePlatform.h"
#include "ui/screens/development/concept/SubPanelGameTopic.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/controls/ObserveInputFocus.h"
#include "ui/toolkit/widgets/HintBar.h"
#include "ui/toolkit/widgets/WidgetTargetAudienceToggle.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

namespace {

constexpr std::array gameSizes{"small", "medium", "large", "aaa"};
// texts to translate
constexpr std::array locaKeysGameSize{"Small", "Medium", "Large", "AAA"};
constexpr std::array audienceIndexMap{"young", "everyone", "mature"};
constexpr std::array audienceColors{engine::Color::fromHex(0xFFFFFF), engine::Color::fromHex(0xFFEB04),
                                    engine::Color::fromHex(0xFF0000)};
constexpr std::size_t indexToggleAudienceEveryone = 1;
constexpr float warningDuration = 2;
constexpr double writersBlockSeconds = 60;

std::size_t countPlatforms(const Game& game) {
    return std::size_t(std::ranges::count_if(game.platforms, [](const auto& p) { return p != nullptr; }));
}

HintMood moodOf(ComboRating rating) {
    if (rating == ComboRating::Great || rating == ComboRating::Good) return HintMood::Good;
    return rating == ComboRating::Okay ? HintMood::Middling : HintMood::Bad;
}

}  // namespace

Game& PanelDevelopNewGame::CurrentGame() const { return *gameManager_->company->currentGame; }

// Set-up
// --------------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::OnInitOnce() {
    CollectToggles();
    AbstractKVTPanel::OnInitOnce();
    menuController_.Initialize(
        {subPanelGameConcept, subPanelTopics, subPanelGenres, subPanelPlatforms, subPanelEngine}, *this);
    menuController_.OnSubPanelChanged.add<&PanelDevelopNewGame::MenuControllerOnSubPanelChanged>(this);
    pagesController_.Initialize({pageConcept, subPanelGameGraphics}, *this);
    BindForm();
    BindPages();
}

void PanelDevelopNewGame::CollectToggles() {
    buttonsGameSize_ = rowSizes->object().all<KVTToggleContainer>();
    togglesTargetAudience_ = rowAudiences->object().all<WidgetTargetAudienceToggle>();
    for (std::size_t i = 0; i < togglesTargetAudience_.size(); ++i)
        togglesTargetAudience_[i]->SetColor(audienceColors[i]);
}

// Before anything has been researched there are only three things to pick. They get all the room.
void PanelDevelopNewGame::ChooseForm() {
    const Company& company = *gameManager_->company;
    const bool isFirst = !company.canDevelopMediumGames() && !company.canUseMultiGenre() &&
                         !company.canDevelopMultiPlatform() && !company.canSetTargetAudience() &&
                         !company.canDevelopMMOGames() && company.engines.empty();
    firstForm->object().setActive(isFirst);
    fullForm->object().setActive(!isFirst);
    topicButton_ = isFirst ? cardTopic.get() : buttonTopic.get();
    buttonsPickGenre_ = isFirst ? Picks{cardGenre.get()} : Picks{buttonGenre.get(), buttonSecondGenre.get()};
    buttonsPickPlatform_ = isFirst ? Picks{cardPlatform.get()} : rowPlatforms->object().all<ConceptPick>();
    BindPicks();
}

void PanelDevelopNewGame::BindForm() {
    for (std::size_t i = 0; i < buttonsGameSize_.size(); ++i)
        buttonsGameSize_[i]->SetCallback([this, i] { OnButtonGameSize(i); });
    for (std::size_t i = 0; i < togglesTargetAudience_.size(); ++i)
        togglesTargetAudience_[i]->SetCallback([this, i] { OnButtonTargetAudience(i); });
    buttonPickEngine->SetCallback([this] { OpenList(*subPanelEngine, 0); });
    buttonMMO->SetCallback([this] { OnButtonToggleMMO(); });
    inputName->object()
        .find<ObserveInputFocus>()
        ->onFocusTimer.add<&PanelDevelopNewGame::GameNameInputFocused>(this);
    subPanelTopics->GetSelectedTopic = [this] { return CurrentGame().topic; };
    subPanelTopics->OnTopicPicked = [this](const auto& topic) {
        auto& current = CurrentGame().topic;
        current = current == topic ? nullptr : topic;
    };
}

void PanelDevelopNewGame::BindPicks() {
    topicButton_->SetCallback([this] { OnButtonPickTopic(); });
    for (int i = 0; i < int(buttonsPickGenre_.size()); ++i)
        buttonsPickGenre_[std::size_t(i)]->SetCallback([this, i] { OnButtonChangeToGenreSelection(i); });
    for (int i = 0; i < int(buttonsPickPlatform_.size()); ++i)
        buttonsPickPlatform_[std::size_t(i)]->SetCallback(
            [this, i] { OnButtonChangeToPlatformSelection(i); });
}

void PanelDevelopNewGame::BindPages() {
    buttonNext->SetCallback([this] { OnButtonNext(); });
    subPanelGameGraphics->buttonConfirm->SetCallback([this] { OnButtonStartDevelopment(); });
    subPanelGameGraphics->OnSelectionChanged = [this] { UpdateUI(); };
}

void PanelDevelopNewGame::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    for (std::size_t i = 0; i < buttonsGameSize_.size(); ++i)
        buttonsGameSize_[i]->SetText(localize(locaKeysGameSize[i]));
    for (std::size_t i = 0; i < togglesTargetAudience_.size(); ++i) {
        togglesTargetAudience_[i]->SetTextShort(general_->getShortAudienceLabel(audienceIndexMap[i]));
        togglesTargetAudience_[i]->SetText(general_->getAudienceLabel(audienceIndexMap[i]));
    }
}

// In and out
// -----------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    const auto* params = std::any_cast<UIModalEnterParams>(&onEnterParams);
    enterParams_ = params ? std::optional(*params) : std::nullopt;
    textCompatibilityWarning->SetIsEnabled(false);
    PanelHeader()->SetIsButtonBackEnabled(false);
    if (!enterParams_) return log_.Error("enterParams == null. Fatal exception. Returning");
    gameController->selectedGameFeatures.clear();
    ChooseForm();
    pagesController_.ChangeToStart();
    menuController_.ChangeToStart();
    inputName->SetText(CurrentGame().title);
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
    if (!menuController_.GetIsInStartPanel())
        OnButtonBackToForm();
    else if (pagesController_.IsFinalPage())
        OnButtonFeaturesBack();
    else
        OnButtonClose();
}

void PanelDevelopNewGame::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 300, [this] {
        gui_->label("PanelDevelopNewGame");
        if (!gui_->button("Toggle Early/End", 60)) return;
        debugIsEarlyGame_ = !debugIsEarlyGame_;
        rowSizes->object().setActive(!debugIsEarlyGame_);
        buttonPickEngine->SetIsEnabled(!debugIsEarlyGame_);
        for (const Picks* picks : {&buttonsPickGenre_, &buttonsPickPlatform_})
            for (ConceptPick* pick : *picks) pick->SetIsEnabled(!debugIsEarlyGame_ || pick == picks->front());
    });
}

void PanelDevelopNewGame::OnButtonClose() {
    if (!enterParams_) return;
    ui_->showGameDefinitionCancelled(enterParams_->notification);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

// Choices
// -------------------------------------------------------------------------------------------------------

bool PanelDevelopNewGame::IsLocked(bool LockedSettingsType::*setting) const {
    const auto& locked = CurrentGame().flags.lockedSettings;
    return locked && (*locked).*setting;
}

// A contract or the game to be extended may have settled it.
template <class Change>
void PanelDevelopNewGame::Choose(bool LockedSettingsType::*setting, KVTButtonContainer& button,
                                 Change change) {
    if (IsLocked(setting)) return button.Shake();
    change();
    UpdateUI();
    UpdateIsButtonNextUnlocked();
}

void PanelDevelopNewGame::OnButtonGameSize(std::size_t size) {
    Choose(&LockedSettingsType::gameSize, *buttonsGameSize_[size],
           [&] { CurrentGame().gameSize = gameSizes[size]; });
}
void PanelDevelopNewGame::OnButtonTargetAudience(std::size_t audience) {
    Choose(&LockedSettingsType::targetAudience, *togglesTargetAudience_[audience],
           [&] { CurrentGame().targetAudience = audienceIndexMap[audience]; });
}
void PanelDevelopNewGame::OnButtonToggleMMO() {
    Choose(&LockedSettingsType::mmo, *buttonMMO, [&] {
        bool& isMMO = CurrentGame().flags.mmo;
        isMMO = !isMMO;
    });
}

void PanelDevelopNewGame::OpenList(AbstractSubPanel& list, int entryId) {
    KVTButtonContainer::LockInvokeUnlock([&] { menuController_.ChangeToSubPanel(&list, entryId); });
}

void PanelDevelopNewGame::OnButtonPickTopic() {
    if (IsLocked(&LockedSettingsType::topic)) return topicButton_->Shake();
    OpenList(*subPanelTopics, 0);
}
void PanelDevelopNewGame::OnButtonChangeToGenreSelection(int place) {
    if (place == 1 && !CurrentGame().genre) return buttonsPickGenre_[0]->Pulsate();
    if (IsLocked(place == 0 ? &LockedSettingsType::genre : &LockedSettingsType::secondGenre))
        return buttonsPickGenre_[std::size_t(place)]->Shake();
    OpenList(*subPanelGenres, place);
}
void PanelDevelopNewGame::OnButtonChangeToPlatformSelection(int slot) {
    if (slot == 0 && IsLocked(&LockedSettingsType::platform)) return buttonsPickPlatform_[0]->Shake();
    const std::size_t picked = countPlatforms(CurrentGame());
    if (picked < std::size_t(slot)) return buttonsPickPlatform_[picked]->Pulsate();
    OpenList(*subPanelPlatforms, slot);
}

// What shows
// ----------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::UpdateUnlockedElements() {
    const Company& company = *gameManager_->company;
    rowSizes->object().setActive(company.canDevelopMediumGames());
    buttonsGameSize_[2]->SetIsEnabled(company.canDevelopLargeGames());
    buttonsGameSize_[3]->SetIsEnabled(company.canDevelopAAAGames());
    buttonMMO->SetIsEnabled(company.canDevelopMMOGames());
    buttonSecondGenre->SetIsEnabled(company.canUseMultiGenre());
    for (std::size_t i = 1; i < buttonsPickPlatform_.size(); ++i)
        buttonsPickPlatform_[i]->SetIsEnabled(company.canDevelopMultiPlatform());
    rowAudiences->object().setActive(company.canSetTargetAudience());
    buttonPickEngine->SetIsEnabled(!company.engines.empty());
    if (company.canSetTargetAudience() && CurrentGame().targetAudience.empty())
        OnButtonTargetAudience(indexToggleAudienceEveryone);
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
    const auto show = [](ConceptPick& tile, const std::string& name, const engine::Picture* picture,
                         const std::string& invitation) {
        name.empty() ? tile.ShowEmpty(invitation) : tile.ShowPicked(name, picture);
    };
    const auto showGenre = [&](ConceptPick& tile, const auto& genre) {
        show(tile, genre ? genre->NameLocalized() : "", gameConfig_->GetGenreIcon(genre.get()),
             localize("Pick Genre"));
    };
    showGenre(*buttonsPickGenre_[0], game.genre);
    if (buttonsPickGenre_.size() > 1) showGenre(*buttonsPickGenre_[1], game.secondGenre);
    show(*topicButton_, game.topic ? game.topic->NameLocalized() : "",
         game.topic ? gameConfig_->GetTopicIconSprite(game.topic.get()) : nullptr, localize("Pick Topic"));
    show(*buttonPickEngine, game.engine ? game.engine->name : "",
         gameConfig_->GetIconByName("icon_category_engine"), localize("Pick Engine"));
    const double week = std::floor(gameManager_->getCurrentWeekFractional());
    for (std::size_t i = 0; i < buttonsPickPlatform_.size(); ++i) {
        const PlatformType* platform = i < game.platforms.size() ? game.platforms[i].get() : nullptr;
        const auto picture = platform ? platforms_->getPlatformImage(platform, week) : std::string();
        show(*buttonsPickPlatform_[i], platform ? platform->name : "", gameConfig_->GetPlatformIcon(picture),
             localize("Pick Platform"));
    }
    gameBox->Show(game);
}

void PanelDevelopNewGame::ShowToggles() {
    const Game& game = CurrentGame();
    const auto choose = [](const auto& toggles, const auto& values, const std::string& value) {
        for (std::size_t i = 0; i < values.size(); ++i)
            if (value == values[i]) toggles[i]->SetIsSelected(true);
    };
    choose(buttonsGameSize_, gameSizes, game.gameSize);
    choose(togglesTargetAudience_, audienceIndexMap, game.targetAudience);
    buttonMMO->SetIsSelected(game.flags.mmo);
}

void PanelDevelopNewGame::_updateGameDefinitionCost() {
    const double cost = gameConcept_->getCost(CurrentGame(), gameController->selectedGameFeatures);
    textCost->SetText(KVTExtensions::format(localize("Cost: {0}"), UI::getShortNumberString(cost)));
}

void PanelDevelopNewGame::updateHints() {
    const Game& game = CurrentGame();
    const bool isKnown = game.topic && game.genre && gameManager_->areHintsEnabled() &&
                         knowledge_->hasComboKnowledge(*gameManager_->company, game);
    widgetHintCombo->SetIsEnabled(isKnown);
    if (!isKnown) return;
    widgetHintCombo->SetText(knowledge_->getComboHintTextForNewGame(game));
    widgetHintCombo->SetMood(moodOf(knowledge_->GetComboRating(game)));
}

void PanelDevelopNewGame::SetGameConceptHeader() {
    if (!menuController_.GetIsInStartPanel()) return;
    Game& game = CurrentGame();
    const auto predecessor = gameManager_->company->getGameById(game.sequelTo);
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
    const bool isLongList = !isInForm && menuController_.CurrentSubPanel() != subPanelGenres.get();
    gameController->SetFrameRate(isLongList ? FrameRate::High : FrameRate::Default);
    if (isInForm) UpdateUI();
    frame->setActive(isInForm);
    PanelHeader()->SetIsButtonBackEnabled(!isInForm);
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBackToForm(); });
    UpdateIsButtonNextUnlocked();
}

// Pages
// ---------------------------------------------------------------------------------------------------------

void PanelDevelopNewGame::OnButtonBackToForm() {
    sound->click();
    menuController_.ChangeToStart();
}

void PanelDevelopNewGame::OnButtonNext() {
    sound->click();
    if (!buttonNext->IsInteractable()) return IndicateMissingAssignments();
    pagesController_.ChangeToNextPage();
    PanelHeader()->SetIsButtonBackEnabled(true);
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonFeaturesBack(); });
    gameController->SetFrameRate(FrameRate::High);
}

void PanelDevelopNewGame::OnButtonFeaturesBack() {
    sound->click();
    pagesController_.ChangeToStart();
    PanelHeader()->SetIsButtonBackEnabled(false);
    gameController->SetFrameRate(FrameRate::Default);
    UpdateUI();
}

void PanelDevelopNewGame::IndicateMissingAssignments() {
    const Game& game = CurrentGame();
    const std::string warning = gameConcept_->getCompatibilityWarning(game);
    if (!warning.empty()) ShowCompatibilityWarning(warning);
    if (!game.topic) return topicButton_->Pulsate();
    if (!game.genre) {
        buttonsPickGenre_[0]->Pulsate();
        if (gameManager_->company->canUseMultiGenre() && !game.secondGenre) buttonSecondGenre->Pulsate();
    } else if (countPlatforms(game) == 0) {
        for (ConceptPick* slot : buttonsPickPlatform_) slot->Pulsate();
    } else if (buttonPickEngine->IsEnabled() && !game.engine) {
        buttonPickEngine->Pulsate();
    }
}

void PanelDevelopNewGame::ShowCompatibilityWarning(const std::string& warning) {
    textCompatibilityWarning->SetText(warning);
    textCompatibilityWarning->SetIsEnabled(true);
    const int number = ++shownWarnings_;
    GameController::InvokeDelayedBySecondsRealTime(
        [this, number] {
            if (number == shownWarnings_) textCompatibilityWarning->SetIsEnabled(false);
        },
        warningDuration);
}

void PanelDevelopNewGame::OnButtonStartDevelopment() {
    KVTButtonContainer& button = *subPanelGameGraphics->buttonConfirm;
    if (gameController->selectedGameFeatures.empty() || !button.IsInteractable()) return button.Shake();
    KVTButtonContainer::LockInvokeUnlock([this] { closeGameDefinition(); });
}

void PanelDevelopNewGame::closeGameDefinition() {
    Company& company = *gameManager_->company;
    sound->click();
    gameConcept_->confirm(company, inputName->Text(), gameController->selectedGameFeatures);
    Common::CommonExtensions::RemoveSafe(company.activeNotifications, enterParams_->notification);
    panelGameStats_->updateGameName();
    gameStatusBar_->updatePoints();
    gameStatusBar_->updateProgress({}, false, {});
    gameManager_->notifyIdleState();
    ChangeStateNoFade(GameStateMain::staticStateName);
    GameController::InvokeDelayedByOneFrame([this] { gameManager_->autoSave({}); });
}

void PanelDevelopNewGame::GameNameInputFocused(double seconds) {
    if (seconds <= writersBlockSeconds) return;
    const AchievementType* writersBlock = achievements_->getWidthId("writersBlock");
    const bool isEarned = writersBlock && writersBlock->time.time_since_epoch().count() > 0;
    if (!writersBlock || isEarned) return;
    achievements_->activate(*writersBlock);
    gameManager_->checkAchievements();
}

}  // namespace Quorvane::KVT
