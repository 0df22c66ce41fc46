#include "events/MediaNotification.h"

#include <algorithm>
#include <array>
#include <filesystem>

#include "content/platforms/Platforms.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

// The picture of a platform bears its id.
static void checkPlatform(const MediaNotification& story, DataCheck& check) {
    static constexpr std::array neverSold = {"PlaysystemA", "visorius"};
    const std::string id = std::filesystem::path(story.image).stem().string();
    const auto platforms = engine::service<Platforms>().allPlatforms();
    const auto platform = std::ranges::find(platforms, id, [](const auto& entry) { return entry->id; });
    if (platform != platforms.end())
        check.expect(story.text.find((*platform)->name) != story.text.npos, story.id, "text",
                     "\"" + (*platform)->name + "\" is expected, as on the market");
    else if (story.icon == NotificationIconType::PlatformRelease)
        check.expect(std::ranges::count(neverSold, id) > 0, story.id, "image", "shows no known platform");
}

void checkData(const std::vector<MediaNotification>& stories, DataCheck& check) {
    for (const MediaNotification& story : stories) {
        check.id(story.id, story.id);
        check.expect(!story.text.empty(), story.id, "text", "is missing");
        check.expect(story.date >= Date{1, 1, 1}, story.id, "date", "lies before the first week");
        check.expect(!story.until || *story.until > story.date, story.id, "until", "is over by then");
        check.expect(!story.until || story.text.find("{0}") != story.text.npos, story.id, "until",
                     "the text doesn't tell it");
        checkPlatform(story, check);
    }
    // Media completes the texts of these, and research waits for the last two.
    for (const char* id : {"gameEndNotification", "mboxOne", "mboxOnePs4", "ps4", "mboxNext", "ps5",
                           "TargetAudiences", "MarketingStory"})
        check.expect(std::ranges::count(stories, id, &MediaNotification::id) > 0, id, "", "is missing");
}

}  // namespace Quorvane::KVT
