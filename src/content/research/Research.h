#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "content/research/ResearchCategory.h"
#include "content/research/ResearchItems.h"
#include "engine/core/Ref.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class GameManager;
class General;
class LevelCalculator;
class Tutorial;

// The research catalogue. Its items are made once; companies, engines and games hold on to them, and their
// experience changes during play.
class Research : public ResearchItems, public engine::Tracked {
public:
    using Items = std::vector<Item>;

    static constexpr int TOPICS_VISIBLE = 4;
    static constexpr int FACTOR_FOR_NEW_COMBINATIONS = 2;
    static constexpr std::string_view subCategoryDRM = "DRM", categoryDRM = "DRM";
    static const std::vector<ResearchCategory> categoryOrder;

    void Initialize();  // once, after the research file was read
    void OnInitializeLoca();

    const Items& getAllItems() const { return allItems_; }
    const Items& bigProjects() const { return bigProjectsList_; }
    const Items& DRMItems() const { return drmItems_; }
    Items BasicItems() const { return {ResearchTopicItem, CustomEngine}; }
    Items engineItems() const { return featuresOf(ResearchCategory::Engine); }
    Items gameplayItems() const { return featuresOf(ResearchCategory::Gameplay); }
    Items storyItems() const { return featuresOf(ResearchCategory::Story); }
    Items dialogItems() const { return featuresOf(ResearchCategory::Dialogues); }
    Items levelDesignItems() const { return featuresOf(ResearchCategory::LevelDesign); }
    Items aiItems() const { return featuresOf(ResearchCategory::AI); }
    Items worldDesignItems() const { return featuresOf(ResearchCategory::WorldDesign); }
    Items graphicItems() const { return featuresOf(ResearchCategory::Graphic); }
    Items soundItems() const { return featuresOf(ResearchCategory::Sound); }
    Items SpecialItems() const;
    // What every company has without research.
    Items StartEngineParts() const { return {textGraphics, TwoDGraphicsV1, simpleSounds}; }

    std::optional<Items> GetByCategory(ResearchCategory category) const;
    std::optional<std::string> GetCategoryDisplayName(ResearchCategory category) const;
    ResearchCategory GetCategory(const ResearchItem* item) const;
    ResearchCategory GetCategory(std::string_view category) const;

    static int getPointsCost(const ResearchItem& item) { return item.getPointsCost(); }
    static double getDuration(const ResearchItem& item) { return item.getDuration(); }
    static double getDevCost(const ResearchItem& item, const Game& game) { return item.getDevCost(game); }
    static double getResearchCost(const ResearchItem& item) { return item.getResearchCost(); }
    static double getEngineCost(const ResearchItem& part) { return part.getEngineCost(); }
    static int getEnginePoints(const ResearchItem& part) { return part.getEnginePoints(); }

    // Adds newly unlocked items to the company's available research, and tells the player.
    void checkForNewResearch();
    void _checkForNewLabResearch(Company& company);

    Item DRMV1, DRMV2, DRMV3, DRMV4, DRMV5, DRMV6;

private:
    Items featuresOf(ResearchCategory category) const;
    void makeDrmItems();
    void attachRules();
    void attachStaticRules();
    void attachLevelRules();
    void attachCompanyRules();
    void attachLabRules();
    void attachCompanyProjectRules();
    void attachGameProjectRules();

    static inline const Common::Logger log_{"Quorvane.KVT.Research"};
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<LevelCalculator> levelCalculator_;
    engine::Inject<Tutorial> tutorial_;
    Items allItems_, bigProjectsList_, drmItems_;
};

}  // namespace Quorvane::KVT
