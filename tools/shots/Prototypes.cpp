// Components for trying a control outside the game: shots scene PrototypePages
#include "Prototypes.h"

#include <cstdio>

#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Assets.h"
#include "engine/ui/Interface.h"
#include "model/ResearchItem.h"
#include "model/games/BaseMission.h"
#include "ui/screens/development/grid/SelectionItemResearch.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "ui/toolkit/widgets/WidgetDevelopmentStep.h"

namespace Quorvane::KVT {
namespace {

// Not the game's log, which the tool sends to a file.
void tellDeveloper(const std::string& text) { std::puts(text.c_str()); }

class UIPrototypeDevelopmentStage : public engine::Component {
public:
    void start() override {
        std::vector<std::shared_ptr<StageMission>> missions;
        for (const char* number : {"1", "2", "3"})
            missions.emplace_back(std::make_shared<StageMission>())->name =
                std::string("Research Item ") + number;
        Step().Populate(missions);
    }
    void update() override {
        if (!engine::interface().input.wentUp()) return;
        std::string values;
        for (const float value : Step().GetSliderValues())
            values += (values.empty() ? "" : ", ") + std::to_string(value);
        tellDeveloper("SliderValues: " + values);
    }

private:
    WidgetDevelopmentStep& Step() const { return *object().find<WidgetDevelopmentStep>(); }
};

class UIPrototypeSelectionList : public engine::Component {
public:
    engine::Ref<SelectionItemResearch> itemTemplate;
    engine::Ref<engine::Object> content;

    REFLECT(UIPrototypeSelectionList, itemTemplate, content);

    void enabled() override {
        std::vector<std::shared_ptr<ResearchItem>> items;
        for (int id = 0; id < 10; ++id) {
            ResearchItem& item = *items.emplace_back(std::make_shared<ResearchItem>());
            item.id = std::to_string(id);
            item.name = "ResearchItem" + std::to_string(id);
            item.v = 1;
        }
        list_.Populate(*itemTemplate, *content, items, 0, [](SelectionItemResearch& entry) {
            tellDeveloper("Selected item: " + entry.Content()->name);
        });
    }

private:
    SelectionListController<SelectionItemResearch> list_;
};

class PrototypeSubPanel : public AbstractSubPanel {
public:
    std::string_view Id() const override { return object().name; }
};

// Shows the first of the sub-panels below it.
template <class Controller>
class SubPanelPrototype : public engine::Component {
public:
    void start() override {
        const auto subPanels = object().template all<AbstractSubPanel>();
        controller.Initialize({subPanels.begin(), subPanels.end()}, *this);
        controller.ChangeToStart();
    }

protected:
    Controller controller;
};

class UIPrototypeSubMenus : public SubPanelPrototype<ControllerForSubMenus> {};

class UIPrototypePages : public SubPanelPrototype<ControllerForPages> {
public:
    engine::Ref<KVTButtonContainer> buttonNext;

    REFLECT(UIPrototypePages, buttonNext);

    void awake() override {
        buttonNext->SetCallback([this] { OnButtonNext(); });
    }

private:
    void OnButtonNext() {
        if (controller.IsFinalPage()) return tellDeveloper("Final page reached.");
        controller.ChangeToNextPage();
    }
};

}  // namespace
}  // namespace Quorvane::KVT

void addBoards() {
    using namespace Quorvane::KVT;
    engine::Scenes& scenes = engine::scenes();
    scenes.types.add<PrototypeSubPanel>("PrototypeSubPanel");
    scenes.types.add<UIPrototypeDevelopmentStage>("UIPrototypeDevelopmentStage");
    scenes.types.add<UIPrototypePages>("UIPrototypePages");
    scenes.types.add<UIPrototypeSelectionList>("UIPrototypeSelectionList");
    scenes.types.add<UIPrototypeSubMenus>("UIPrototypeSubMenus");
    // They are not shipped, so they are kept outside the game's assets.
    scenes.addFolder(engine::service<engine::Assets>().folders().front().parent_path() /
                     "tools/shots/boards");
}
