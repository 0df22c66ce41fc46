#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameManager;

// How the office reaches the project bar.
class GameStatusBar {
public:
    virtual ~GameStatusBar() = default;

    virtual void startDevelopment() {}
    virtual void endDevelopment();  // of a game, an engine or a contract: its bubbles count no more
    void finishEngine() { endDevelopment(); }
    void finishContract() { endDevelopment(); }

    void updateProgress(bool isFull) {
        updateProgress(isFull ? std::optional(1.0) : std::nullopt, false, {});
    }
    // None hides the progress. The duration is in milliseconds.
    virtual void updateProgress(std::optional<double> /*progress*/, bool /*animate*/,
                                std::optional<double> /*duration*/) {}
    virtual void updateStatusMessage(std::string_view) {}
    virtual void updatePoints() {}
    virtual void updateHypePoints(int) {}

private:
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
