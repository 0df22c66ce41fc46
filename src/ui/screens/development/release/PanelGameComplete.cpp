#include "ui/screens/development/release/PanelGameComplete.h"

#include <algorithm>
#include <cstdio>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/DeveloperGui.h"
#include "content/research/Research.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "office/stage/GameCamera.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/concept/GameBox.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/toolkit/controls/KVTInputFieldRichText.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"
#include "ui/toolkit/widgets/WidgetBadgeNewBest.h"
#include "ui/toolkit/widgets/WidgetGameComplete.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

namespace {

// Seconds at the normal pace.
constexpr float animationStartDelay = 1, badgeCountDuration = 1.5f, delayAfterBadges = 0.5f,
                delayBetweenBonuses = 1, durationBonusesSlideLeft = 0.5f, durationExpBump = 0.35f,
                staffWidgetsFadeDelay = 0.05f;
constexpr float speedupAmmount = 16;
constexpr engine::Vec2 positionBonusesStart{-215, -190};
constexpr double volumePointCount = 0.7, volumeTack = 0.2, volumeXPGainedBonus = 0.3;

// No game before it had more. The first one sets no record.
bool isRecord(const Company& company, const Game& game, int Game::*points) {
    return !company.gameLog.empty() && std::ranges::none_of(company.gameLog, [&](const auto& other) {
        return (*other).*points > game.*points;
    });
}

}  // namespace

Game& PanelGameComplete::CurrentGame() const { return *gameManager_->company->currentGame; }

void PanelGameComplete::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { KVTButtonContainer::LockInvokeUnlock([this] { OnButtonOK(); }); });
    buttonTrash->SetCallback([this] { KVTButtonContainer::LockInvokeUnlock([this] { OnButtonTrash(); }); });
    badgeTechnology->SetImageIcon(gameConfig_->GetIconByName("icon_technology"));
    badgeDesign->SetImageIcon(gameConfig_->GetIconByName("icon_design"));
    inputGameName->OnStartEdit = [this] { OnStartEditGameName(); };
    inputGameName->OnEndEdit = [this] { OnEndEditGameName(); };
}

void PanelGameComplete::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    const auto* params = std::any_cast<EnterParams>(&onEnterParams);
    enterParams_ = params ? *params : EnterParams{};
    gameManager_->pause(true);
    report_ = releaseExperience_->calculate(*gameManager_->company, CurrentGame());
    gameBox->Show(CurrentGame());
    inputGameName->SetText(CurrentGame().title);
    PanelHeader()->SetIsEnabled(true);
    UpdateTitleText();
    ResetAnimation();
    startRoutine(Present());
    gameCamera_->SetIsGameFinishPosition(false);
    panelTutorial_->OnDismiss.add<&PanelGameComplete::PanelTutorialOnDismiss>(this);
}

void PanelGameComplete::OnLeave() {
    AbstractKVTPanel::OnLeave();
    research_->checkForNewResearch();
    Company& company = *gameManager_->company;
    const auto isRelease = [](const auto& message) {
        return message->header == Notification::tagReleaseGame;
    };
    std::erase_if(company.activeNotifications, isRelease);
    std::erase_if(company.notifications, isRelease);
    if (enterParams_.callback) enterParams_.callback();
    gameManager_->resume(true);
    panelTutorial_->OnDismiss.remove<&PanelGameComplete::PanelTutorialOnDismiss>(this);
    GameController::InvokeDelayedByOneFrame([this] { gameManager_->notifyIdleState(); });
}

// The presentation
// ----------------------------------------------------------------------------------------------------

void PanelGameComplete::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 200, [this] {
        if (!gui_->button("Reset")) return;
        stopAllRoutines();
        ResetAnimation();
        startRoutine(Present());
    });
}

void PanelGameComplete::OnUserClick(int clickCount) {
    AbstractKVTPanel::OnUserClick(clickCount);
    animationSpeedMod_ = speedupAmmount;
}

float PanelGameComplete::AnimationSpeedMod() const {
    return panelTutorial_->IsVisible() ? 0 : animationSpeedMod_;
}

engine::Routine PanelGameComplete::Wait(float seconds) const {
    return IEnumeratorExtensions::WaitScaleable(seconds, [this] { return AnimationSpeedMod(); });
}

void PanelGameComplete::ResetAnimation() {
    animationSpeedMod_ = 1;
    for (engine::Component* hidden : std::initializer_list<engine::Component*>{
             badgeTechnology.get(), badgeDesign.get(), containerBonus.get(), buttonConfirm.get(),
             buttonTrash.get()})
        hidden->object().setActive(false);
    for (const auto& bonus : layoutBonuses->object().children()) bonus->destroy();
    textXPGained->text = GetExpGainedString(1);
    textTopicGenre->text.clear();
    OnUpdateSlideLeft(0);
    MakeRows();
}

void PanelGameComplete::MakeRows() {
    for (const Row& row : rows_)
        if (row.widget) row.widget->object().destroy();
    rows_.clear();
    for (const LevelProgressItem& item : report_.work) AddRow(*featureTemplate, item);
    for (std::size_t i = 0; i < report_.staff.size(); ++i)
        AddRow(*staffTemplate, report_.staff[i]).SetCharacter(*report_.workers[i]);
    scrollRows->setNormalizedPosition({0, 1});
}

template <class Widget>
Widget& PanelGameComplete::AddRow(const Widget& like, const LevelProgressItem& item) {
    Widget& row = *engine::scenes().makeLike(like.object(), *scrollRows->content).template get<Widget>();
    row.object().setActive(true);
    row.SetAlpha(0);
    rows_.push_back({&item, row});
    return row;
}

engine::Routine PanelGameComplete::Present() {
    engine::Routine start = Wait(animationStartDelay);
    co_await start;
    ShowBadges();
    engine::Routine counting = Wait(badgeCountDuration + delayAfterBadges);
    co_await counting;
    engine::Routine bonuses = ShowBonuses();
    co_await bonuses;
    engine::Routine rows = ShowRows();
    co_await rows;
    buttonConfirm->SetIsEnabled(true);
    buttonTrash->SetIsEnabled(true);
    gameController->SetFrameRate(FrameRate::Default);
}

void PanelGameComplete::ShowBadges() {
    const Company& company = *gameManager_->company;
    const Game& game = CurrentGame();
    const auto count = [&](WidgetBadgeNewBest& badge, int Game::*points) {
        badge.SetIsEnabled(true);
        badge.AnimateCountUp(game.*points, badgeCountDuration, isRecord(company, game, points),
                             [this] { return AnimationSpeedMod(); });
    };
    count(*badgeTechnology, &Game::technologyPoints);
    count(*badgeDesign, &Game::designPoints);
    textTopicGenre->text = PanelGameStats::GetGameTopicGenre(game);
    if (!panelTutorial_->IsMessagePending()) PlayPointCount();
}

// Who has read something meanwhile hears that it goes on.
void PanelGameComplete::PanelTutorialOnDismiss() {
    if (object().isActive()) PlayPointCount();
}
void PanelGameComplete::PlayPointCount() { sound->playSoundOnce("pointCount", volumePointCount); }

std::string PanelGameComplete::GetExpGainedString(double expGained) {
    char number[16];
    std::snprintf(number, sizeof number, "%.2f", expGained);
    return KVTExtensions::format(localize("XP GAINED x {0}"), "<size=45>" + std::string(number) + "</size>");
}

engine::Routine PanelGameComplete::ShowBonuses() {
    containerBonus->object().setActive(true);
    engine::Routine caption = Wait(delayBetweenBonuses);
    co_await caption;
    double factor = 1;
    for (const BonusType& bonus : report_.bonuses) {
        engine::Object& pill = engine::scenes().makeLike(bonusTemplate->object(), layoutBonuses->object());
        pill.get<KVTTextContainer>()->SetText(bonus.label);
        pill.setActive(true);
        sound->playSoundOnce("popupOpen", volumeXPGainedBonus);
        startRoutine(KVTExtensions::FromToLerpCoroutineGameTime(
            float(factor), float(factor + bonus.bonus), durationExpBump, 0,
            [this](float value) { textXPGained->text = GetExpGainedString(value); }));
        factor += bonus.bonus;
        engine::Routine pause = Wait(delayBetweenBonuses);
        co_await pause;
    }
    const auto pace = [this] { return AnimationSpeedMod(); };
    engine::Routine slide = IEnumeratorExtensions::LerpScaleable(
        0, 1, durationBonusesSlideLeft, [this](float way) { OnUpdateSlideLeft(way); }, pace);
    co_await slide;
}

// From the middle of the sheet, large, to its place beside the points.
void PanelGameComplete::OnUpdateSlideLeft(float progress) {
    const float before = (1 - progress) * (1 - progress);
    containerBonus->object().rect()->anchoredPosition = positionBonusesStart * before;
    containerBonus->object().transform.scale = engine::Vec2{1, 1} * (1 + 0.35f * before);
}

engine::Routine PanelGameComplete::ShowRows() {
    for (std::size_t i = 0; i < rows_.size(); ++i) {
        const LevelProgressItem& item = *rows_[i].item;
        AbstractLevelUpWidget& row = *rows_[i].widget;
        const auto pace = [this] { return AnimationSpeedMod(); };
        sound->playSoundOnce("tack", volumeTack);
        ScrollToRow(i);
        row.ApplyLevelProgressItem(item);
        row.AnimateFadeAlphaScaleable(0, 1, pace);
        row.AnimateProgress(float(item.progress + item.progressGain) / 100, pace);
        engine::Routine pause = Wait(staffWidgetsFadeDelay);
        co_await pause;
    }
}

void PanelGameComplete::ScrollToRow(std::size_t number) {
    const auto& grid = *scrollRows->content->get<engine::Grid>();
    const float hidden = scrollRows->contentSize().y - scrollRows->viewSize().y;
    const float bottom =
        float(number / std::size_t(grid.columns) + 1) * (grid.cell.y + grid.gap.y) + grid.padding.top;
    const float below = bottom - scrollRows->viewSize().y;
    if (hidden > 0 && below > 0) scrollRows->setNormalizedPosition({0, 1 - std::min(below / hidden, 1.f)});
}

// The name
// ------------------------------------------------------------------------------------------------------------

void PanelGameComplete::OnStartEditGameName() {
    sound->click();
    PanelHeader()->SetIsEnabled(false);
}
void PanelGameComplete::OnEndEditGameName() {
    PanelHeader()->SetIsEnabled(true);
    UpdateGameName(inputGameName->Text());
}

void PanelGameComplete::UpdateTitleText() {
    PanelHeader()->SetTextNoLoca(CurrentGame().title + " " +
                                 localize("is ready!", "game title is mentioned the line before"));
}

void PanelGameComplete::UpdateGameName(std::string_view name) {
    Game& game = CurrentGame();
    if (name == game.title) return;
    game.flags.hasCustomName = true;
    game.title = name;
    UpdateTitleText();
}

// Out
// ---------------------------------------------------------------------------------------------------------------

void PanelGameComplete::OnButtonOK() {
    sound->click();
    UpdateGameName(inputGameName->Text());
    Company& company = *gameManager_->company;
    releaseExperience_->announce(company, releaseExperience_->apply(company, report_));
    general_->releaseGame(company);
    GameController::InvokeDelayedByOneFrame([this] { gameManager_->autoSave({}); });
    ChangeStateNoFade(GameStateMain::staticStateName);
}

void PanelGameComplete::OnButtonTrash() {
    sound->click();
    panelPromptYesNo_->ShowNotification(
        localize("Do you really want to throw away this game?"),
        localize("Note:") + " " + localize("You do not lose the experience gained during development."), {},
        [this] {
            sound->click();
            Trash();
        },
        [this] { sound->click(); }, true);
}

void PanelGameComplete::Trash() {
    releaseExperience_->apply(*gameManager_->company, report_);
    general_->trashGame(*gameManager_->company);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

}  // namespace Quorvane::KVT
