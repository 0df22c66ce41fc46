#include "events/Story.h"

namespace Quorvane::KVT {

void checkData(const std::vector<Story>& stories, DataCheck& check) {
    for (const Story& story : stories) {
        check.id(story.id, story.id);
        check.expect(!story.text.empty(), story.id, "text", "is missing");
        check.expect(story.date >= Date{1, 1, 1}, story.id, "date", "lies before the first week");
        check.expect(!story.until || *story.until > story.date, story.id, "until", "is over by then");
        check.expect(!story.until || story.text.find("{0}") != story.text.npos, story.id, "until",
                     "the text doesn't tell it");
    }
}

}  // namespace Quorvane::KVT
