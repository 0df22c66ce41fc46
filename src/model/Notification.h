#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class Company;
struct AchievementType;
struct CompanyFlagsType;
struct StageMission;

enum class NotificationIconType {
    LocalNewsAndMedia,
    IllegalActivities,
    GameConvention,
    MoneyRelated,
    Info,
    ThankYou,
    Training,
    IndustryNews,
    NewOffice,
    Tutorial,
    GamersEnquiry,
    GameReview,
    TopicResearch,
    PlatformRelease,
    Bankruptcy,
    GameReport,
    Research,
    Award,
    Unlock,
    GenericContracts,
    PublisherContracts,
    MoneyRelatedPenalty,
    SoftwarePirate
};
ENUM_NAMES(NotificationIconType, LocalNewsAndMedia, IllegalActivities, GameConvention, MoneyRelated, Info,
           ThankYou, Training, IndustryNews, NewOffice, Tutorial, GamersEnquiry, GameReview, TopicResearch,
           PlatformRelease, Bankruptcy, GameReport, Research, Award, Unlock, GenericContracts,
           PublisherContracts, MoneyRelatedPenalty, SoftwarePirate);

enum class NotificationStyle {
    Info,
    Illegal,
    Tutorial,
    Review,
    Research,
    PlatformRelease,
    NewOffice,
    RateApp
};
ENUM_NAMES(NotificationStyle, Info, Illegal, Tutorial, Review, Research, PlatformRelease, NewOffice, RateApp);

enum class NotificationCategory {
    Default,  // follows from the options and the icon
    PlatformNews,
    IndustryNews,
    NewResearchAvailable,
    CompanyMilestones,
    SalesReports,
    GameReports,
    Events,
    Others
};
ENUM_NAMES(NotificationCategory, Default, PlatformNews, IndustryNews, NewResearchAvailable, CompanyMilestones,
           SalesReports, GameReports, Events, Others);

struct NotificationFlags {
    std::optional<bool> isPatchNotification;
    REFLECT(NotificationFlags, isPatchNotification);
};

struct NotificationActionType {
    struct Data {
        std::string key;
        bool value = false;
        double amount = 0;
        std::string label, id;
        REFLECT(Data, key, value, amount, label, id);
        NULL_WHEN_EMPTY(key, label, id);
    };
    std::string type;
    Data data;
    REFLECT(NotificationActionType, type, data);
};

// A message, a decision, or a request to open a screen. Queued ones are saved with the
// company, so their effects are data: actions on the company, and the id of the event that gets the answer.
struct Notification {
    // Headers that open a screen.
    static constexpr std::string_view tagResearch = "{Research}", tagBoothPicker = "{BoothPicker}",
                                      tagPlatformReleaseNews = "{PlatformReleaseNews}",
                                      tagGameConferenceAnimation = "{GameConferenceAnimation}",
                                      tagGameDefinition = "{GameDefinition}", tagTraining = "{Training}",
                                      tagFeatureList = "{FeatureList}", tagReleaseGame = "{ReleaseGame}",
                                      tagReviews = "{Reviews}", tagHireStaff = "{HireStaff}",
                                      tagFindContractWork = "{FindContractWork}",
                                      tagCreateEngine = "{CreateEngine}",
                                      tagPostMortemComplete = "{PostMortemComplete}",
                                      tagEnterCompanyName = "{enterCompanyName}",
                                      tagMarketingList = "{MarketingList}",
                                      tagDevelopConsole = "{DevelopConsole}", tagGameEnd = "{GameEnd}",
                                      tagSupportCorvalen = "{SupportCorvalenGames}";
    static constexpr std::string_view tagDefaultButtonOK = "OK";
    static constexpr std::string_view pageBreak = "{n}";

    Notification() = default;
    explicit Notification(std::string_view header, std::string_view text = {},
                          std::string_view buttonTextValue = tagDefaultButtonOK, double weeksUntilFired = 0);

    std::string id, header, text;
    std::vector<std::string> buttonText;  // one for each page
    double weeksUntilFired = 0;
    std::string sound;
    double volume = 0;
    std::string sourceId;  // the event that waits for the answer
    std::vector<NotificationActionType> actions;
    std::vector<std::string> options;
    std::vector<std::shared_ptr<StageMission>> features;
    std::string image;
    std::optional<NotificationFlags> flags;
    bool isMandatory = false;  // opens by itself, whatever the settings say
    std::shared_ptr<Notification> multiPageNext;
    bool isFirstPage = true;
    NotificationIconType iconType = NotificationIconType::Info;
    bool isGameInterview = false, isOverlayTutorial = false, isRTL = false, isStoryAlert = false;
    std::string previewTextLocaKey;
    NotificationCategory category = NotificationCategory::Default;

    // Each adds an action that applyActions carries out.
    void adjustCash(double amount, std::string_view label);
    void adjustHype(double value);
    void adjustFans(double value);
    void setFlag(std::string_view key, bool value);
    void activateAchievement(const AchievementType& achievement);

    void applyActions(Company& company) const;
    static void setFlag(CompanyFlagsType& companyFlags, std::string_view key, bool value);

    // One notification for each page of the text, chained; the argument itself if it has a single page. The
    // first page carries the actions, the last one the options and the event that gets the answer.
    static std::vector<std::shared_ptr<Notification>> split(const std::shared_ptr<Notification>& whole);
    static std::shared_ptr<Notification> load(std::shared_ptr<Notification> notification);

    NotificationCategory GetEffectiveCategory() const;
    static NotificationStyle GetStyleFromIcon(NotificationIconType icon);
    int GetDefaultOption() const;
    const Notification& getLastPage() const { return multiPageNext ? multiPageNext->getLastPage() : *this; }
    std::string ToString() const;

    std::string ButtonTextProperty() const { return buttonText.empty() ? std::string() : buttonText.front(); }
    bool IsDecisionNotification() const { return options.size() > 1; }
    // Such a message has no text to read.
    bool OpensPage() const { return header.starts_with('{') && header.ends_with('}'); }

    REFLECT(Notification, id, header, text, buttonText, weeksUntilFired, sound, volume, sourceId, actions,
            options, features, image, flags, isMandatory, multiPageNext, isFirstPage, iconType,
            isGameInterview, isOverlayTutorial, isRTL, isStoryAlert, previewTextLocaKey, category,
            ButtonTextProperty(), IsDecisionNotification());
    NULL_WHEN_EMPTY(id, sound, sourceId, options, features, image);

private:
    NotificationActionType::Data& addAction(std::string_view type);
};

}  // namespace Quorvane::KVT
