#pragma once

#include <optional>
#include <string_view>

namespace Quorvane::KVT {

// The bar that shows the running game, engine or contract. Implemented by GameStatusBar.
class IStatusBar {
public:
    virtual ~IStatusBar() = default;

    virtual void startDevelopment() = 0;
    virtual void finishContract() = 0;

    // Without a value the progress is hidden. The duration is in milliseconds.
    virtual void updateProgress(std::optional<double> progress, bool animate,
                                std::optional<double> duration) = 0;
    void updateProgress(bool isFull) {
        updateProgress(isFull ? std::optional(1.0) : std::nullopt, false, {});
    }
    virtual void updateStatusMessage(std::string_view message) = 0;
    virtual void updatePoints() = 0;

    virtual void updateHypePoints(int points) = 0;
    virtual void pulsateHype(double additionalHypePoints) = 0;  // counts up by what was just added
};

}  // namespace Quorvane::KVT
