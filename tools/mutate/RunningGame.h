#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Services.h"
#include "engine/host/Host.h"
#include "play/Player.h"

namespace Mutate {

// Without window and sound, in long frames: there are thousands of saves to play.
engine::HostOptions hurriedHost(const std::filesystem::path& dataFolder);

// The whole game with its real screens, and a player who only tries to keep time running. Unlike Player it
// expects no particular screen. Throws an engine::DriverError when it gets stuck.
class RunningGame {
public:
    using Refusal = std::optional<std::string>;  // why a save was not loaded

    explicit RunningGame(const std::filesystem::path& dataFolder);

    Refusal load(const std::string& slot);
    Refusal fetch(const std::string& text);  // as with a share code
    std::string saveText() const;

    void wait(double seconds) { player_.driver.wait(seconds); }
    void play(double weeks);               // and until the office is in view again
    void visit(std::string_view command);  // opens a screen of the office's menu and leaves it

private:
    bool isBankrupt() const { return Player::isIn("GameStateBankruptcy"); }
    bool isInOffice() const;
    bool tap(std::string_view path);
    void assignStaff();
    void answer(int attempt);

    engine::Host host_;
    Player player_{host_};
    engine::Inject<Quorvane::KVT::GameManager> gameManager_;
};

}  // namespace Mutate
