#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/UISettings.h"
#include "model/ports/IScreens.h"
#include "simulation/ITickListener.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

class Achievements;
class Character;
class Company;
class Game;
class GameController;
class GameManager;
class GameStatusBar;
class General;
class IPanels;
class KVT;
class Media;
class MersenneTwister;
class PanelGameEvents;
class PanelLoading;
class PanelPromptYesNo;
class Research;
class Sound;
class Training;
class Tutorial;
class VisualsManager;
class WidgetConsoleMaintenanceContainer;
class WidgetGameSalesContainer;
struct ApplicantData;
struct Notification;
struct PlatformType;
struct ResearchItem;
struct StageMission;
struct UIModalOptions;

// What a report says about a released game.
enum class InsightKind { Match, Advice, Piracy };
struct Insight {
    InsightKind category;
    std::string msg;
};

// Narrows the features that the game in development may use.
struct FeatureListOptions {
    std::function<bool(const ResearchItem&)> filter{};
    std::vector<std::string> categories{};  // empty: all
};

// Opens the screens and dialogs that notifications and commands ask for.
//
// A notification whose header is in braces is a command: it opens a screen, and the game waits until that
// is closed. All others go to the side of the office, where the player opens them.
class UI final : public engine::Tracked, public ITickListener, public IScreens {
public:
    void Initialize();
    bool isGameTime() const override { return true; }
    void tick(double delta) override { boostAnimationTick(delta); }

    // --- notifications
    void showNotifications(Callback callback) override;
    void showGenericNotification(const Message& notification, Callback callback);
    // The answer to a notification; the pages and messages behind it follow at once.
    void notificationOKClick(const Message& notification, Callback callback, int selectedOption);
    void showGameDefinitionCancelled(const Message& notification);
    // The message that the player is reading. It has left all queues, so saving has to ask for it here.
    const Message& openMessage() const { return unanswered_; }
    void forgetOpenMessage() { unanswered_ = nullptr; }

    // --- screens
    void showFeatureList(const std::vector<std::shared_ptr<StageMission>>& features, UIModalOptions options);
    // Asks first. The callback tells whether the licence was bought; for an unknown name it is not called.
    void buyPlatform(std::string_view name, std::function<void(bool)> callback);
    std::vector<std::shared_ptr<ResearchItem>> selectedEngineParts;  // handed to the engine build
    // Grouped by category, or sorted by tech level with the highest first.
    std::vector<std::shared_ptr<ResearchItem>> _updateFeatureListContainer(const FeatureListOptions& opts,
                                                                           bool sort) const;
    bool isModalContentOpen() const;  // the game concept, the save view or the game history
    void showStaffList(Callback callback);
    void showFireStaffPrompt(const std::shared_ptr<Character>& member);
    void showFindStaffWindow(int slot);
    void showGenericProjectWindow(int zone);
    void showConferenceBoothList(const Message& notification, Callback callback) override;

    // --- reports
    // Each report teaches the company something that it doesn't know yet.
    std::vector<Insight> getPostMortemResult(const Game& game);

    // --- the staff
    bool isStaffSearchInProgress() const;
    std::vector<ApplicantData> _generateJobApplicants();  // of the running search: the same on every call
    void _hireStaff(const ApplicantData& applicant);

    // --- displays
    void repositionBoostOverlays() override;
    void boostAnimationTick(double delta);
    void updateStatusBar(Company& company) override;
    void fadeInTransitionOverlay(const Callback& callback = {}) override;
    void fadeOutTransitionOverlay(const Callback& callback = {}) override;
    bool isTransitionVisible() const override;
    UISettings createDefaultUISettings() const override;

    // --- what is on sale
    void addSalesCard(const SalesCard& sale) override;
    void updateSalesCard(const SalesCard& sale) override;
    void removeSalesCard(std::string_view id, bool animate) override;
    void clearSalesCards();
    void updateMaintenanceCard(PlatformType& console) override;
    void updateRepairPoints(const PlatformType& console);
    void removeMaintenanceCard(const PlatformType& console) override;
    void clearMaintenanceCards();
    void salesContainerClick(std::string_view id);  // to end the sale
    void StartGameReport(std::string_view gameId, const std::shared_ptr<Character>& member);

    void _resetBoostUI() { repositionBoostOverlays(); }
    void reset();  // the office shows another company

    static Message getThanksForPurchasingNotification(const std::string& playerName);

    static std::string getShortNumberString(double value);  // 1.2K, 3.4M
    static std::string getLongNumberString(double value);   // 1,234
    static std::string getPercentNumberString(double percent);

    // A famous name that suits these technology and design points.
    static std::string getFamousName(double t, double d, MersenneTwister& generator, bool female);
    static std::string getRandomMaleName(MersenneTwister& generator);
    static std::string getRandomFemaleName(MersenneTwister& generator);
    static std::string getRandomMaleFirstName();
    static std::string getRandomFemaleFirstName();
    // The picture of a topic, a platform, the cake or the developers' logo; null if there is none.
    static const engine::Picture* GetOptionalNotificationImage(std::string_view imageName);

private:
    using Opener = void (UI::*)(const Message& notification, const Callback& callback);

    void _showNotification(const Message& notification, Callback callback, bool isMultiPageClick);
    void showMessage(const Message& notification, const Callback& callback, bool isMultiPageClick);
    void SpawnSideNotificationForMenuNotification(const Message& notification, const Callback& callback);
    void showPostMortemComplete(const Message& notification, const Callback& callback);
    void removeActive(const Message& notification);
    void showNewMember(Character& member);

    static Opener openerFor(std::string_view header);  // null for a command that nobody knows
    void _showGameDefinition(const Message& notification, const Callback& callback);
    void _showFeatureList(const Message& notification, const Callback& callback);
    void _showReleaseGame(const Message& notification, const Callback& callback);
    void showReviewWindow(const Message& notification, const Callback& callback);
    void showResearchMenu(const Message& notification, const Callback& callback);
    void showTrainingMenu(const Message& notification, const Callback& callback);
    void showMarketingList(const Message& notification, const Callback& callback);
    void showCreateEngineMenu(const Message& notification, const Callback& callback);
    void showFindContractWorkMenu(const Message& notification, const Callback& callback);
    void showDevelopConsoleMenu(const Message& notification, const Callback& callback);
    void showHireStaff(const Message& notification, const Callback& callback);
    void showGameEnd(const Message& notification, const Callback& callback);
    void showNewGameView(const Message& notification, const Callback& callback);
    void showPlatformReleaseNews(const Message& notification, const Callback& callback);
    void showSupportUsOptionsWindow(const Message& notification, const Callback& callback);
    void _showGameConferenceAnimation(const Message& notification, const Callback& callback);

    static inline const Common::Logger log_{"Quorvane.KVT.UI"};
    Message unanswered_;
    engine::Inject<Achievements> achievements_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<GameStatusBar> gameStatusBar_;
    engine::Inject<General> general_;
    engine::Inject<IPanels> panels_;
    engine::Inject<KVT> kvt_;
    engine::Inject<Media> media_;
    engine::Inject<PanelGameEvents> panelGameEvents_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<Research> research_;
    engine::Inject<Sound> sound_;
    engine::Inject<WidgetConsoleMaintenanceContainer> panelMaintenance_;
    engine::Inject<WidgetGameSalesContainer> panelSales_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<VisualsManager> visualsManager_;
};

}  // namespace Quorvane::KVT
