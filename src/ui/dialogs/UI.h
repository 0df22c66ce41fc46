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
class PanelGameEvents;
class PanelLoading;
class PanelPromptYesNo;
class PanelStats;
class Research;
class Sound;
class Stage;
class Training;
class Tutorial;
class VisualsManager;
class WidgetGameSalesContainer;
struct ApplicantData;
struct Notification;
struct PlatformType;
struct ResearchItem;
struct StageMission;

// What a report says about a released game.
enum class InsightKind { Match, Advice, Piracy };
struct Insight {
    InsightKind kind;
    std::string text;
};

// Opens the screens and dialogs that notifications and commands ask for.
//
// A notification whose header stands in braces is a command: it opens a screen, and the game waits until that
// is closed. All others go to the side of the office, where the player opens them.
class UI : public engine::Tracked, public ITickListener, public IScreens {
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
    // An open message is in no queue, so a save would miss it. It returns to the side, to open by itself.
    void putBackUnansweredMessage();

    // --- screens
    void showFeatureList(const std::vector<std::shared_ptr<StageMission>>& features,
                         const Message& notification, Callback onClose);
    // Asks first. The answer tells whether the company has the licence now.
    void buyPlatform(const std::shared_ptr<PlatformType>& platform, std::function<void(bool)> callback);
    std::vector<std::shared_ptr<ResearchItem>> selectedEngineParts;  // handed to the engine build
    void showStaffList(Callback callback);
    void showFireStaffPrompt(const std::shared_ptr<Character>& member);
    void showFindStaffWindow(int slot);
    void showGenericProjectWindow(int zone);
    void showConferenceBoothList(const Message& notification, Callback callback) override;

    // --- reports
    // Each report teaches the company something that it doesn't know yet.
    std::vector<Insight> getPostMortemResult(const Game& game);

    // --- the staff
    std::vector<ApplicantData> _generateJobApplicants();  // of the running search, always the same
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
    void salesContainerClick(std::string_view id);  // to end the sale
    void StartGameReport(std::string_view gameId, const std::shared_ptr<Character>& member,
                         bool resumeOnCompletion);

    void _resetBoostUI() { repositionBoostOverlays(); }
    void reset();  // the office shows another company

    static Message getThanksForPurchasingNotification(const std::string& playerName);

    static std::string getShortNumberString(double value);  // 1.2K, 3.4M
    static std::string getLongNumberString(double value);   // 1,234
    static std::string getPercentNumberString(double percent);

    static std::string getRandomMaleFirstName();
    static std::string getRandomFemaleFirstName();
    // Of a topic, a console or one of a few things; none: the notification has no picture.
    static const engine::Picture* GetOptionalNotificationImage(std::string_view imageName);

private:
    void dispatch(const Message& notification, Callback callback, bool isMultiPageClick);
    bool openCommand(const Message& notification, const Callback& callback);
    void open(std::string_view gameState, const Message& notification, const Callback& callback);
    void showMessage(const Message& notification, const Callback& callback, bool isMultiPageClick);
    void showStage(const Message& notification, const Callback& callback);
    void showReleaseGame(const Message& notification, const Callback& callback);
    void showPostMortemComplete(const Message& notification, const Callback& callback);
    void showNewMember(Character& member);
    void moveToSide(const Message& notification, const Callback& callback);
    void removeActive(const Message& notification);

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
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Research> research_;
    engine::Inject<Sound> sound_;
    engine::Inject<WidgetGameSalesContainer> salesContainer_;
    engine::Inject<Stage> stage_;
    engine::Inject<Training> training_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<VisualsManager> visualsManager_;
};

}  // namespace Quorvane::KVT
