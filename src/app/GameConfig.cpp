#include "app/GameConfig.h"

#include <boost/algorithm/string.hpp>

#include "common/extensions/StringExtensions.h"
#include "content/research/ResearchCategory.h"
#include "content/training/TrainingCategory.h"
#include "engine/data/Json.h"
#include "engine/draw/Pictures.h"
#include "engine/services/Assets.h"
#include "model/Notification.h"
#include "model/ResearchItem.h"
#include "model/games/Audience.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"

namespace Quorvane::KVT {
namespace {

std::string lower(std::string_view text) { return Common::StringExtensions::ToLowerAscii(text); }
template <engine::NamedEnum T>
std::string lower(T value) {
    return lower(engine::nameOf(value));
}

// Platforms whose pictures are named with one word, but their icons with two.
constexpr std::pair<std::string_view, std::string_view> twoWordPlatforms[] = {
    {"venagear", "vena_gear"}, {"venaoasis", "vena_oasis"}, {"supertes", "super_tes"},
    {"mboxone", "mbox_one"},   {"mboxnext", "mbox_next"},
};

std::string platformIconName(std::string_view image) {
    std::string name(image.substr(image.rfind('/') + 1));
    for (const char* part : {".png", " ", "-"}) boost::erase_all(name, part);
    name = lower(name);
    for (const auto& [joined, separate] : twoWordPlatforms) boost::replace_all(name, joined, separate);
    return "icon_platform_" + name;
}

}  // namespace

std::vector<Common::ExtendedSystemLanguage> GameConfig::SupportedLanguages() const {
    std::vector<Common::ExtendedSystemLanguage> languages;
    for (const LanguageType& type : languageTypes) languages.push_back(type.language);
    return languages;
}

std::string GameConfig::ToJson() const { return engine::toIndentedJson(*this); }
void GameConfig::ReadJson(std::string_view json) { engine::readJson(json, *this); }

int GameConfig::GetCharacterLimit(TextInputLimit limit) const {
    using enum TextInputLimit;
    switch (limit) {
        case Default:
            return defaultCharacterLimit;
        case CompanyName:
            return companyNameCharacterLimit;
        case PlayerName:
            return playerNameCharacterLimit;
        case GameName:
            return gameNameCharacterLimit;
        case EngineName:
            return engineNameCharacterLimit;
        case ConsoleName:
            return consoleNameCharacterLimit;
        case None:
            break;
    }
    return std::numeric_limits<int>::max();
}

engine::Color GameConfig::GetAudienceColor(std::string_view audience) const {
    if (audience == Audience::young) return audienceColorY;
    if (audience == Audience::everyone) return audienceColorE;
    if (audience == Audience::mature) return audienceColorM;
    log_.Error("Failed to find proper color for audience " + std::string(audience));
    return {};
}

// --- pictures

const std::map<std::string, std::string, std::less<>>& GameConfig::PictureFiles() const {
    if (pictureFiles_.empty())
        pictureFiles_ = engine::fromJson<std::map<std::string, std::string, std::less<>>>(
            assets_->text("data/pictures.json").value_or("{}"));
    return pictureFiles_;
}

GameConfig::Icon GameConfig::GetIconByName(std::string_view name) const {
    const auto found = PictureFiles().find(name);
    return found == PictureFiles().end() ? nullptr : pictures_->find(found->second);
}

GameConfig::Icon GameConfig::GetSpriteByName(std::string_view name) const {
    const Icon icon = GetIconByName(name);
    if (!icon) log_.Error("Failed to find sprite with name " + std::string(name) + " in database");
    return icon;
}

GameConfig::Icon GameConfig::GetReported(const std::string& name, std::string_view kind) const {
    const Icon icon = GetIconByName(name);
    if (!icon) log_.Error("Failed to find " + std::string(kind) + " sprite with name " + name);
    return icon;
}

GameConfig::Icon GameConfig::GetGenreIcon(std::string_view genreId) const {
    return GetSpriteByName("icon_genre_" + lower(genreId));
}
GameConfig::Icon GameConfig::GetGenreIcon(const GameGenreType* genre) const {
    return genre ? GetGenreIcon(genre->id) : nullptr;
}

GameConfig::Icon GameConfig::GetGenreIconSVG(std::string_view genreId) const {
    return GetIconByName("icon_genre_" + lower(genreId));
}
GameConfig::Icon GameConfig::GetGenreIconSVG(const GameGenreType* genre) const {
    return genre ? GetGenreIconSVG(genre->id) : nullptr;
}

GameConfig::Icon GameConfig::GetAudienceIcon(std::string_view targetAudience) const {
    return GetIconByName("icon_audience_" + lower(targetAudience));
}

static std::string pictureNameOfTopic(std::string_view topicId) {
    return lower(topicId == "Rythm" ? "Rhythm" : topicId);
}
GameConfig::Icon GameConfig::GetTopicIconSprite(std::string_view topicId) const {
    return GetSpriteByName("icon_topic_" + pictureNameOfTopic(topicId));
}
GameConfig::Icon GameConfig::GetTopicIconSprite(const TopicType* topic) const {
    if (topic) return GetTopicIconSprite(topic->id);
    log_.Error("topicType == null");
    return nullptr;
}

GameConfig::Icon GameConfig::GetGraphicStyleIcon(std::string_view featureId) const {
    const std::string id = lower(featureId);
    const std::string kind = boost::contains(id, "2d")   ? "icon_graphic2d"
                             : boost::contains(id, "3d") ? "icon_graphic3d"
                                                         : "icon_graphic1d";
    const Icon version = GetIconByName(kind + "_" + id.substr(id.rfind(' ') + 1));
    return version ? version : GetIconByName(kind);
}

GameConfig::Icon GameConfig::GetEngineIcon(int engineId) const {
    return GetSpriteByName("icon_game_engine" + std::to_string(unsigned(engineId) % 4));
}

GameConfig::Icon GameConfig::GetGameBox(const GameGenreType* genre) const {
    return GetSpriteByName("box_" + lower(genre ? std::string_view(genre->id) : "none"));
}
GameConfig::Icon GameConfig::GetTopicEmblem(const TopicType* topic) const {
    return GetSpriteByName("cover_" + (topic ? pictureNameOfTopic(topic->id) : "none"));
}

GameConfig::Icon GameConfig::GetPlatformIcon(std::string_view platformImageId) const {
    return platformImageId.empty() ? nullptr : GetReported(platformIconName(platformImageId), "platform");
}

GameConfig::Icon GameConfig::FindPlatformIcon(std::string_view imageId) const {
    return GetIconByName(platformIconName(imageId));
}

GameConfig::Icon GameConfig::GetAchievementIcon(std::string_view achievementId) const {
    return GetReported("achievement_" + lower(achievementId), "achievement");
}

static std::string projectName(std::string_view iconUri) {
    std::string name(iconUri);
    boost::erase_all(name, "./images/projectIcons/superb/");
    boost::erase_all(name, ".png");
    return name;
}
GameConfig::Icon GameConfig::GetProjectIcon(std::string_view iconUri) const {
    return GetIconByName(projectName(iconUri));
}
GameConfig::Icon GameConfig::GetPanel(std::string_view name) const {
    return GetIconByName("panel_" + lower(projectName(name)));
}

GameConfig::Icon GameConfig::GetTrainingIcon(std::string_view trainingPrefix) const {
    if (trainingPrefix == "t") return GetSpriteByName("icon_technology");
    if (trainingPrefix == "d") return GetSpriteByName("icon_design");
    if (trainingPrefix == "s") return GetSpriteByName("icon_speed");
    if (trainingPrefix == "r") return GetSpriteByName("icon_research");
    log_.Error("Failed to find training icon for '" + std::string(trainingPrefix) + "'");
    return nullptr;
}

GameConfig::Icon GameConfig::GetFace(const Character& character) const {
    return GetFace(character.getOrientation(), character.flags.head);
}
GameConfig::Icon GameConfig::GetFace(CharacterOrientation orientation, int headId) const {
    const std::string side = orientation == CharacterOrientation::NW ? "nw" : "se";
    return pictures_->find("images/faces/" + side + "_head" + std::to_string(headId));
}

GameConfig::Icon GameConfig::GetFeatureIcon(const ResearchItem& item) const {
    return item.isGraphicStyle() ? GetGraphicStyleIcon(item.id)
                                 : GetIconByName("icon_feature_" + lower(item.id));
}
GameConfig::Icon GameConfig::GetSVGForResearchCategory(ResearchCategory category) const {
    return GetIconByName("icon_category_" + lower(category));
}
GameConfig::Icon GameConfig::GetSVGForTrainingCategory(TrainingCategory category) const {
    return GetIconByName("icon_training_" + lower(category));
}
GameConfig::Icon GameConfig::GetSpriteForNotificationItem(NotificationIconType type) const {
    const Icon icon = GetIconByName("icon_notification_" + lower(type));
    if (!icon) log_.Error("IconType " + std::string(engine::nameOf(type)) + " not found in iconGraphics.");
    return icon;
}

}  // namespace Quorvane::KVT
