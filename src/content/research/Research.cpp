#include "content/research/Research.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

using KVTExtensions::concat;
using KVTExtensions::format;
using KVTExtensions::localize;

static_assert(sizeof(ResearchItems) ==
                  engine::reflection::names<ResearchItems>.size() * sizeof(ResearchItems::Item),
              "REFLECT lacks an item, which would never be read");

const std::vector<ResearchCategory> Research::categoryOrder = {
    ResearchCategory::Engine,      ResearchCategory::Gameplay,    ResearchCategory::Story,
    ResearchCategory::Dialogues,   ResearchCategory::LevelDesign, ResearchCategory::AI,
    ResearchCategory::WorldDesign, ResearchCategory::Graphic,     ResearchCategory::Sound};

void Research::Initialize() {
    if (GameController* controller = GameController::Instance())
        controller->OnInitializeLoca.add<&Research::OnInitializeLoca>(this);
    makeDrmItems();
    attachRules();
    bigProjectsList_ = {AAAMarketingCampaign,
                        AAACustomHardware,
                        ownConvention,
                        opportunityInternet,
                        grid,
                        ThreeDGraphicsV6Project,
                        ThreeDGraphicsV7PRoject,
                        sublicenseEngines,
                        hardware,
                        MMO,
                        AAA};
    allItems_ = BasicItems();
    for (const ResearchCategory category : categoryOrder) allItems_ = concat(allItems_, featuresOf(category));
    for (const Items& items : {SpecialItems(), {ProductPlacement1}, DRMItems()})
        allItems_ = concat(allItems_, items);
    OnInitializeLoca();
}

void Research::makeDrmItems() {
    drmItems_.clear();
    for (Item* slot : {&DRMV1, &DRMV2, &DRMV3, &DRMV4, &DRMV5, &DRMV6}) {
        const int version = int(drmItems_.size()) + 1;
        auto item = std::make_shared<ResearchItem>();
        item->id = "DRMV" + std::to_string(version);
        item->v = 2 * version;
        item->category = item->categoryDisplayName = categoryDRM;
        item->subCategory = subCategoryDRM;
        item->group = "drm";
        item->showXPGain = true;
        drmItems_.push_back(*slot = item);
    }
}

static void nameVersions(std::string_view pattern, const Research::Items& items) {
    for (std::size_t i = 0; i < items.size(); ++i) items[i]->name = format(localize(pattern), i + 1);
}

void Research::OnInitializeLoca() {
    nameVersions("2D Graphics V{0}",
                 {TwoDGraphicsV1, TwoDGraphicsV2, TwoDGraphicsV3, TwoDGraphicsV4, TwoDGraphicsV5});
    nameVersions("3D Graphics V{0}", {ThreeDGraphicsV1, ThreeDGraphicsV2, ThreeDGraphicsV3, ThreeDGraphicsV4,
                                      ThreeDGraphicsV5, ThreeDGraphicsV6, ThreeDGraphicsV7});
    nameVersions("Copy Protection V{0}", DRMItems());
}

Research::Items Research::SpecialItems() const {
    return {TargetAudience, MediumSizeGames, LargeSizeGames, Sequels,      CasualGames,
            Marketing,      MultiGenre,      expansionPack,  MultiPlatform};
}

// Features are what has a balance class. No list has simpleAI, so nobody can research it.
Research::Items Research::featuresOf(ResearchCategory category) const {
    const ResearchItems& all = *this;
    Items items;
    engine::forEachMember(all, [&](std::string_view, const Item& item) {
        if (item->v && item != simpleAI && GetCategory(item.get()) == category) items.push_back(item);
    });
    return items;
}

std::optional<Research::Items> Research::GetByCategory(ResearchCategory category) const {
    if (category == ResearchCategory::General) return BasicItems();
    if (category == ResearchCategory::Engine) return concat(engineItems(), DRMItems());
    if (Items items = featuresOf(category); !items.empty()) return items;
    log_.Error("Invalid category: " + std::string(engine::nameOf(category)));
    return {};
}

std::optional<std::string> Research::GetCategoryDisplayName(ResearchCategory category) const {
    switch (category) {
        case ResearchCategory::AI:
            return localize("A.I.");
        case ResearchCategory::Dialogues:
            return localize("Dialogues");
        case ResearchCategory::Engine:
            return localize("Engine");
        case ResearchCategory::Gameplay:
            return localize("Gameplay");
        case ResearchCategory::General:
            return localize("General");
        case ResearchCategory::Graphic:
            return localize("Graphic");
        case ResearchCategory::LevelDesign:
            return localize("Level Design");
        case ResearchCategory::Sound:
            return localize("Sound");
        case ResearchCategory::Story:
            return localize("Story/Quests");
        case ResearchCategory::WorldDesign:
            return localize("World Design");
        default:
            break;
    }
    log_.Error("Invalid category: " + std::string(engine::nameOf(category)));
    return {};
}

ResearchCategory Research::GetCategory(const ResearchItem* item) const {
    if (item) return GetCategory(item->category);
    log_.Error("item == null. Returning default category.");
    return ResearchCategory::General;
}

ResearchCategory Research::GetCategory(std::string_view category) const {
    if (category == "Story/Quests") return ResearchCategory::Story;
    if (category == "Dialogs") return ResearchCategory::Dialogues;
    if (category == "Artificial Intelligence") return ResearchCategory::AI;
    for (const auto general : {"Game Design", "Publishing", "Project Management", "Technology", "DRM"})
        if (category == general) return ResearchCategory::General;

    const std::string text(category);
    std::string name = text;
    std::erase(name, ' ');
    ResearchCategory result;
    if (engine::valueOf(name, result)) return result;
    log_.Error(text.empty() ? "category is null or empty. Failed to find ResearchCategory: "
                            : "Enum not defined for category " + text + ". Failed to find ResearchCategory");
    return ResearchCategory::General;
}

}  // namespace Quorvane::KVT
