#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Log.h"
#include "model/persistence/SaveVersions.h"
#include "play/FullDisk.h"
#include "play/Player.h"
#include "play/memory/Memory.h"

namespace Quorvane::KVT {
class WidgetSaveSlot;
}

namespace elephant {

// A computer on which somebody plays, beside others that share its cloud folder. It sees each change of the
// running company, and what the load screen offers.
class Computer {
public:
    // `folder` holds the data of all computers, and what they remember of the play.
    Computer(const std::filesystem::path& folder, const std::string& name, unsigned seed, bool hasCloud);
    ~Computer();

    // --- the program
    void start();
    double beginRun();  // the time when the next program starts
    void kill();
    State closeWindow();  // what was played
    void setClockBack(double days) { clockShift_ -= days; }
    void setDiskFull(bool isFull);
    bool isDiskFull() const { return fullDisk_.has_value(); }
    void damage(const std::string& slot);  // cuts its file; the program must have ended

    // --- its cloud: a folder on a drive, which may go away while the program runs
    enum class Drive { Here, Missing, Bare };  // a bare one leaves an empty folder
    void setDrive(Drive drive);
    bool isDriveHere() const { return !std::filesystem::exists(folder_ / "drive"); }
    // A file sync has brought the tables of the other computers before their texts.
    void setTextsLate(bool areLate);
    bool areTextsLate() const { return areTextsLate_; }
    bool startsOffline = false;  // from the next start on
    void copyCloud();            // for setCloudBack
    void setCloudBack();         // and starts the program again
    bool hasCloudCopy() const { return std::filesystem::exists(folder_ / "cloud copy"); }
    void frames(int count);
    void settle();  // until nothing changes any more, answering letters on the way

    // --- the running game
    engine::Driver& driver() { return player_->driver; }
    Player& player() { return *player_; }
    static Quorvane::KVT::GameManager& manager();
    std::string screen() const;  // the state, without "GameState"
    bool isBusy();
    bool isInPlay() const;  // founded, and not bankrupt

    // --- what may be relied on
    Memory memory;
    std::string action;                 // that the player does now
    std::vector<std::string> expected;  // the companies, by uid, of which one has to open next
    enum class Choice { None, Earlier, BetweenAll } choice = Choice::None;  // what its load gives up
    State lastPlayed;                                      // and the state that it passes over
    bool goesOnUnsaved = false;                            // the player, who was told that a save has failed
    std::vector<State> statesIn(const std::string& slot);  // several if the player can choose
    State lastPlayedIn(const std::string& slot);
    State shownBy(const Quorvane::KVT::SaveGameData& tile);
    void promise(const std::string& reason);  // of the running company
    std::vector<std::string> check();         // what is lost or listed twice
    void leaveMemory() const;                 // for the other computer
    void takeMemory();
    std::string report();  // which saves led to what is stored and to what is running

    const std::string name;
    const bool hasCloud;

private:
    struct Time;

    void observe();
    void forgetChoice();  // once its company has opened, or with the end of the program
    State read(const std::string& text);
    State read(const Quorvane::KVT::SaveVersion& version, const std::filesystem::path& cloud);
    using Texts = std::map<std::filesystem::path, std::string>;
    static Texts textsBelow(const std::filesystem::path& folder);
    std::vector<State> statesBelow(const std::filesystem::path& folder);
    std::vector<State> statesInCloud();
    void noteCloud();
    std::filesystem::path drive() const { return folder_ / (isDriveHere() ? "cloud" : "drive"); }
    std::filesystem::path memoryFile() const { return folder_ / "memory.json"; }

    const std::filesystem::path folder_;
    const unsigned seed_;
    double clockShift_ = 0;   // days
    bool isOffline_ = false;  // the running program
    bool areTextsLate_ = false;
    std::optional<FullDisk> fullDisk_;
    std::unordered_map<std::string, State> known_;
    engine::ReportCapture silence_{[](engine::Severity, const std::string&) {}};
    std::unique_ptr<engine::Host> host_;
    std::optional<Player> player_;
    std::shared_ptr<Quorvane::KVT::Company> company_;  // in the last frame
    bool wasInPlay_ = false;
    std::vector<std::string> surprises_;  // since the last check
};

}  // namespace elephant
