#include "Machine.h"

#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <fstream>
#include <sstream>
#include <utility>
#include <vector>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "app/root/Application.h"
#include "app/root/Closing.h"
#include "common/fsm/FSMSystem.h"
#include "engine/audio/Audio.h"
#include "engine/draw/Pictures.h"
#include "engine/services/GamesService.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/toolkit/controls/TextAnimator.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace monkey {

using Quorvane::KVT::Company;
using Quorvane::KVT::GameController;
using Quorvane::KVT::GameManager;

static constexpr unsigned longestFrameSeconds = 120;  // real ones; after that the alarm ends the run

static bool isTextTyped() {
    const auto texts = engine::sceneRoot().all<Quorvane::KVT::TextAnimator>();
    return std::ranges::any_of(
        texts, [](const auto* text) { return text->isActiveAndEnabled() && text->IsAnimating(); });
}

Machine::Machine(std::filesystem::path folder, Dice& dice, Journal& journal)
    : folder_(std::move(folder)), dice_(dice), journal_(journal) {
    std::filesystem::create_directories(folder_ / "cloud");
    journal_.step("language " + language_ + (isTablet_ ? ", tablet" : "") + (hasCloud_ ? ", cloud" : "") +
                  (draws_ ? ", drawn" : ""));
}

// --- the program

double Machine::wallSeconds() const {
    constexpr double secondsPerStart = 3600;  // keeps the time of day ahead of what ran outside of frames()
    return 1.6e9 + now() + journal_.record.starts * secondsPerStart;
}

engine::HostOptions Machine::options() const {
    auto result = engine::HostOptions::unattended(folder_ / (isOtherComputer_ ? "second" : "first"));
    result.time = std::make_unique<engine::SteppedTime>(frameSeconds_, wallSeconds() * 1000);
    if (draws_) result.picture = engine::HostOptions::Picture::Memory;
    if (hasCloud_) result.configuration.cloudFolder = folder_ / "cloud";
    if (isTablet_) {
        result.configuration.windowWidth = 1024;
        result.configuration.windowHeight = 768;
        result.configuration.dpi = 132;
    }
    return result;
}

// The game takes some dates from its files, which the system has dated by the real time.
void Machine::dateFiles() const {
    using namespace std::chrono;
    const auto latest = file_clock::from_sys(sys_seconds(seconds(std::int64_t(wallSeconds()))));
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder_))
        if (file.last_write_time() > latest) std::filesystem::last_write_time(file, latest);
}

engine::Host& Machine::boot() {
    host_.reset();
    ++journal_.record.starts;
    dateFiles();
    screen_.clear();
    host_.emplace(options());
    // The game hands freed memory back at once; taking it again would be a fifth of a run's time.
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    if (draws_) drawNowAndThen();
    alarm(longestFrameSeconds);
    return *host_;
}

// Drawing every frame would take most of the time. Pictures are decoded when they are drawn, since waiting
// for a thread would take a different number of frames in each replay.
void Machine::drawNowAndThen() {
    engine::services().instance("Pictures", std::make_shared<engine::Pictures>(engine::Assets(), false));
    host_->engine.draw = [this, draw = host_->engine.draw] {
        if (now() < nextPictureAt_) return engine::interface().layOut();
        nextPictureAt_ = now() + 3;
        draw();
    };
}

void Machine::start() {
    journal_.step("start the game");
    gameTimeMovedAt_ = now();  // nobody gives up while it still loads
    boot();
    Quorvane::KVT::StartApplication();
    engine::service<Quorvane::KVT::GameConfig>().isRelease = true;  // no developer tools, in any build
    frames(1);
    engine::service<GameManager>().setPreferredLanguage(language_);  // the title asks for it
    GameController::Instance()->SetLanguageKVT(language_);
}

void Machine::closeWindow() {
    journal_.step("close the window");
    host_->engine.quit();
    Quorvane::KVT::SaveBeforeClosing([this] { frames(1); });
}

void Machine::frames(int count) {
    for (int i = 0; i < count; ++i) {
        alarm(longestFrameSeconds);
        host_->frame();
        journal_.record.seconds += frameSeconds_;
        observe();
        listen();
    }
}

// --- the running game

GameManager& Machine::manager() { return engine::service<GameManager>(); }
Company* Machine::company() { return manager().company.get(); }
bool Machine::isInOffice() const { return screen_ == "Main" && manager().IsValidCompany(); }

void Machine::observe() {
    const auto* states = GameController::Instance()->FsmSystem();
    if (!states || !states->CurrentState()) return;
    if (const std::string current = states->CurrentStateName().substr(std::strlen("GameState"));
        current != screen_) {
        screen_ = current;
        journal_.reached(screen_);
        nextPictureAt_ = std::min(nextPictureAt_, now());
    }
    if (!company()) return;
    const bool isSameGame = std::exchange(gameId_, manager().gameId) == manager().gameId;
    const std::size_t games = company()->gameLog.size();
    if (std::exchange(gameCount_, games) + 1 == games && isSameGame) ++journal_.record.releases;
    const bool isMoving = std::exchange(gameTime_, manager().gameTime) != manager().gameTime;
    if (isMoving) gameTimeMovedAt_ = now();
    watchClock(isMoving && isSameGame);
}

void Machine::watchClock(bool isMoving) {
    constexpr int tolerated = 8;
    framesBehind_ = isMoving && isAnythingOpen() ? framesBehind_ + 1 : 0;
    if (framesBehind_ == tolerated) journal_.error("time runs behind something: " + describe());
}

// What the player sees, whatever the game takes for open.
bool Machine::isAnythingOpen() const {
    using namespace Quorvane::KVT;
    const bool isOffice = screen_ == "Main" && !engine::service<PanelMain>().isMenuOpen();
    return (!isOffice && screen_ != "WelcomeNewGame") ||
           engine::service<PanelNotifications>().IsNotificationVisible() ||
           engine::service<PanelTutorial>().IsVisible() ||
           engine::service<PanelPromptYesNo>().IsNotificationVisible() ||
           engine::service<PanelLoading>().IsVisible() || engine::service<PanelSaveGamesView>().IsVisible();
}

// A looping effect may outlast what it belongs to only by a moment.
void Machine::listen() {
    constexpr double longestEcho = 0.5;  // seconds
    const auto loops = engine::service<engine::Audio>().loops();
    const auto hasReason = [this](const std::string& loop) {
        if (loop == "notificationTyping") return isTextTyped();
        return loop == "pointCount" && screen_ == "GameComplete";
    };
    if (std::ranges::all_of(loops, hasReason))
        loopsHadReasonAt_ = now();
    else if (now() - loopsHadReasonAt_ > longestEcho)
        journal_.error("the sound " + loops.front() + " goes on for nothing");
}

std::string Machine::describe() const {
    std::ostringstream text;
    text << "screen " << screen_ << ", " << engine::nameOf(manager().state)
         << (manager().isGamePaused() ? ", paused" : ", running");
    if (!company()) return text.str();
    text << ", office " << company()->currentLevel << (company()->currentGame ? ", a game" : ", no game")
         << ", work done " << manager().getDevFeatureLogCount() << ", points in flight "
         << manager().spawnedPoints << ", due:";
    for (const auto& message : company()->activeNotifications) text << ' ' << message->header;
    text << ", staff:";
    for (const auto& member : company()->staff) text << ' ' << engine::nameOf(member->state);
    return text.str();
}

void Machine::checkSaveText() {
    if (!manager().IsValidCompany()) return;
    engine::guarded("a save made now would not load", [] {
        Quorvane::KVT::fromSaveText(Quorvane::KVT::toSaveText(manager().getCurrentGamePersistableData()));
    });
}

// The game's loggers begin with their name in brackets, and call many harmless things an error.
void Machine::onReport(engine::Severity severity, const std::string& text) {
    if (severity != engine::Severity::Error) return;
    if (isExpected(text)) return;
    if (!text.starts_with('[')) return journal_.error(text, &Backtrace::ofLastThrow());
    for (const char* sign : {"Could not load game", "Could not initialize loaded game",
                             "save slot is corrupt", "Could not save the game"})
        if (text.find(sign) != std::string::npos) journal_.error(text);
}

bool Machine::isExpected(const std::string& error) const {
    if (error.find(std::strerror(EFBIG)) != std::string::npos) return true;  // the full disk
    if (error.ends_with(Quorvane::KVT::DataStore::choiceDismissed)) return true;
    const std::string emptySlot =
        Quorvane::KVT::KVTExtensions::localize("There is no saved game in this slot.");
    if (error.ends_with(emptySlot) && isSlotRightlyEmpty()) return true;
    const auto begins = [&](const char* text) { return error.starts_with(text); };
    return hasDamagedFiles_ && (begins("[") || begins("damaged settings") || begins("achievements:"));
}

// After signing out, the games of the other computer are still listed but cannot be fetched.
bool Machine::isSlotRightlyEmpty() const {
    const bool isSignedOut = hasCloud_ && !engine::service<engine::GamesService>().savedGames();
    return isSignedOut || (mayLackSnapshots_ && GameController::Instance()->IsBankrupt);
}

// --- mishaps

void Machine::setDiskFull(bool isFull) {
    if (isFull == isDiskFull()) return;
    journal_.step(isFull ? "the disk is full" : "the disk has room again");
    mayLackSnapshots_ = true;
    if (host_) engine::service<engine::GamesService>().finish();  // or chance decides what still fits
    if (isFull)
        fullDisk_.emplace();
    else
        fullDisk_.reset();
}

void Machine::damageAFile() {
    host_.reset();
    setDiskFull(false);
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder_))
        if (entry.is_regular_file() && entry.file_size() > 0) files.push_back(entry.path());
    if (files.empty()) return;
    std::ranges::sort(files);
    const std::filesystem::path& file = dice_.oneOf(files);
    const std::string name = file.lexically_relative(folder_);
    const double share = dice_.between(0, 1);
    const auto place = std::uintmax_t(share * double(std::filesystem::file_size(file)));
    hasDamagedFiles_ = true;
    if (dice_.chance(0.25)) {
        journal_.step("remove " + name);
        std::filesystem::remove(file);
    } else if (dice_.chance(0.6)) {
        journal_.step("cut " + name);
        std::filesystem::resize_file(file, dice_.chance(0.3) ? 0 : place);
    } else {
        journal_.step("overwrite a part of " + name);
        std::fstream(file).seekp(std::streamoff(place)) << std::string(40, '\0');
    }
}

void Machine::changeComputer() {
    journal_.step("go to the other computer");
    host_.reset();
    isOtherComputer_ = !isOtherComputer_;
}

}  // namespace monkey
