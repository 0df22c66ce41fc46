#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "content/Achievements.h"
#include "events/DecisionNotifications.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/persistence/SaveDataCompany.h"
#include "model/ports/ICrewMember.h"
#include "model/ports/IOffice.h"
#include "model/ports/IPanels.h"
#include "model/ports/IScreens.h"
#include "model/ports/IStatusBar.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/SalesEvents.h"

// Fakes of the services that the company and the catalogues call. They return the values that a test sets and
// record their calls.
namespace Quorvane::KVT {

struct FakeGameManager : GameManager {
    double progress = 0.7, researchProgress = 0;
    bool mayChangeAnimation = false;
    int workEnds = 0, missionsFinished = 0;
    std::vector<std::string> calls;

    double getCurrentGameProgress() const override { return progress; }
    bool isAnimationSwitchAllowed(const Character&) const override { return mayChangeAnimation; }
    void workEnded(Character&) override { ++workEnds; }
    void finishCurrentMission() override { ++missionsFinished; }
    void increaseResearchProgress(Character&, double more) override { researchProgress += more; }
    void save(const std::string& slot, Callback callback, ErrorCallback, bool, bool) override {
        calls.push_back("saves " + slot);
        callback();
    }
    void autoSave(Callback) override { calls.emplace_back("saves"); }
    void leaveAndLoad(const std::string& slot, Callback, bool) override { calls.push_back("loads " + slot); }
};

struct FakeGeneral : General {
    double d = 0, t = 0, r = 0;

    double getD(const Game&, const ResearchItem&) const override { return d; }
    double getT(const Game&, const ResearchItem&) const override { return t; }
    double getR(const Game&, const ResearchItem&) override { return r; }
    double getGameSizePointsFactor(const Game&) const override { return 1; }
};

struct FakeTutorial : Tutorial {
    std::vector<std::string> shown;
    void showMessage(const TutorialMessage& message, double, std::string_view) override {
        shown.push_back(message.id);
    }
};

struct FakeStatusBar : IStatusBar {
    double hype = 0;

    void pulsateHype(double additionalHypePoints) override { hype += additionalHypePoints; }
    void startDevelopment() override {}
    void finishContract() override {}
    void updateProgress(std::optional<double>, bool, std::optional<double>) override {}
    void updateStatusMessage(std::string_view) override {}
    void updatePoints() override {}
    void updateHypePoints(int) override {}
};

struct FakeWidget : ICharacterWidget {
    CharacterIconState icon = CharacterIconState::None;
    std::vector<TrainingAnimationData> stats;

    CharacterIconState IconState() const override { return icon; }
    void SetIconState(CharacterIconState state) override { icon = state; }
    void SpawnTrainingStat(const TrainingAnimationData& data) override { stats.push_back(data); }
    void SetIsCharacterHighlighted(bool) override {}
};

struct FakeOverlay : ICharacterView {
    mutable FakeWidget signs;
    std::string calls, points;  // like "typing+ ", "d200 "
    double alpha = 1;
    std::vector<UpdateFactorType> gains;

    void startTyping() override { calls += "typing+ "; }
    void continueTyping() override { calls += "typing= "; }
    void endTyping() override { calls += "typing- "; }
    void startThinking() override { calls += "thinking+ "; }
    void endThinking() override { calls += "thinking- "; }
    void startDrawNotepad() override { calls += "notepad+ "; }
    void endDrawNotepad() override { calls += "notepad- "; }
    void startSitBack() override { calls += "sitBack+ "; }
    void startSitBackLoop() override { calls += "sitBackLoop+ "; }
    void continueSitBack() override { calls += "sitBack= "; }
    void endSitBack() override { calls += "sitBack- "; }
    double sitBackAlpha() const override { return alpha; }
    void setSitBackAlpha(double value) override { alpha = value; }
    void startResearching() override { calls += "research+ "; }
    void setOnFire(bool fire) override { calls += fire ? "fire+ " : "fire- "; }
    void spawnPoint(int, std::string_view type, double, double delay) override {
        points += std::string(type) + std::to_string(int(delay)) + " ";
    }
    void spawnBugRemovePoint(int id, std::string_view type, double duration, double delay) override {
        spawnPoint(id, type, duration, delay);
    }
    void saySomething(const std::string&, double) override {}
    void refreshName() override {}
    void animateTrainingProgress(std::vector<UpdateFactorType> updates) override {
        gains = std::move(updates);
    }
    ICharacterWidget* widget() const override { return &signs; }
    CharacterOverlaySaveState saveState() const override { return {}; }
    void continueThinking() override {}
    void continueDrawNotepad() override {}
    void playPong() override {}
    void finishResearching() override {}
};

struct FakeOffice : IOffice {
    std::map<Character*, FakeOverlay> overlays;
    std::vector<std::string> calls;

    ICharacterView* getCharacterOverlay(Character& member, bool suppressCreation) override {
        return suppressCreation && !overlays.contains(&member) ? nullptr : &overlays[&member];
    }
    void removeStaff(Character& member) override { overlays.erase(&member); }
    void refreshHiringButtons() override {}
    void nextLevel() override { calls.emplace_back("moves"); }
    void installAirCon() override { calls.emplace_back("cools"); }
    void loadStage() override { calls.emplace_back("builds"); }
    void refreshLabCrew() override {}
    void updateProjectStatusCards() override {}
    void reset() override {}
    void putConsoleToPedestal() override {}
    void playWaterCooler() override {}
    void startCreateEngine() override {}
    void updateEngineStatus() override {}
    void finishEngine() override {}
    void startContract() override {}
    void updatePoints() override {}
    void updateReleaseReadyButton(bool) override {}
};

struct FakeMedia : Media {
    std::vector<std::shared_ptr<Notification>> news;
    std::string told;  // like "sequel mismatch "
    int followUps = 0;

    std::vector<std::shared_ptr<Notification>> getNewNotifications(Company&) override {
        return std::exchange(news, {});
    }
    void createPlaySystemAFollowUp() override { ++followUps; }
    void createWelcomeNotifications() override {}
    void generateAudienceMismatchStory(Company&, Game&) override { told += "mismatch "; }
    std::string createFirstGameStory(const Company&) override { return "first game"; }
    void createSequelStory(Company&, const Game&) override { told += "sequel "; }
};

struct FakeSalesEvents : SalesEvents {
    std::optional<double> record, topScore;

    std::optional<double> getSaleRecord(Company&, Game&) override { return record; }
    double getHypedGameEvent(Company&, Game&) override { return 1.5; }
    std::optional<double> getTopScoreSalesEvent(Company&, Game&) override { return topScore; }
    std::optional<double> getEarlySalesEvents(Company&, Game&) override { return {}; }
};

struct FakePanels : IPanels {
    SaveDataSideNotification side;
    std::string screen;  // the last that was opened
    Message shown;       // in the dialog
    OnClick click;

    // The answer may show the next message, which replaces the click handler while it runs.
    void answer(int option) {
        const OnClick answered = click;
        shown = nullptr;
        answered(option);
    }

    bool isOfficeFree() const override { return true; }
    bool isMessageOpen() const override { return false; }
    float officeBlur() const override { return 0; }
    void showDialog(const Message& page, OnClick onClick) override {
        shown = page;
        click = std::move(onClick);
    }
    void spawnSideNotification(const Message& message) override {
        side.delayedNotifications.push_back(message);
    }
    void clearMessages() override { side = {}; }
    std::vector<Message> unreadLessons() const override { return {}; }
    SaveDataSideNotification saveSideNotifications() const override { return side; }
    void loadSideNotifications(const SaveDataSideNotification& saved) override { side = saved; }
    void openScreen(std::string_view state, const std::any&) override { screen = state; }
    void showTutorial(const std::vector<Message>&) override {}
    void showAchievements(const std::vector<const AchievementType*>&) override {}
};

struct FakeCrewMember : ICrewMember {
    ProjectWorkerVisualSaveData data;

    explicit FakeCrewMember(const ProjectWorkerVisualSaveData& saved) : data(saved) {}
    ProjectWorkerVisualSaveData save() const override { return data; }
    void tick() override {}
};

struct FakeDecisionNotifications : DecisionNotifications {
    std::vector<std::shared_ptr<Notification>> followUps;

    void ShowChoiceFollowUpNotification(const std::shared_ptr<Notification>& notification,
                                        std::function<void()>) override {
        followUps.push_back(notification);
    }
    std::vector<std::shared_ptr<Notification>> getNewNotifications(Company&) override { return {}; }
};

struct FakeAchievements : Achievements {
    const AchievementType* getWidthId(std::string_view) const override { return nullptr; }
    void activate(const AchievementType&) override {}
    void LoadNativeAchievements() override {}
};

struct FakeScreens : IScreens {
    std::vector<std::string> salesCards;  // one entry for each week and card
    int removedCards = 0;
    void repositionBoostOverlays() override {}
    void fadeInTransitionOverlay(const Callback& callback) override { fadeOutTransitionOverlay(callback); }
    void fadeOutTransitionOverlay(const Callback& callback) override {
        if (callback) callback();
    }
    void addSalesCard(const SalesCard& card) override { salesCards.push_back("new " + card.title); }
    void updateSalesCard(const SalesCard& card) override { salesCards.push_back(card.title); }
    void removeSalesCard(std::string_view, bool) override { ++removedCards; }
    void updateMaintenanceCard(PlatformType&) override {}
    void removeMaintenanceCard(const PlatformType&) override {}
    void showNotifications(Callback) override {}
    void showConferenceBoothList(const Message&, Callback) override {}
    bool isTransitionVisible() const override { return {}; }
    void updateStatusBar(Company&) override {}
    UISettings createDefaultUISettings() const override { return {}; }
};

}  // namespace Quorvane::KVT
