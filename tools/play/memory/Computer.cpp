#include "play/memory/Computer.h"

#include <algorithm>
#include <chrono>
#include <iterator>
#include <set>
#include <thread>
#include <utility>

#include "app/helpers/Tween.h"
#include "app/root/Application.h"
#include "app/root/Closing.h"
#include "common/extensions/RandomTools.h"
#include "engine/audio/Audio.h"
#include "engine/core/Random.h"
#include "engine/data/Json.h"
#include "engine/services/Files.h"
#include "engine/services/GamesService.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SettingsGameplay.h"
#include "ui/dialogs/UI.h"

namespace elephant {

using Quorvane::KVT::DataStore;
using Quorvane::KVT::GameController;
using Quorvane::KVT::GameManager;
using Quorvane::KVT::SaveClock;
using Quorvane::KVT::SaveGameData;
using Quorvane::KVT::SaveOrigin;
using Quorvane::KVT::SaveSlots;
using Quorvane::KVT::SaveVersion;

static DataStore& store() { return engine::service<DataStore>(); }

// Goes on from run to run. The player may set it back at any time.
struct Computer::Time : engine::SteppedTime {
    Time(const double& shift, double start) : SteppedTime(1.0 / 30, start), shift_(shift) {}
    double wallMilliseconds() override {
        constexpr double day = 24 * 3.6e6;
        return SteppedTime::wallMilliseconds() + shift_ * day;
    }

private:
    const double& shift_;
};

Computer::Computer(const std::filesystem::path& folder, const std::string& name, unsigned seed, bool hasCloud)
    : name(name), hasCloud(hasCloud), folder_(folder), seed_(seed) {
    if (hasCloud) std::filesystem::create_directories(folder / "cloud");
    takeMemory();
}

Computer::~Computer() {
    kill();
    fullDisk_.reset();
    leaveMemory();
}

void Computer::leaveMemory() const { engine::Files(folder_).write(memoryFile(), engine::toJson(memory)); }

void Computer::takeMemory() {
    if (const auto text = engine::readText(memoryFile())) memory.take(engine::fromJson<Memory>(*text));
}

// --- the program

double Computer::beginRun() {
    constexpr double firstStart = 1.6e12, hour = 3.6e6;
    return firstStart + memory.countStart() * hour;
}

void Computer::start() {
    constexpr int noTutorials = 2;
    const double time = beginRun();
    auto options = engine::HostOptions::unattended(folder_ / name);
    options.time = std::make_unique<Time>(clockShift_, time);
    if (hasCloud) options.configuration.cloudFolder = folder_ / (startsOffline ? "nowhere" : "cloud");
    isOffline_ = startsOffline;
    memory.isCloudRead = !startsOffline && isDriveHere() && !areTextsLate_;
    const unsigned seed = seed_ * 1000 + unsigned(memory.starts());
    engine::seedRandom(seed);
    Quorvane::Common::RandomTools::SetSeed(seed);
    host_ = std::make_unique<engine::Host>(std::move(options));
    engine::service<engine::Audio>().enableMusic(false);  // its files take time to read
    player_.emplace(*host_);
    Quorvane::KVT::StartApplication();
    engine::service<Quorvane::KVT::SettingsGameplay>().setTutorialMode(noTutorials);
    host_->engine.devices.push_back([this] { observe(); });
    player_->untilLoaded();
}

void Computer::kill() {
    if (!host_) return;
    company_.reset();
    wasInPlay_ = false;
    forgetChoice();
    Quorvane::KVT::Tween::Clear();
    player_.reset();
    host_.reset();
}

State Computer::closeWindow() {
    host_->engine.quit();
    Quorvane::KVT::SaveBeforeClosing([this] { host_->frame(); });
    observe();
    const State played = isInPlay() ? State::of(*manager().company) : State();
    if (!played.uid.empty() && !isDiskFull()) promise("closed");
    noteCloud();
    kill();
    return played;
}

void Computer::setDiskFull(bool isFull) {
    if (isFull)
        fullDisk_.emplace();
    else
        fullDisk_.reset();
}

void Computer::setDrive(Drive drive) {
    if (host_) engine::service<engine::GamesService>().finish();
    const auto cloud = folder_ / "cloud", away = folder_ / "drive";
    if (isDriveHere()) std::filesystem::rename(cloud, away);
    std::filesystem::remove_all(cloud);
    if (drive == Drive::Here) std::filesystem::rename(away, cloud);
    if (drive == Drive::Missing) engine::Files(folder_).write("cloud", "no folder");
    if (drive == Drive::Bare) std::filesystem::create_directories(cloud);
    if (drive != Drive::Here) memory.isCloudRead = false;
    if (host_) store().visit({});  // as each screen does that offers saved games
}

void Computer::setTextsLate(bool areLate) {
    const std::string own = engine::readText(folder_ / name / "local_copy.txt").value_or("");
    const std::string from = areLate ? "slot_" : "late_slot_", to = areLate ? "late_slot_" : "slot_";
    for (const auto& [file, text] : textsBelow(drive() / "machines")) {
        const std::string former = file.filename();
        if (former.starts_with(from) && file.parent_path().filename() != own)
            std::filesystem::rename(file, file.parent_path() / (to + former.substr(from.size())));
    }
    areTextsLate_ = areLate;
    memory.isCloudRead = !areLate && !isOffline_;
    if (host_) store().visit({});
}

void Computer::copyCloud() {
    std::filesystem::remove_all(folder_ / "cloud copy");
    std::filesystem::copy(folder_ / "cloud", folder_ / "cloud copy",
                          std::filesystem::copy_options::recursive);
}

void Computer::setCloudBack() {
    const std::vector<State> states = statesBelow(folder_ / "cloud copy");  // which the program can read
    kill();
    std::filesystem::remove_all(folder_ / "cloud");
    std::filesystem::rename(folder_ / "cloud copy", folder_ / "cloud");
    memory.loseCloud(states);
    start();
}

void Computer::damage(const std::string& slot) {
    const auto file = folder_ / name / ("local_slot_" + slot + ".txt");
    if (std::filesystem::exists(file))
        std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
    memory.excuse(name);
}

void Computer::frames(int count) {
    for (int i = 0; i < count; ++i) host_->frame();
}

bool Computer::isBusy() {
    const auto* states = GameController::Instance()->FsmSystem();
    return !states || !states->CurrentState() || states->IsChangePending() ||
           engine::service<Quorvane::KVT::UI>().isTransitionVisible() || store().isCloudBusy() ||
           player_->isTold() || screen() == "WelcomeNewGame";
}

void Computer::settle() {
    constexpr double calmSeconds = 1.2, longestSeconds = 25;
    const double start = engine::clock().realTime;
    double calmSince = start;
    while (engine::clock().realTime < calmSince + calmSeconds) {
        frames(1);
        const bool isAsked = driver().seek("PanelPromptYesNo/goNotification");
        if (!isAsked) player().answerOnce();
        if (!isBusy() || isAsked) continue;
        calmSince = engine::clock().realTime;
        if (calmSince > start + longestSeconds) throw engine::DriverError("stuck in " + screen());
        if (store().isCloudBusy()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
    const bool isChoosing =
        driver().seek("goSlotsMismatch") || driver().seek("PanelPromptYesNo/goNotification");
    goesOnUnsaved = goesOnUnsaved && isChoosing;  // what to load
}

// --- the running game

GameManager& Computer::manager() { return engine::service<GameManager>(); }

std::string Computer::screen() const {
    const auto* states = GameController::Instance() ? GameController::Instance()->FsmSystem() : nullptr;
    return states && states->CurrentState() ? states->CurrentStateName().substr(9) : "";
}

bool Computer::isInPlay() const {
    return manager().canSaveActualGame() && manager().state != Quorvane::KVT::GameManagerState::GameStarting;
}

// Another company has taken the place of the one that was played, or an earlier state of it.
void Computer::observe() {
    if (screen().empty()) return;
    if (manager().company != company_) {
        const auto former = std::exchange(company_, manager().company);
        const State left = former ? State::of(*former) : State();
        if (former && wasInPlay_ && !isDiskFull() && !goesOnUnsaved)
            memory.promise(left, name, "left by \"" + action + "\"");
        const bool isLoaded = company_ && !company_->name.empty();  // else it is a new one
        if (isLoaded && !expected.empty() && !std::ranges::count(expected, company_->uid))
            surprises_.push_back("OPENED another company: " + company_->name);
        if (isLoaded && choice != Choice::None) {
            std::vector<State> offered;
            if (choice == Choice::BetweenAll) offered = statesBelow(folder_ / name);
            if (choice == Choice::BetweenAll) std::ranges::copy(statesInCloud(), std::back_inserter(offered));
            memory.goBack({left, lastPlayed}, State::of(*company_), name, offered);
            if (!isDiskFull()) memory.promise(State::of(*company_), name, "loaded");
        }
        forgetChoice();
    }
    wasInPlay_ = company_ && isInPlay();
}

void Computer::forgetChoice() {
    expected.clear();
    choice = Choice::None;
    lastPlayed = {};
}

// --- what may be relied on

State Computer::read(const std::string& text) {
    const auto known = known_.find(text);
    return known != known_.end() ? known->second : known_.emplace(text, State::of(text)).first->second;
}

State Computer::read(const SaveVersion& version, const std::filesystem::path& cloud) {
    if (version.isHere())
        return read(engine::readText(folder_ / name / ("local_slot_" + version.name + ".txt")).value_or(""));
    const auto copy = cloud / "machines" / version.machine;
    const auto text = engine::readText(copy / ("slot_" + version.name));
    return read(text ? *text : engine::readText(copy / ("late_slot_" + version.name)).value_or(""));
}

std::vector<State> Computer::statesIn(const std::string& slot) {
    std::vector<State> states;
    for (const std::string& text : {slot, SaveSlots::latestOf(slot)})
        for (const SaveVersion& choice : store().choicesIn(text))
            states.push_back(read(choice, folder_ / "cloud"));
    return states;
}

State Computer::lastPlayedIn(const std::string& slot) {
    const auto choices = store().choicesIn(engine::service<SaveSlots>().lastPlayed(slot));
    return choices.empty() ? State() : read(choices.front(), drive());
}

State Computer::shownBy(const SaveGameData& tile) {
    const auto isShown = [&](const SaveOrigin& origin) {
        return origin.uid == tile.uid && origin.lastSaves == tile.lastSaves;
    };
    for (const SaveVersion& version : store().versions())
        if (isShown(version.origin)) return read(version, drive());
    if (!hasCloud) return {};
    // The folder went away while the tile was on the screen, or a text there.
    for (const auto& [file, text] : textsBelow(drive()))
        if (isShown(SaveOrigin::read(text).value_or(SaveOrigin()))) return read(text);
    return {};
}

// The program may be writing there, and files go while they are read.
Computer::Texts Computer::textsBelow(const std::filesystem::path& folder) {
    Texts texts;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        engine::guarded("a file that has gone", [&] {
            if (entry.is_regular_file()) texts[entry.path()] = engine::readText(entry.path()).value_or("");
        });
    return texts;
}

// From the day of a move to another office. Only a bankrupt company gets it back.
static bool isSnapshot(const std::string& file) {
    const std::size_t level = file.find('L', file.rfind("slot_"));
    return level != file.npos && file.substr(level, 2) != "L0";
}

std::vector<State> Computer::statesBelow(const std::filesystem::path& folder) {
    std::vector<State> states;
    for (const auto& [file, text] : textsBelow(folder))
        if (!isSnapshot(file)) states.push_back(read(text));
    return states;
}

std::vector<State> Computer::statesInCloud() {
    return hasCloud ? statesBelow(drive()) : std::vector<State>();
}

// What was killed on its way there, or found the disk full, is not complete before the machine has been there
// again.
void Computer::noteCloud() {
    if (hasCloud && !isOffline_ && !isDiskFull()) memory.noteCloud(statesInCloud(), name);
}

void Computer::promise(const std::string& reason) {
    memory.promise(State::of(*manager().company), name, reason + " after \"" + action + "\"");
}

std::vector<std::string> Computer::check() {
    std::vector<State> offered;
    std::vector<std::string> findings;
    std::set<std::string> listed;
    const auto saves = manager().getSaveGames();
    for (const auto& summary : saves) {
        for (const State& state : statesIn(summary.slot)) offered.push_back(state);
        const bool mayRepeat = summary.slot == SaveSlots::automatic || summary.uid.empty();
        if (!mayRepeat && !listed.insert(summary.uid).second)
            findings.push_back("LISTED twice: " + summary.companyName);
    }
    std::ranges::copy(std::exchange(surprises_, {}), std::back_inserter(findings));
    if (manager().company && isInPlay()) offered.push_back(State::of(*manager().company));
    std::ranges::copy(memory.findBroken(offered, name, SaveSlots::FindEmptySlot(saves).empty()),
                      std::back_inserter(findings));
    noteCloud();
    return findings;
}

std::string Computer::report() {
    std::string lines;
    const auto add = [&](const std::string& place, const State& state, const SaveClock& saves) {
        if (!state.uid.empty())
            lines += "    " + place + ": " + state.name + " " + state.uid.substr(0, 4) + ", bouts " +
                     engine::toJson(std::vector(state.bouts.begin(), state.bouts.end())) + ", saves " +
                     engine::toJson(saves) + "\n";
    };
    for (const auto& folder : {folder_ / name, drive()})
        if (std::filesystem::exists(folder))
            for (const auto& [file, text] : textsBelow(folder))
                add(file.lexically_relative(folder_), read(text),
                    SaveOrigin::read(text).value_or(SaveOrigin()).lastSaves);
    if (const auto company = manager().company) add(screen(), State::of(*company), company->flags.lastSaves);
    return lines;
}

}  // namespace elephant
