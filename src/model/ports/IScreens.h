#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "model/UISettings.h"
#include "model/ports/SalesCard.h"

namespace Quorvane::KVT {

class Company;
struct Notification;
struct PlatformType;

// What the rules ask of the user interface as a whole. Implemented by UI.
class IScreens {
public:
    using Callback = std::function<void()>;
    using Message = std::shared_ptr<Notification>;

    virtual ~IScreens() = default;

    // Shows the first of the company's active notifications; the player's own commands come first.
    virtual void showNotifications(Callback callback) = 0;
    virtual void showConferenceBoothList(const Message& notification, Callback callback) = 0;

    // --- the loading screen
    virtual void fadeInTransitionOverlay(const Callback& callback = {}) = 0;
    virtual void fadeOutTransitionOverlay(const Callback& callback = {}) = 0;
    virtual bool isTransitionVisible() const = 0;

    // --- displays around the office
    virtual void updateStatusBar(Company& company) = 0;
    virtual void repositionBoostOverlays() = 0;  // shows the meter of everybody who has learned to boost
    virtual void addSalesCard(const SalesCard& sale) = 0;
    virtual void updateSalesCard(const SalesCard& sale) = 0;
    virtual void removeSalesCard(std::string_view id, bool animate) = 0;
    virtual void updateMaintenanceCard(PlatformType& console) = 0;
    virtual void removeMaintenanceCard(const PlatformType& console) = 0;

    virtual UISettings createDefaultUISettings() const = 0;
};

}  // namespace Quorvane::KVT
