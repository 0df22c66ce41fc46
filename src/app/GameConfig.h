#pragma once

#include <limits>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "app/LanguageType.h"
#include "common/controller/AbstractConfig.h"
#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace engine {
class Assets;
class Picture;
class Pictures;
}  // namespace engine

namespace Quorvane::KVT {

class Character;
enum class CharacterOrientation;
enum class NotificationIconType;
enum class ResearchCategory;
enum class Sex;
enum class TrainingCategory;
struct GameGenreType;
struct ResearchItem;
struct TopicType;

// Tuning shared by all scroll views.
struct ScrollViewConfig {
    bool inertia = true;
    float decelerationRate = 0.15f;
    std::vector<float> multiSwipeVelocityFactors{1, 2.2f};
    int minVelocityBeforeReset = 30;
    float multiSwipeTouchThreshold = 0.5f;
    bool isScrollbarsAutoHiding = true;
    float scrollbarsAutoHidingVelocityThreshold = 20;
    float scrollbarsFadeDuration = 0.3f;
    bool performManualScrollbarsUpdate = true;
    REFLECT(ScrollViewConfig, inertia, decelerationRate, multiSwipeVelocityFactors, minVelocityBeforeReset,
            multiSwipeTouchThreshold, isScrollbarsAutoHiding, scrollbarsAutoHidingVelocityThreshold,
            scrollbarsFadeDuration, performManualScrollbarsUpdate);
};

// The game's switches, limits and colours, each of which the start scene may set, and a look-up for pictures:
// the icon of a genre, the face of a staff member.
class GameConfig : public Common::AbstractConfig {
public:
    static constexpr float defaultContentWidth = 1334, defaultContentHeight = 750;
    static constexpr float defaultContentWidthTablet = 1920, defaultContentHeightTablet = 1080;

#ifdef NDEBUG
    bool isRelease = true;
#else
    bool isRelease = false;  // developer features are on
#endif
    bool isVerboseResourceManager = false;
    bool useCompactCashLog = false;
    bool isMenuFullyUnlocked = false;  // shows commands that are not available yet
    bool isNewGameInterviewSystem = true;
    bool isStreamingButtonEnabled = false;
    bool isFacebookTrackingEnabled = false;  // not integrated: setting it only logs an error

    float defaultGameLengthModifier = 1.16667f;
    int defaultCharacterLimit = 64;
    int companyNameCharacterLimit = 20, playerNameCharacterLimit = 20, gameNameCharacterLimit = 35,
        engineNameCharacterLimit = 20, consoleNameCharacterLimit = 20;

    float notificationLifeTime = 30;  // times are in seconds
    float notificationMandatoryDelay = 0.33f;
    float tutorialOverlayDelay = 0.5f;
    float buttonLockDurationAfterClick = 0.5f;
    float speechBubbleDuration = 2;
    float buttonShakeDuration = 0.2f, buttonPulsateDuration = 0.2f;

    // Interviews about a game, by the progress of its development.
    float notificationGameInterviewAppearProgress = 0.02f, notificationGameInterviewAppearProgressMax = 0.3f;
    float notificationGameInterviewBlinkProgress = 0.5f, notificationGameInterviewDisappearProgress = 0.75f;

    int targetFrameRateHigh = 60, targetFrameRateDefault = 30;
    double rateAppScoreThreshold = 8, rateAppGameYearThreshold = 3, rateAppWeeksUntilFired = 4.5;

    engine::Color colorSelectedItem{0, 1, 0}, colorCostsTooHigh{1, 0, 0};
    engine::Color colorHandsBlack, colorHandsYellow;  // white: as the hands are drawn
    engine::Color audienceColorY = engine::Color::fromHex(0xFFFFFF);
    engine::Color audienceColorE = engine::Color::fromHex(0xFFEB04);
    engine::Color audienceColorM = engine::Color::fromHex(0xFF0000);

    ScrollViewConfig globalScrollViewConfig{.isScrollbarsAutoHiding =
                                                false};  // they show that a list is longer
    // The motions of the command menu's buttons, for the company and for a staff member.
    std::string animatorMainCommands = "CompanyCommand", animatorCharacterCommands = "StaffCommand";
    std::vector<std::string> saveGamePaths;  // files in assets/save_games that the developer menu offers
    std::vector<LanguageType> languageTypes{{Common::ExtendedSystemLanguage::English, "English"},
                                            {Common::ExtendedSystemLanguage::German, "Deutsch"},
                                            {Common::ExtendedSystemLanguage::Arabic, "العربية"}};
    REFLECT(GameConfig, isRelease, isVerboseResourceManager, useCompactCashLog, isMenuFullyUnlocked,
            isNewGameInterviewSystem, isStreamingButtonEnabled, isFacebookTrackingEnabled,
            defaultGameLengthModifier, defaultCharacterLimit, companyNameCharacterLimit,
            playerNameCharacterLimit, gameNameCharacterLimit, engineNameCharacterLimit,
            consoleNameCharacterLimit, notificationLifeTime, notificationMandatoryDelay, tutorialOverlayDelay,
            buttonLockDurationAfterClick, speechBubbleDuration, buttonShakeDuration, buttonPulsateDuration,
            notificationGameInterviewAppearProgress, notificationGameInterviewAppearProgressMax,
            notificationGameInterviewBlinkProgress, notificationGameInterviewDisappearProgress,
            targetFrameRateHigh, targetFrameRateDefault, rateAppScoreThreshold, rateAppGameYearThreshold,
            rateAppWeeksUntilFired, globalScrollViewConfig, animatorMainCommands, animatorCharacterCommands,
            saveGamePaths, languageTypes, colorSelectedItem, colorCostsTooHigh, colorHandsBlack,
            colorHandsYellow, audienceColorY, audienceColorE, audienceColorM);

    std::vector<Common::ExtendedSystemLanguage> SupportedLanguages() const;

    enum class TextInputLimit { Default, None, CompanyName, PlayerName, GameName, EngineName, ConsoleName };
    friend ENUM_NAMES(TextInputLimit, Default, None, CompanyName, PlayerName, GameName, EngineName,
                      ConsoleName);
    int GetCharacterLimit(TextInputLimit limit) const;
    float GetSpeechBubbleDurationMiliSeconds() const { return speechBubbleDuration * 1000; }
    engine::Color GetAudienceColor(std::string_view audience) const;

    // Pictures; null if there is none.
    using Icon = const engine::Picture*;
    Icon GetIconByName(std::string_view name) const;
    Icon GetSpriteByName(std::string_view name) const;  // reports a missing one
    Icon GetGenreIcon(std::string_view genreId) const;
    Icon GetGenreIcon(const GameGenreType* genre) const;
    Icon GetGenreIconSVG(std::string_view genreId) const;  // the same picture, but a miss is not reported
    Icon GetGenreIconSVG(const GameGenreType* genre) const;
    Icon spriteCake() const { return GetIconByName("cake"); }
    Icon spriteCorvalen() const { return GetIconByName("corvalen"); }
    Icon GetGraphicStyleIcon(std::string_view featureId) const;  // shows the version, if the id names one
    Icon GetEngineIcon(int engineId) const;                      // successive engines differ in colour
    Icon GetGameBox(const GameGenreType* genre) const;           // of a game without one, too
    Icon GetTopicEmblem(const TopicType* topic) const;           // drawn on top of the box
    Icon GetAudienceIcon(std::string_view targetAudience) const;
    Icon GetTopicIconSprite(std::string_view topicId) const;
    Icon GetTopicIconSprite(const TopicType* topic) const;
    Icon GetPlatformIcon(std::string_view platformImageId) const;  // "./images/platforms/superb/PC-2.png"
    Icon FindPlatformIcon(std::string_view imageId) const;         // null if the picture shows no platform
    Icon GetAchievementIcon(std::string_view achievementId) const;
    Icon GetProjectIcon(std::string_view iconUri) const;
    Icon GetPanel(std::string_view name) const;  // a wide picture of a campaign, a job, or a project's icon
    Icon GetTrainingIcon(std::string_view trainingPrefix) const;  // of a skill: "t", "d", "s", "r"
    Icon GetFace(const Character& character) const;
    Icon GetFace(CharacterOrientation orientation, int headId) const;
    Icon GetFeatureIcon(const ResearchItem& item) const;  // also of a training
    Icon GetSVGForResearchCategory(ResearchCategory category) const;
    Icon GetSVGForTrainingCategory(TrainingCategory category) const;
    Icon GetSpriteForNotificationItem(NotificationIconType type) const;

protected:
    std::string ConfigFileName() const override { return "game_config.json"; }
    std::string ToJson() const override;
    void ReadJson(std::string_view json) override;

private:
    Icon GetReported(const std::string& name, std::string_view kind) const;
    const std::map<std::string, std::string, std::less<>>& PictureFiles() const;

    static inline const Common::Logger log_{"Quorvane.KVT.GameConfig"};
    engine::Inject<engine::Assets> assets_;
    engine::Inject<engine::Pictures> pictures_;
    mutable std::map<std::string, std::string, std::less<>> pictureFiles_;
};

}  // namespace Quorvane::KVT
