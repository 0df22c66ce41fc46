#include "ui/screens/main/career/PanelCreateNewCompany.h"

#include "app/Analytics.h"
#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/Resources.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/DeveloperGui.h"
#include "content/Achievements.h"
#include "content/Knowledge.h"
#include "content/Names.h"
#include "content/platforms/PlatformShim.h"
#include "engine/core/Random.h"
#include "engine/draw/Pictures.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Layout.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "office/VisualsManager.h"
#include "office/stage/GameCamera.h"
#include "simulation/CompanyFounding.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/career/WidgetPopupGameLength.h"
#include "ui/screens/main/career/WidgetPopupPirateMode.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

static constexpr float fastGame = 1, slowGame = 1.4f;  // factors of a career of 30 years

// Indexed by the number of the head, which counts from 1.
static constexpr std::string_view handsOf[] = {
    ResourceKeys::PreviewHands1,  ResourceKeys::PreviewHands1, ResourceKeys::PreviewHands1,
    ResourceKeys::PreviewHands4,  ResourceKeys::PreviewHands5, ResourceKeys::PreviewHands1,
    ResourceKeys::PreviewHands4,  ResourceKeys::PreviewHands5, ResourceKeys::PreviewHands9,
    ResourceKeys::PreviewHands10, ResourceKeys::PreviewHands9, ResourceKeys::PreviewHands12,
};

void PanelCreateNewCompany::Choice::Move(int step) {
    current += step;
    if (current > last) current = first;
    if (current < first) current = last;
}

void PanelCreateNewCompany::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    const auto onClick = [this](KVTButtonContainer& button, auto action) {
        button.SetCallback([this, action] {
            sound->click();
            action();
        });
    };
    onClick(*buttonPreviousHair, [this] { Change(&Looks::head, -1); });
    onClick(*buttonNextHair, [this] { Change(&Looks::head, 1); });
    onClick(*buttonPreviousBody, [this] { Change(&Looks::body, -1); });
    onClick(*buttonNextBody, [this] { Change(&Looks::body, 1); });
    onClick(*buttonRandomize, [this] { OnButtonRandomize(); });
    onClick(*toggleMale, [this] { setSex(Sex::male); });
    onClick(*toggleFemale, [this] { setSex(Sex::female); });

    onClick(*toggleSettings, [this] { SetIsAdvancedOptionsVisible(!isAdvancedOptionsVisible_); });
    onClick(*buttonGameLength, [this] { popupGameLength->SetIsEnabled(true); });
    onClick(*popupGameLength->buttonFast, [this] { ChooseGameLength(fastGame); });
    onClick(*popupGameLength->buttonDefault,
            [this] { ChooseGameLength(gameConfig_->defaultGameLengthModifier); });
    onClick(*popupGameLength->buttonLong, [this] { ChooseGameLength(slowGame); });
    onClick(*buttonPirateMode, [this] { popupPirateMode->SetIsEnabled(true); });
    onClick(*popupPirateMode->buttonOnOff, [this] { OnButtonTogglePirateMode(); });

    buttonContinue->SetCallback([this] { OnButtonContinue(); });
    SetIsAdvancedOptionsVisible(false);
    setSex(Sex::male);
}

// Resets both names to their defaults in the new language.
void PanelCreateNewCompany::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    const std::string player = PlatformShim::getUserName();
    defaultCompanyName_ = localize("Company Name");
    inputPlayerName->SetText(player.empty() ? localize("Player Name") : player);
    inputCompanyName->SetText(defaultCompanyName_);
    SetGameLengthModifier(gameLengthModifier_);
    UpdateButtonPirateModeUI();
}

void PanelCreateNewCompany::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    enterParams_ = Unpack<GameStateCreateNewCompany::Parameter>(onEnterParams);
    gameCamera_->SetState(GameCamera::State::CreateNewCompany);
    sound->click();
    setSex(Sex::male);
    popupGameLength->SetIsEnabled(false);
    popupPirateMode->SetIsEnabled(false);
    SetGameLengthModifier(gameConfig_->defaultGameLengthModifier);
    PanelHeader()->SetIsButtonBackEnabled(true);
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonMainMenu(); });
    UpdateButtonPirateModeUI();
}

void PanelCreateNewCompany::OnBack() {
    if (popupGameLength->object().isActive())
        popupGameLength->Close();
    else if (popupPirateMode->object().isActive())
        popupPirateMode->Close();
    else
        OnButtonMainMenu();
}

void PanelCreateNewCompany::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameCamera_->SetState(GameCamera::State::Regular);
}

// --- the founder

void PanelCreateNewCompany::setSex(Sex sex) {
    sex_ = sex;
    _updatePreview();
    (sex == Sex::female ? toggleFemale : toggleMale)->SetIsSelected(true);
}

void PanelCreateNewCompany::Change(Choice Looks::*part, int step) {
    (CurrentLooks().*part).Move(step);
    _updatePreview();
}

void PanelCreateNewCompany::OnButtonRandomize() {
    setSex(engine::randomValue() <= 0.5f ? Sex::female : Sex::male);
    for (int steps = engine::randomRange(0, 10); steps > 0; --steps) CurrentLooks().head.Move(1);
    for (int steps = engine::randomRange(0, 10); steps > 0; --steps) CurrentLooks().body.Move(1);
    _updatePreview();
}

// The same puppet as in the office. Its hands have the colour of the head.
void PanelCreateNewCompany::_updatePreview() {
    const int head = CurrentLooks().head.current, body = CurrentLooks().body.current;
    ShowPart(*imageChair, ResourceKeys::PreviewChair);
    ShowPart(*imagePants, sex_ == Sex::female ? ResourceKeys::PreviewPants9 : ResourceKeys::PreviewPants1);
    ShowPart(*imageHands, handsOf[head - 1]);
    ShowPart(*imageBody, resources_->FindResourceKeyForFieldName("PreviewBody" + std::to_string(body)));
    ShowPart(*imageHead, resources_->FindResourceKeyForFieldName("PreviewHead" + std::to_string(head)));
    imageShoulders->picture = gameConfig_->GetIconByName("portrait_shirt" + std::to_string(body));
    imageFaceFront->picture = gameConfig_->GetFace(CharacterOrientation::NW, head);
    founder->get<engine::Animator>()->play("changed");
}

void PanelCreateNewCompany::ShowPart(engine::Image& image, std::string_view key) {
    auto& pictures = engine::service<engine::Pictures>();
    if (const auto* picture = pictures.find(key))
        image.picture = picture;
    else
        log_.Error("Sprite is null for image " + image.object().name);
}

// --- advanced options

void PanelCreateNewCompany::SetIsAdvancedOptionsVisible(bool isVisible) {
    isAdvancedOptionsVisible_ = isVisible;
    goAdvancedOptions->object().setActive(isVisible);
    toggleSettings->SetIsSelected(isVisible);
}

std::string PanelCreateNewCompany::GetGameLengthString(GameLengthType length) {
    switch (length) {
        case GameLengthType::Fast_30:
            return localize("30 years (fast-paced)");
        case GameLengthType::Default_35:
            return localize("35 years (recommended)");
        case GameLengthType::Slow_42:
            return localize("42 years");
    }
    return {};
}

void PanelCreateNewCompany::SetGameLengthModifier(float modifier) {
    using enum GameLengthType;
    const float recommended = gameConfig_->defaultGameLengthModifier;
    const GameLengthType length = KVTExtensions::Approximately(modifier, recommended) ? Default_35
                                  : modifier < recommended                            ? Fast_30
                                                                                      : Slow_42;
    gameLengthModifier_ = modifier;
    buttonGameLength->SetText(GetGameLengthString(length));
    popupGameLength->Select(length);
}

void PanelCreateNewCompany::ChooseGameLength(float modifier) {
    SetGameLengthModifier(modifier);
    popupGameLength->SetIsEnabled(false);
}

void PanelCreateNewCompany::OnButtonTogglePirateMode() {
    bool& isPirateMode = gameManager_->company->flags.pirateMode;
    isPirateMode = !isPirateMode;
    popupPirateMode->SetIsEnabled(false);
    UpdateButtonPirateModeUI();
}

void PanelCreateNewCompany::UpdateButtonPirateModeUI() {
    const auto& company = gameManager_->company;
    buttonPirateMode->SetText(WidgetPopupPirateMode::GetStateString(company && company->flags.pirateMode));
}

// --- the founding

void PanelCreateNewCompany::OnButtonContinue() {
    KVTButtonContainer::LockInvokeUnlock([this] {
        std::erase(gameManager_->company->activeNotifications, enterParams_.notification);
        sound->click();
        FoundCompany();
        if (knowledge_->isPlayerKnowledgeAvailable())
            AskForKnowledge();
        else
            Continue();
    });
}

void PanelCreateNewCompany::FoundCompany() {
    gameManager_->foundCompany({.companyName = inputCompanyName->Text(),
                                .playerName = inputPlayerName->Text(),
                                .hasCustomName = inputCompanyName->Text() != defaultCompanyName_,
                                .sex = sex_,
                                .body = CurrentLooks().body.current,
                                .head = CurrentLooks().head.current,
                                .gameLengthModifier = gameLengthModifier_});
    // The next founder finds them as presets, which a tap clears.
    for (const auto& input : {inputPlayerName, inputCompanyName}) input->SetText(input->Text());
}

void PanelCreateNewCompany::AskForKnowledge() {
    const std::string question =
        localize(
            "Since you have played the game before you can choose to use all previously gained hints in this "
            "new game.") +
        "\n\n" + localize("Would you like to import all previously gained hints into this game?");
    const auto answer = [this](bool isWanted) {
        sound->click();
        if (isWanted) knowledge_->usePlayerKnowledge(*gameManager_->company);
        Continue();
    };
    panelPromptYesNo_->ShowNotification(
        localize("Unlock hints?"), question, "", [answer] { answer(true); }, [answer] { answer(false); },
        false);
}

void PanelCreateNewCompany::Continue() {
    visualsManager_->resetAllCharacters();
    for (const auto& member : gameManager_->company->staff) member->startAnimations();
    const bool isPirateMode = gameManager_->company->flags.pirateMode;
    analytics_->tagEvent("createNewCompany", {{"isPirateModeEnabled", isPirateMode ? "True" : "False"}});
    const auto begin = [this] {
        gameManager_->autoSave({});
        ChangeStateNoFade(GameStateMain::staticStateName);
        ShowCompanyCreatedTutorials();
        Common::CommonExtensions::InvokeSafeNoWarning(enterParams_.callback);
    };
    const auto stayUnfounded = [this] {
        gameManager_->state = GameManagerState::GameStarting;
        gameManager_->company->activeNotifications.push_back(enterParams_.notification);
    };
    gameManager_->openSaveView(begin, stayUnfounded);
}

void PanelCreateNewCompany::ShowCompanyCreatedTutorials() {
    tutorial_->AppbarAndHelp();
    gameManager_->showPendingNotifications([this] {
        tutorial_->createdCompany();
        gameManager_->showPendingNotifications([this] { RewardName(); });
    });
}

// Awards the achievements that depend on the company's name.
void PanelCreateNewCompany::RewardName() {
    const auto activate = [this](std::string_view id) {
        if (const AchievementType* achievement = achievements_->getWidthId(id))
            achievements_->activate(*achievement);
    };
    const std::string& name = gameManager_->company->name;
    const AchievementType& fanBoy = *achievements_->getWidthId("fanBoy");
    if (name == "Corvalen Games")
        activate("admirer");
    else if (KVTExtensions::contains(names_->RealCompanyNames, name) && !achievements_->hasAchieved(fanBoy))
        achievements_->activate(fanBoy);
    activate("supporter");
}

void PanelCreateNewCompany::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 400, [this] {
        if (gui_->button("Male")) setSex(Sex::male);
        if (gui_->button("Female")) setSex(Sex::female);
    });
}

}  // namespace Quorvane::KVT
