#include <algorithm>

#include "app/Analytics.h"
#include "app/GameConfig.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/Knowledge.h"
#include "content/Topics.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/Zone.h"
#include "model/ports/ICharacterView.h"
#include "model/ports/IOffice.h"
#include "model/staff/Character.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// Research and training: one person, one job.
namespace Quorvane::KVT {

using KVTExtensions::findById;
using KVTExtensions::format;
using KVTExtensions::localize;

// --- starting

std::shared_ptr<Character> GameManager::findSelectedResearcher() const {
    auto researcher = company->getStaffById(uiSettings.selectedChar);
    if (!researcher) log_.Error(Common::Logger::Channel4, "No worker selected for research");
    return researcher;
}

void GameManager::payResearchItemCost(const ResearchItem& item) {
    company->researchPoints -= Research::getPointsCost(item);
    office_->updatePoints();
    if (const double cost = Research::getResearchCost(item); cost != 0)
        company->adjustCash(-cost, item.NameLocalized());
}

static GameManager::Item makeEntry(const ResearchItem& item, std::string_view type, double duration) {
    const auto entry = std::make_shared<ResearchItem>();
    entry->id = item.id;
    entry->type = type;
    entry->duration = duration;
    entry->isTraining = item.isTraining;
    return entry;
}

void GameManager::doResearch(const ResearchItem& item, std::string_view type) {
    const auto researcher = findSelectedResearcher();
    if (!researcher) return;
    payResearchItemCost(item);
    const Item entry = makeEntry(item, type, Research::getDuration(item));
    entry->progressColor = item.progressColor;
    startResearch(*researcher, entry);
    kvt_->fire(*this, KVT::eventKeys::gameplay::researchStarted, *company, *research_);
}

void GameManager::researchTopic(const TopicType& topic) {
    const auto researcher = findSelectedResearcher();
    if (!researcher) return;
    const ResearchItem& item = *research_->ResearchTopicItem;
    payResearchItemCost(item);
    const Item entry = makeEntry(item, "research", item.duration.value_or(0));
    entry->topicId = topic.id;
    startResearch(*researcher, entry);
    kvt_->fire(*this, KVT::eventKeys::gameplay::researchStarted, *company, *research_);
}

void GameManager::codingContest(const ResearchItem& item, std::string_view type) {
    if (const auto researcher = findSelectedResearcher())
        startResearch(*researcher, makeEntry(item, type, item.duration.value_or(0)));
}

void GameManager::startResearch(Character& researcher, const Item& entry) {
    currentResearches.push_back(entry);
    researcher.startWorking();
    researcher.state = CharacterState::Researching;
    entry->staffId = researcher.id;
    researcher.currentResearch = entry;
    researcher.currentFeature = nullptr;
    researcher.resetLeftOverPoints();
    office_->getCharacterOverlay(researcher, false)->startResearching();
    ICharacterWidget* const widget = researcher.GetWidgetCharacterOverlay();
    if (!widget || widget->IconState() == CharacterIconState::NewlyHired) return;
    widget->SetIconState(!entry->isTraining          ? CharacterIconState::Research
                         : entry->id == "postMortem" ? CharacterIconState::GameReport
                                                     : CharacterIconState::Train);
}

// --- finishing

GameManager::Item GameManager::findResearchOf(const Character& researcher) const {
    return KVTExtensions::find(currentResearches,
                               [&](const Item& entry) { return entry->staffId == researcher.id; });
}

void GameManager::increaseResearchProgress(Character& researcher, double progress) {
    const Item entry = findResearchOf(researcher);
    if (!entry) {
        log_.Error(
            "increaseResearchProgress() - researchTemp == null. Fatal error. Invoking "
            "researcher.endWorking() "
            "in an attempt to make the worker reach a sane state.");
        return researcher.endWorking();
    }
    entry->progress = std::clamp(entry->progress + progress, 0.0, 1.0);
    if (entry->progress < 1) return;
    if (currentFeature || currentEngineDev)
        finishResearch(researcher);
    else
        researcher.endWorking();  // finishes once the member's animation has ended
}

void GameManager::finishResearch(Character& researcher) {
    office_->playWaterCooler();
    const Item entry = findResearchOf(researcher);
    if (!entry)
        return log_.Error(
            "item == null. Failed to find research item in currentResearches for researcher.name: " +
            researcher.name + ", researcher.id: " + researcher.id);
    office_->getCharacterOverlay(researcher, false)->finishResearching();
    researcher.state = CharacterState::Idle;
    std::erase(currentResearches, entry);
    researcher.currentResearch = nullptr;
    if (entry->type == "training" || entry->type == "specialTraining")
        finishTraining(researcher, *entry);
    else if (entry->id == research_->ResearchTopicItem->id)
        finishTopicResearch(researcher, *entry);
    else
        finishItemResearch(researcher, *entry);
}

void GameManager::finishTopicResearch(Character& researcher, const ResearchItem& entry) {
    const auto topic = findById(engine::service<Topics>().topics, entry.topicId);
    if (!topic) return log_.Error("Failed to retrieve topic with id: " + entry.id);
    announceResearch(researcher, topic->NameLocalized(),
                     {.text = format(localize("You have successfully researched a new topic: '{0}'."),
                                     topic->NameLocalized()),
                      .icon = NotificationIconType::TopicResearch,
                      .image = topic->id});
    Common::CommonExtensions::AddIfNotContains(company->topics, topic);  // an event may have added it
    completeResearch(entry);
}

void GameManager::finishItemResearch(Character& researcher, const ResearchItem& entry) {
    const Item item = findById(company->availableResearch, entry.id);
    if (!item)
        return log_.Error(
            "researchType == null. Failed to find item in company.availableResearch for item with id: " +
            entry.id);
    std::erase(company->availableResearch, item);
    company->researchCompleted.push_back(item);
    if (company->researchCompleted.size() == 1) analytics_->tagEvent("first research", {{"id", item->id}});
    const std::string name = item->NameLocalized();
    announceResearch(researcher, name,
                     {.text = format(localize("You have successfully researched '{0}'."), name),
                      .icon = NotificationIconType::Research});
    if (item == research_->CustomEngine)
        tutorial_->researchedCustomEngine();
    else if (item->getEnginePoints() != 0)
        tutorial_->researchedEnginePart();
    if (item->complete) item->complete(*company);
    completeResearch(*item);
}

// A message in the garage, a speech bubble in an office.
void GameManager::announceResearch(Character& researcher, std::string_view name, const Draft& draft) {
    constexpr double volume = 0.3;
    if (company->currentLevel > 1) {
        sayCompleted(researcher, name);
        if (company->flags.currentZone == Zone::office) sound_->playSoundOnce("research", volume);
        return;
    }
    const auto news = write(draft);
    news->header = localize("Research complete", "heading");
    news->sound = "research";
    news->volume = volume;
    company->notifications.push_back(news);
}

void GameManager::sayCompleted(Character& researcher, std::string_view name) {
    const std::string text = localize("Completed: ", "research is completed, research name is added");
    office_->getCharacterOverlay(researcher, false)
        ->saySomething(text + std::string(name), gameConfig_->GetSpeechBubbleDurationMiliSeconds());
}

void GameManager::completeResearch(const ResearchItem& item) {
    kvt_->fire(*this, KVT::eventKeys::gameplay::researchCompleted, *company, item);
    research_->checkForNewResearch();
    autoSave();
}

void GameManager::finishTraining(Character& researcher, const ResearchItem& entry) {
    const Item training = findById(training_->getAllTrainings(), entry.id);
    if (!training) return log_.Error("Failed to retrieve training with id: " + entry.id);
    researcher.finishTraining(training.get(), gameTime);
    if (training->completeTraining) training->completeTraining(researcher);
    if (training->isSkillTraining) knowledge_->setTrainingKnowledge(*training);
    if (training->id != "postMortem") sayCompleted(researcher, localize(training->name));
    kvt_->fire(*this, KVT::eventKeys::gameplay::trainingFinished, researcher, *training);
    research_->checkForNewResearch();
    autoSave();
    showPendingNotifications();
}

}  // namespace Quorvane::KVT
