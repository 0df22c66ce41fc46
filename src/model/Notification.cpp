#include "model/Notification.h"

#include <algorithm>
#include <numeric>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTTextTools.h"
#include "common/logging/Logger.h"
#include "content/Achievements.h"
#include "engine/core/Services.h"
#include "engine/data/DeepCopy.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/AchievementType.h"
#include "model/Company.h"
#include "model/games/BaseMission.h"
#include "simulation/GameFlags.h"

namespace Quorvane::KVT {

static const Common::Logger notificationLog("Quorvane.KVT.Notification");

Notification::Notification(std::string_view headerText, std::string_view body,
                           std::string_view buttonTextValue, double weeks)
    : header(headerText), text(body), buttonText{std::string(buttonTextValue)}, weeksUntilFired(weeks) {}

NotificationActionType::Data& Notification::addAction(std::string_view type) {
    return actions.emplace_back(NotificationActionType{std::string(type), {}}).data;
}

void Notification::adjustCash(double amount, std::string_view label) {
    auto& data = addAction("adjustCash");
    data.amount = amount;
    data.label = label;
}

void Notification::adjustHype(double value) { addAction("adjustHype").amount = value; }

void Notification::adjustFans(double value) { addAction("adjustFans").amount = value; }

void Notification::setFlag(std::string_view key, bool value) {
    auto& data = addAction("setFlag");
    data.key = key;
    data.value = value;
}

void Notification::activateAchievement(const AchievementType& achievement) {
    addAction("achivement").id = achievement.id;
}

static void earn(const std::string& id) {
    Achievements& achievements = engine::service<Achievements>();
    if (const AchievementType* achievement = achievements.getWidthId(id))
        achievements.activate(*achievement);
    else
        notificationLog.Error(Common::Logger::Channel::Channel13, "Achievement index: " + id + " not found!");
}

void Notification::applyActions(Company& company) const {
    for (const auto& [type, data] : actions) {
        if (type == "adjustCash")
            company.adjustCash(data.amount, data.label);
        else if (type == "adjustFans")
            company.adjustFans(KVTExtensions::RoundToInt(data.amount));
        else if (type == "setFlag")
            setFlag(company.flags, data.key, data.value);
        else if (type == "adjustHype")
            company.adjustHype(data.amount);
        else if (type == "achivement")
            earn(data.id);
        else if (engine::service<GameFlags>().DEBUG)
            notificationLog.Error("unknown type: " + type);
    }
}

void Notification::setFlag(CompanyFlagsType& companyFlags, std::string_view key, bool value) {
    using Flags = CompanyFlagsType;
    static constexpr std::pair<std::string_view, bool Flags::*> switches[] = {
        {"bailoutOffered", &Flags::bailoutOffered},
        {"multiPlatformOptimizeResearchAvailable", &Flags::multiPlatformOptimizeResearchAvailable},
        {"trainingV2Enabled", &Flags::trainingV2Enabled},
        {"trainingV3Enabled", &Flags::trainingV3Enabled},
        {"dTSpecialistTrainingEnabled", &Flags::dTSpecialistTrainingEnabled},
        {"contractsEnabled", &Flags::contractsEnabled},
        {"mediumContractsEnabled", &Flags::mediumContractsEnabled},
        {"largeContractsEnabled", &Flags::largeContractsEnabled},
        {"publishersEnabled", &Flags::publishersEnabled},
        {"visoriusAnnounced", &Flags::visoriusAnnounced},
    };
    const auto found = std::ranges::find(switches, key, [](const auto& entry) { return entry.first; });
    if (found != std::end(switches)) {
        companyFlags.*found->second = value;
        if (key == "contractsEnabled" && value) engine::service<Tutorial>().contractsUnlocked(0);
    } else if (key == "bailoutAmount") {
        companyFlags.bailoutAmount = 0;
    } else if (key == Media::flagPlaySystemAAnnounced) {
        if (companyFlags.playSystemAAnnounced) return;
        engine::service<Media>().createPlaySystemAFollowUp();
        companyFlags.playSystemAAnnounced = true;
    } else {
        notificationLog.Error("Invalid key: " + std::string(key));
    }
}

std::vector<std::shared_ptr<Notification>> Notification::split(const std::shared_ptr<Notification>& whole) {
    const auto texts = KVTExtensions::split(whole->text, pageBreak);
    if (texts.size() < 2) return {whole};
    std::vector<std::shared_ptr<Notification>> pages;
    Notification blank = engine::deepCopy(*whole);
    blank.text.clear();
    for (std::size_t i = 0; i < texts.size(); ++i) {
        const auto page = load(std::make_shared<Notification>(engine::deepCopy(blank)));
        page->text = texts[i];
        if (i < whole->buttonText.size()) page->buttonText = {whole->buttonText[i]};
        if (i + 1 < texts.size()) page->sourceId.clear(), page->options.clear();
        if (i > 0) page->actions.clear();  // applied once, with the first page
        page->isFirstPage = i == 0;
        if (i > 0) pages.back()->multiPageNext = page;
        pages.push_back(page);
    }
    return pages;
}

std::shared_ptr<Notification> Notification::load(std::shared_ptr<Notification> notification) {
    if (notification->buttonText.empty()) notification->buttonText = {std::string(tagDefaultButtonOK)};
    return notification;
}

NotificationCategory Notification::GetEffectiveCategory() const {
    using enum NotificationCategory;
    if (category != Default) return category;
    if (IsDecisionNotification()) return Events;
    switch (iconType) {
        case NotificationIconType::IndustryNews:
            return IndustryNews;
        case NotificationIconType::PlatformRelease:
            return PlatformNews;
        case NotificationIconType::GameReport:
            return GameReports;
        case NotificationIconType::Unlock:
            return NewResearchAvailable;
        default:
            return Others;
    }
}

NotificationStyle Notification::GetStyleFromIcon(NotificationIconType icon) {
    using enum NotificationStyle;
    switch (icon) {
        case NotificationIconType::IllegalActivities:
        case NotificationIconType::MoneyRelated:
        case NotificationIconType::MoneyRelatedPenalty:
        case NotificationIconType::SoftwarePirate:
            return Illegal;
        case NotificationIconType::NewOffice:
            return NewOffice;
        case NotificationIconType::Tutorial:
            return Tutorial;
        case NotificationIconType::GameReview:
            return Review;
        case NotificationIconType::TopicResearch:
            return Research;
        case NotificationIconType::PlatformRelease:
            return PlatformRelease;
        default:
            return Info;
    }
}

int Notification::GetDefaultOption() const { return std::max(0, int(options.size()) - 1); }

std::string Notification::ToString() const {
    auto start = KVTExtensions::splitCharacters(text);
    start.resize(20);
    return KVTExtensions::format("Notification(id: {0}, header: {1}, text: {2}, isMandatory: {3})", id,
                                 header, std::accumulate(start.begin(), start.end(), std::string()),
                                 isMandatory ? "True" : "False");
}

}  // namespace Quorvane::KVT
