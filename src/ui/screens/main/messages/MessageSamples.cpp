#include "ui/screens/main/messages/MessageSamples.h"

#include <algorithm>
#include <boost/algorithm/string/join.hpp>
#include <utility>

#include "common/panels/DeveloperGui.h"
#include "content/Topics.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"

namespace Quorvane::KVT {
namespace {

constexpr float sampleButtonHeight = 60;

// Writing an event changes the company, and many events need staff, games or engines to talk about. So while
// this object lives, a made-up company that has them all replaces the running one.
class SampleCompany {
public:
    SampleCompany() : running_(std::exchange(manager_.company, std::make_shared<Company>("Sample Games"))) {
        Company& company = *manager_.company;
        company.seedRandom(1);
        company.cash = 1'000'000;
        company.staff.push_back(company.CreateInitialCharacter("1"));
        company.staff.back()->name = "Ada Tester";
        company.engines = {std::make_shared<EngineType>()};
        company.engines.back()->name = "Sample Engine";
        company.flags.interviewSource = InterviewSource{"Sample Magazine", "Ben Tester", ""};
        company.currentGame = std::make_shared<Game>(company);
        company.currentGame->title = "Sample Quest";
        company.currentGame->topic = engine::service<Topics>().topics.front();
        company.currentGame->genre = engine::service<GameGenre>().Action;
        company.gameLog = {company.currentGame};
    }
    ~SampleCompany() { manager_.company = running_; }

    Company& Get() const { return *manager_.company; }

private:
    GameManager& manager_ = engine::service<GameManager>();
    const std::shared_ptr<Company> running_;
};

MessageSamples::Message writeEvent(const DecisionNotificationType& event, Company& company) {
    if (event.notification) return event.notification;
    if (event.getNotification) return event.getNotification(company, company.staff.back().get());
    return event.getNotificationGame ? event.getNotificationGame(company, *company.currentGame) : nullptr;
}

}  // namespace

void MessageSamples::Draw() {
    DrawStyles();
    DrawBrowser();
    // The dialog needs the room.
    if (panelNotifications_->IsNotificationVisible()) return;
    DrawIconPicker();
    DrawSideStack();
    if (gui_->button("Tutorial Overlay")) engine::service<PanelTutorial>().ShowSample();
}

// --- the dialog

void MessageSamples::DrawStyles() {
    gui_->row([&] {
        for (int number = 0; number <= int(NotificationStyle::RateApp); ++number)
            if (const auto style = NotificationStyle(number);
                gui_->button(engine::nameOf(style), sampleButtonHeight))
                ShowStyle(style);
    });
}

void MessageSamples::ShowStyle(NotificationStyle style) {
    using Icon = NotificationIconType;
    struct Sample {
        NotificationStyle style;
        Icon icon = Icon::Info;
        const char* image = "";
    };
    constexpr Sample samples[] = {{NotificationStyle::Illegal, Icon::IllegalActivities},
                                  {NotificationStyle::Research, Icon::TopicResearch, "Horror"},
                                  {NotificationStyle::PlatformRelease, Icon::IndustryNews, "pc"},
                                  {NotificationStyle::NewOffice, Icon::NewOffice}};
    const Sample* found = std::ranges::find(samples, style, &Sample::style);
    const Sample sample = found != std::end(samples) ? *found : Sample{style};
    const std::string text = boost::join(std::vector<std::string>(15, "Lorem Ipsum"), " ");
    panelNotifications_->Dismiss(nullptr);
    panelNotifications_->ShowNotification(std::string(engine::nameOf(style)), text, sample.image, false,
                                          sample.icon, [] {});
}

std::vector<MessageSamples::Message> MessageSamples::CollectPages() {
    const SampleCompany company;
    std::vector<Message> pages;
    const auto add = [&pages](const Message& message) {
        if (!message) return;
        for (const Message& page : Notification::split(std::make_shared<Notification>(*message)))
            pages.push_back(page);
    };
    auto& media = engine::service<Media>();
    for (const auto& story : media.allScheduledStories()) add(media.tell(story, company.Get()));
    for (const auto& event : engine::service<DecisionNotifications>().getAllNotificationsObjects())
        add(writeEvent(*event, company.Get()));
    return pages;
}

void MessageSamples::DrawBrowser() {
    if (debugNotifications_.empty()) debugNotifications_ = CollectPages();
    constexpr std::pair<const char*, int> steps[] = {
        {"(-10)", -10}, {"last (-1)", -1}, {"next (+1)", 1}, {"(+10)", 10}};
    gui_->row([&] {
        for (const auto& [name, step] : steps)
            if (gui_->button(name)) Browse(step);
        gui_->label("Notification: " + std::to_string(currentNotification_) + "/" +
                    std::to_string(debugNotifications_.size()));
    });
}

void MessageSamples::Browse(int step) {
    const int count = int(debugNotifications_.size());
    currentNotification_ = (currentNotification_ + step + count) % count;
    // Answers have no effects; they only close the dialog, also on a page that has a next one.
    panelNotifications_->ShowGenericNotification(debugNotifications_[std::size_t(currentNotification_)],
                                                 [this](int) { panelNotifications_->Dismiss(nullptr); });
    panelNotifications_->OnButtonSkipAnimation(true);
}

// --- the side stack

void MessageSamples::DrawIconPicker() {
    constexpr int iconCount = int(NotificationIconType::SoftwarePirate) + 1, iconsInRow = 7;
    for (int first = 0; first < iconCount; first += iconsInRow)
        gui_->row([&] {
            for (int number = first; number < std::min(first + iconsInRow, iconCount); ++number) {
                const auto icon = NotificationIconType(number);
                const std::string name(engine::nameOf(icon));
                if (gui_->button(icon == debugIconType_ ? " - " + name + " - " : name)) debugIconType_ = icon;
            }
        });
}

MessageSamples::Message MessageSamples::SpawnSample(bool isMandatory) {
    const auto sample = std::make_shared<Notification>("title", "text");
    sample->iconType = debugIconType_;
    sample->isMandatory = isMandatory;
    panelSideNotifications_->Spawn(sample);
    return sample;
}

void MessageSamples::DrawSideStack() {
    gui_->row([&] {
        if (gui_->button("Spawn")) SpawnSample(false);
        if (gui_->button("Spawn Mandatory")) SpawnSample(true);
        if (gui_->button("Spawn Choice")) SpawnSample(false)->options = {"OK", "GTFO"};
        if (gui_->button("Spawn Story")) {
            const Message story = SpawnSample(false);
            story->isStoryAlert = true;
            story->previewTextLocaKey = "Sales Record";
        }
        if (gui_->button("Spawn 2 Mand."))
            for (int i = 0; i < 2; ++i) SpawnSample(true);
        if (gui_->button("Save")) savedStack_ = panelSideNotifications_->Save();
        if (gui_->button("Load")) panelSideNotifications_->Load(savedStack_);
    });
}

}  // namespace Quorvane::KVT
