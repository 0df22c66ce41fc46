#include "events/MediaNotification.h"

#include <algorithm>

namespace Quorvane::KVT {

void checkData(const std::vector<MediaNotification>& stories, DataCheck& check) {
    for (const MediaNotification& story : stories) {
        check.id(story.id, story.id);
        check.expect(!story.text.empty(), story.id, "text", "is missing");
        check.expect(story.date >= Date{1, 1, 1}, story.id, "date", "lies before the first week");
        check.expect(!story.until || *story.until > story.date, story.id, "until", "is over by then");
        check.expect(!story.until || story.text.find("{0}") != story.text.npos, story.id, "until",
                     "the text doesn't tell it");
    }
    // Media completes the texts of these, and research waits for the last two.
    for (const char* id : {"gameEndNotification", "mboxOne", "mboxOnePs4", "ps4", "mboxNext", "ps5",
                           "TargetAudiences", "MarketingStory"})
        check.expect(std::ranges::count(stories, id, &MediaNotification::id) > 0, id, "", "is missing");
}

}  // namespace Quorvane::KVT
