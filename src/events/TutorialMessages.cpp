#include "events/TutorialMessages.h"

#include "content/data/DataCheck.h"

namespace Quorvane::KVT {

TutorialMessages::TutorialMessages() {
    engine::forEachMember(*this, [](std::string_view name, TutorialMessage& message) { message.id = name; });
}

std::vector<TutorialMessage> TutorialMessages::getAll() const {
    std::vector<TutorialMessage> all;
    engine::forEachMember(*this,
                          [&](std::string_view, const TutorialMessage& message) { all.push_back(message); });
    return all;
}

void checkData(const TutorialMessages& messages, DataCheck& check) {
    for (const TutorialMessage& message : messages.getAll()) {
        check.expect(!message.heading.empty(), message.id, "heading", "is missing");
        check.expect(!message.msg.empty(), message.id, "msg", "is missing");
    }
}

}  // namespace Quorvane::KVT
