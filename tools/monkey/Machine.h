#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "Dice.h"
#include "Journal.h"
#include "engine/core/Log.h"
#include "engine/host/Host.h"
#include "play/FullDisk.h"

namespace Quorvane::KVT {
class Company;
class GameManager;
}  // namespace Quorvane::KVT

namespace monkey {

// The computer that the game runs on: its folders, screen and language, and what can go wrong with them. It
// steps the frames and turns what the game reports into findings.
class Machine {
public:
    Machine(std::filesystem::path folder, Dice& dice, Journal& journal);

    // --- the program
    engine::Host& boot();  // an engine without the game; what ran before ends as if killed
    void start();          // the same, with the game
    void closeWindow();
    void frames(int count);
    void wait(double seconds) { frames(int(seconds / frameSeconds_)); }
    double now() const { return journal_.record.seconds; }

    // --- the running game
    static Quorvane::KVT::GameManager& manager();
    static Quorvane::KVT::Company* company();
    const std::string& screen() const { return screen_; }  // the current state, without "GameState"
    bool isInOffice() const;
    double secondsSinceGameTimeMoved() const { return now() - gameTimeMovedAt_; }
    std::string describe() const;
    void checkSaveText();

    // --- mishaps
    bool isDiskFull() const { return fullDisk_.has_value(); }
    void setDiskFull(bool isFull);
    void damageAFile();  // ends the program first
    bool hasCloud() const { return hasCloud_; }
    void changeComputer();  // to the other one on the same cloud folder; ends the program first
    void expectMissingSnapshots() { mayLackSnapshots_ = true; }  // then "Restart level" may be refused
    bool hasDamagedFiles() const { return hasDamagedFiles_; }

private:
    double wallSeconds() const;
    engine::HostOptions options() const;
    void dateFiles() const;
    void drawNowAndThen();
    void observe();
    void listen();
    void watchClock(bool isMoving);
    bool isAnythingOpen() const;
    void onReport(engine::Severity severity, const std::string& text);
    bool isExpected(const std::string& error) const;
    bool isSlotRightlyEmpty() const;

    const std::filesystem::path folder_;
    Dice& dice_;
    Journal& journal_;
    const double frameSeconds_ = dice_.chance(0.5) ? 1.0 / 30 : 1.0 / 60;
    const bool hasCloud_ = dice_.chance(0.3);
    const bool draws_ = dice_.chance(0.04);
    const bool isTablet_ = dice_.chance(0.2);
    const std::string language_ = dice_.chance(0.6) ? "en" : dice_.chance(0.5) ? "de" : "ar";

    bool isOtherComputer_ = false, hasDamagedFiles_ = false, mayLackSnapshots_ = false;
    std::string screen_;
    double nextPictureAt_ = 0, gameTime_ = 0, gameTimeMovedAt_ = 0, gameId_ = 0, loopsHadReasonAt_ = 0;
    std::size_t gameCount_ = 0;
    int framesBehind_ = 0;  // in which time ran although something was open
    std::optional<FullDisk> fullDisk_;
    engine::ReportCapture capture_{
        [this](engine::Severity severity, const std::string& text) { onReport(severity, text); }};
    std::optional<engine::Host> host_;
};

}  // namespace monkey
