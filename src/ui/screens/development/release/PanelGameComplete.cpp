#include "ui/screens/development/release/PanelGameComplete.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/DeveloperGui.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "office/stage/GameCamera.h"
#include "simulation/development/GameConcept.h"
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

constexpr std::size_t counterFeaturesEarlyGame = 9, missionsPerStage = 3;
constexpr double volumeTack = 0.2, volumeXPGainedBonus = 0.3;

// Equalling the best earlier game counts. The first game sets no record.
bool isRecord(const Company& company, const Game& game, int Game::*points) {
    return !company.gameLog.empty() && std::ranges::none_of(company.gameLog, [&](const auto& other) {
        return (*other).*points > game.*points;
    });
}

// One or two entries share the whole width. Without any, the block is hidden and leaves no gap.
void fitColumns(engine::Grid& layout, int rows) {
    layout.columns = std::clamp(rows, 1, 3);
    layout.object().setActive(rows > 0);
}

}  // namespace

std::shared_ptr<Game> PanelGameComplete::CurrentGame() const {
    return gameManager_->company ? gameManager_->company->currentGame : nullptr;
}

void PanelGameComplete::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonOK(); });
    buttonTrash->SetCallback([this] { OnButtonTrash(); });
    badgeTechnology->SetImageIcon(gameConfig_->GetIconByName("icon_technology"));
    badgeDesign->SetImageIcon(gameConfig_->GetIconByName("icon_design"));
    coverPlace_ = gameBox->object().rect()->anchoredPosition;
    coverSize_ = gameBox->object().rect()->sizeDelta;
    inputGameName->OnStartEdit = [this] { OnStartEditGameName(); };
    inputGameName->OnEndEdit = [this] { OnEndEditGameName(); };
}

void PanelGameComplete::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    enterParams_ = Unpack<GameStateGameComplete::Parameter>(onEnterParams);
    SetIsEditGameNameEnabled(false);
    const auto game = CurrentGame();
    report_ = game ? releaseExperience_->CalculateGameCompleteStats(*gameManager_->company, *game)
                   : ReleaseReport{};
    if (game) gameBox->Show(*game);
    inputGameName->SetText(GetGameNameSafe(), game && game->flags.hasCustomName);
    UpdateTitleText();
    ResetAnimation();
    startRoutine(Present());
    gameCamera_->SetIsGameFinishPosition(false);
}

void PanelGameComplete::OnLeave() {
    AbstractKVTPanel::OnLeave();
    if (enterParams_.callback) enterParams_.callback();
    // The next step may open a screen, which would be dropped while this one leaves.
    GameController::InvokeDelayedByOneFrame([this] { gameManager_->notifyIdleState(); });
}

// --- the presentation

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

bool PanelGameComplete::IsSkipping() const { return std::isinf(AnimationSpeedMod()); }

std::function<float()> PanelGameComplete::TimeScale() const {
    return [this] { return AnimationSpeedMod(); };
}

engine::Routine PanelGameComplete::Wait(float seconds) {
    if (IsSkipping()) co_return;
    engine::Routine wait = IEnumeratorExtensions::WaitScaleable(seconds, TimeScale());
    co_await wait;
}

void PanelGameComplete::ResetAnimation() {
    animationSpeedMod_ = 1;
    for (engine::Component* hidden : std::initializer_list<engine::Component*>{
             badgeTechnology.get(), badgeDesign.get(), goContainerBonus.get(), goBonusDescription.get(),
             goHeaderXPGained.get(), backgroundStaff.get(), buttonConfirm.get(), buttonTrash.get()})
        hidden->object().setActive(false);
    for (const auto& background : featuresBGs()) background->object().setActive(false);
    for (const auto& bonus : layoutBonuses->object().children()) bonus->destroy();
    layoutBonuses->object().setActive(!report_.bonuses.empty());
    textXPGained->text = GetExpGainedString(1);
    textTopicGenre->text.clear();
    engine::interface().layOut();
    OnUpdateSlideLeft(0);
    OnUpdateCover(0);
    LoadFeatures();
    LoadStaff();
    scrollRows->setNormalizedPosition({0, 1});
    scrolledTo_ = 0;
    scrollRows->object().get<engine::CanvasGroup>()->alpha = 0;  // or its thumb would show before the rows
}

engine::Routine PanelGameComplete::Present() {
    engine::Routine start = Wait(animationStartDelay - durationCoverSlide);
    co_await start;
    engine::Routine cover = SlideCover();
    co_await cover;
    goContainerBonus->object().setActive(true);
    ShowBadges();
    engine::Routine counting = Wait(badgeCountDuration + delayAfterBadges);
    co_await counting;
    engine::Routine bonuses = ShowBonuses();
    co_await bonuses;
    engine::Routine slide = IEnumeratorExtensions::LerpScaleable(
        0, 1, durationBonusesSlideLeft, [this](float progress) { OnUpdateSlideLeft(progress); }, TimeScale());
    co_await slide;
    goHeaderXPGained->object().setActive(true);
    scrollRows->object().get<engine::CanvasGroup>()->alpha = 1;
    startRoutine(RevealBackgrounds());
    engine::Routine features = RevealRows(ProgressFeatureWidgets);
    co_await features;
    backgroundStaff->object().setActive(!ProgressStaffWidgets.empty());
    engine::Routine staff = RevealRows(ProgressStaffWidgets);
    co_await staff;
    co_await engine::ended(scrolling_);  // with the last row in sight
    // The last rows may have pushed the first ones out of sight.
    ScrollTo(0, durationBonusesSlideLeft);
    co_await engine::ended(scrolling_);
    buttonConfirm->SetIsEnabled(true);
    buttonTrash->SetIsEnabled(true);
    gameController->SetFrameRate(FrameRate::Default);
}

void PanelGameComplete::ShowBadges() {
    if (!CurrentGame()) return;
    const Company& company = *gameManager_->company;
    const Game& game = *CurrentGame();
    const auto count = [&](WidgetBadgeNewBest& badge, int Game::*points) {
        badge.SetIsEnabled(true);
        badge.AnimateCountUp(game.*points, badgeCountDuration, isRecord(company, game, points), TimeScale());
    };
    count(*badgeTechnology, &Game::technologyPoints);
    count(*badgeDesign, &Game::designPoints);
    textTopicGenre->text = PanelGameStats::GetGameTopicGenre(game);
}

std::string PanelGameComplete::GetExpGainedString(double expGained) {
    const std::string number = NumberTexts::getFixedNumberString(expGained, 2);
    return KVTExtensions::format(localize("XP GAINED x {0}"), "<size=45>" + number + "</size>");
}

engine::Routine PanelGameComplete::ShowBonuses() {
    goBonusDescription->object().setActive(true);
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
}

// The finished game gets the first moment for itself, amid the rays. Then it lies beside the figures.
engine::Routine PanelGameComplete::SlideCover() {
    return IEnumeratorExtensions::LerpScaleable(
        0, 1, durationCoverSlide, [this](float progress) { OnUpdateCover(progress); }, TimeScale());
}

void PanelGameComplete::OnUpdateCover(float progress) {
    const float remaining = (1 - progress) * (1 - progress);
    const engine::Vec2 size = CoverSize();
    PlaceCover({remaining / 2, 0.5f},
               {engine::lerp(coverPlace_.x, -size.x / 2, remaining),
                size.y / 2 + engine::lerp(coverRaisedBonuses, coverRaisedStart, remaining)});
    rays->rect()->moveTo(positionRaysStart * remaining);
}

// It is larger on a high sheet.
engine::Vec2 PanelGameComplete::CoverSize() const {
    return coverSize_ * (coverPlace->rect()->size.x / coverSize_.x);
}

void PanelGameComplete::PlaceCover(engine::Vec2 anchor, engine::Vec2 position) {
    engine::RectTransform& cover = *gameBox->object().rect();
    cover.sizeDelta = CoverSize();
    cover.anchorMin = cover.anchorMax = anchor;
    cover.moveTo(position);
}

// The figures start large in the middle of the still empty sheet, above the bonuses. They go aside before
// those rise into the same line. The rays fade as they leave the middle.
void PanelGameComplete::OnUpdateSlideLeft(float progress) {
    constexpr float widthStart = 490, share = 0.93f;  // of the room beside the cover
    constexpr float duration = 0.6f;                  // of either move
    const float room = goContainerBonus->object().parent()->rect()->size.x;
    const float largest = std::min(1.6f, share * room / widthStart);
    const auto wayAt = [this](float at) {
        return std::clamp(curveBonusesSlideLeft(std::clamp(at, 0.f, 1.f)), 0.f, 1.f);
    };
    const float way = wayAt(progress), aside = wayAt(progress / duration),
                up = wayAt((progress - 1) / duration + 1);
    const engine::Vec2 scale = engine::Vec2{1, 1} * engine::lerp(largest, 1.f, aside);
    const auto edgeAt = [](float part) { return (1 + part) / 2; };  // from the middle to the upper right
    engine::RectTransform& bonuses = *goContainerBonus->object().rect();
    bonuses.anchorMin = {1 - edgeAt(aside), edgeAt(up)};
    bonuses.anchorMax = {edgeAt(aside), edgeAt(up)};
    bonuses.sizeDelta.x = engine::lerp(widthStart, 2 * positionBonusesLeft.x, aside);
    bonuses.moveTo({engine::lerp(positionBonusesStart.x, positionBonusesLeft.x, aside),
                    engine::lerp(positionBonusesStart.y, positionBonusesLeft.y, up)});
    engine::RectTransform& figures = *badges->object().rect();
    figures.anchorMin = figures.anchorMax = {edgeAt(aside), edgeAt(aside)};
    figures.moveTo(engine::lerp(positionBadgesStart, positionBadges, aside));
    goContainerBonus->object().transform.scale = badges->object().transform.scale = scale;
    PlaceCover({0, edgeAt(way)},
               {coverPlace_.x, engine::lerp(CoverSize().y / 2 + coverRaisedBonuses, coverPlace_.y, way)});
    rays->get<engine::CanvasGroup>()->alpha = 1 - way;
}

// --- the rows

std::array<engine::Ref<engine::Image>, 4> PanelGameComplete::featuresBGs() const {
    return {backgroundStage1, backgroundStage2, backgroundStage3, backgroundFeatures};
}

void PanelGameComplete::ClearRows(Rows& rows) {
    for (const Row& row : rows)
        if (row.widget) row.widget->object().destroy();
    rows.clear();
}

template <class Widget>
Widget& PanelGameComplete::AddRow(Rows& rows, const LevelProgressItem& item, const Widget& like,
                                  engine::Group& layout) {
    Widget& row = *engine::scenes().makeLike(like.object(), layout.object()).template get<Widget>();
    row.object().rect()->sizeDelta.y = layoutStaff->cell.y;
    row.object().setActive(true);
    row.Alpha(0);
    rows.push_back({&item, row});
    return row;
}

// Chooses a row height at which all rows are visible without scrolling, if possible.
void PanelGameComplete::FitRows() {
    constexpr float lowest = 47, highest = 76, besidesRows = 66;
    const auto lines = [](std::size_t entries) { return (entries + 2) / 3; };
    const std::size_t missions = std::min(report_.work.size(), counterFeaturesEarlyGame);
    const auto count =
        float(lines(missions) + lines(report_.work.size() - missions) + lines(report_.staff.size()));
    const float room = scrollRows->viewSize().y - besidesRows;
    layoutFeatures->cell.y = layoutStaff->cell.y = std::clamp(room / std::max(count, 1.f), lowest, highest);
}

// The missions come first, and each stage's three share a card.
void PanelGameComplete::LoadFeatures() {
    ClearRows(ProgressFeatureWidgets);
    FitRows();
    const std::array<engine::Group*, 4> layouts{layoutStage1.get(), layoutStage2.get(), layoutStage3.get(),
                                                layoutFeatures.get()};
    for (std::size_t i = 0; i < report_.work.size(); ++i)
        AddRow(ProgressFeatureWidgets, report_.work[i], *featureTemplate,
               *layouts[std::min(i, counterFeaturesEarlyGame) / missionsPerStage]);
    fitColumns(*layoutFeatures, int(report_.work.size()) - int(counterFeaturesEarlyGame));
}

void PanelGameComplete::LoadStaff() {
    ClearStaff();
    for (const LevelProgressItem& item : report_.staff)
        AddRow(ProgressStaffWidgets, item, *staffTemplate, *layoutStaff)
            .SetCharacter(dynamic_cast<const Character&>(*item.originalItem));
    fitColumns(*layoutStaff, int(report_.staff.size()));
}

engine::Routine PanelGameComplete::RevealBackgrounds() {
    const auto backgrounds = featuresBGs();
    for (const auto& background : backgrounds) {
        background->object().setActive(true);
        engine::Routine pause = Wait(float(missionsPerStage) * staffWidgetsFadeDelay);
        co_await pause;
    }
}

engine::Routine PanelGameComplete::RevealRows(Rows rows) {
    for (const Row& row : rows) {
        sound->playSoundOnce("tack", volumeTack);
        ScrollTo(row.widget->object());
        row.widget->ApplyLevelProgressItem(*row.item);
        row.widget->AnimateFadeAlphaScaleable(0, 1, TimeScale());
        row.widget->AnimateProgress(float(row.item->progress + row.item->progressGain) / 100, TimeScale());
        engine::Routine pause = Wait(staffWidgetsFadeDelay);
        co_await pause;
    }
}

void PanelGameComplete::ScrollTo(const engine::Object& row) {
    const engine::Object& content = *scrollRows->content;
    const engine::Rect box = content.rect()->box();
    const float depth = box.y + box.height - content.toLocal(row.worldPosition()).y + row.rect()->size.y;
    const float below = depth - scrollRows->viewSize().y;
    constexpr float duration = 0.15f;  // as long as a line of rows takes to appear
    if (below > scrolledTo_) ScrollTo(below, duration);
}

// The list may grow on the way.
void PanelGameComplete::ScrollTo(float depth, float duration) {
    const auto hidden = [this] { return scrollRows->contentSize().y - scrollRows->viewSize().y; };
    const float now = (1 - scrollRows->normalizedPosition().y) * hidden();
    scrolledTo_ = depth;
    stopRoutine(scrolling_);
    scrolling_ = startRoutine(IEnumeratorExtensions::LerpScaleable(
        now, depth, duration,
        [=, this](float at) {
            if (hidden() > 0) scrollRows->setNormalizedPosition({0, 1 - std::min(at / hidden(), 1.f)});
        },
        TimeScale()));
}

// --- the name

void PanelGameComplete::SetIsEditGameNameEnabled(bool isEditing) { PanelHeader()->SetIsEnabled(!isEditing); }

void PanelGameComplete::OnStartEditGameName() {
    sound->click();
    SetIsEditGameNameEnabled(true);
}
void PanelGameComplete::OnEndEditGameName() {
    SetIsEditGameNameEnabled(false);
    UpdateGameName();
}

std::string PanelGameComplete::GetGameNameSafe() const { return CurrentGame() ? CurrentGame()->title : ""; }

void PanelGameComplete::UpdateTitleText() {
    const std::string sentence = "{0} " + localize("is ready!", "game title is mentioned the line before");
    PanelHeader()->SetTextNoLoca(KVTExtensions::format(sentence, GetGameNameSafe()));
}

void PanelGameComplete::UpdateGameName() {
    const auto game = CurrentGame();
    if (!game) return;
    GameConcept::rename(*game, inputGameName->Text());
    UpdateTitleText();
}

// --- leaving

void PanelGameComplete::OnButtonOK() {
    KVTButtonContainer::LockInvokeUnlock([this] { Release(); });
}
void PanelGameComplete::OnButtonTrash() {
    KVTButtonContainer::LockInvokeUnlock([this] { AskToTrash(); });
}

void PanelGameComplete::Release() {
    sound->click();
    if (!CurrentGame()) return ChangeStateNoFade(GameStateMain::staticStateName);
    UpdateGameName();
    releaseExperience_->release(*gameManager_->company, report_);
    gameManager_->autoSave();
    ChangeStateNoFade(GameStateMain::staticStateName);
}

void PanelGameComplete::AskToTrash() {
    sound->click();
    panelPromptYesNo_->AskBeforeLoss(
        localize("Do you really want to throw away this game?"),
        localize("Note:") + " " + localize("You do not lose the experience gained during development."),
        [this] {
            sound->click();
            Trash();
        },
        [this] { sound->click(); });
}

void PanelGameComplete::Trash() {
    if (CurrentGame()) releaseExperience_->trash(*gameManager_->company, report_);
    ChangeStateNoFade(GameStateMain::staticStateName);
}

}  // namespace Quorvane::KVT
