#include "engine/host/ComponentList.h"

#include "engine/demonstration/Demonstration.h"
#include "engine/motion/Animator.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollFade.h"
#include "engine/ui/TextField.h"
#include "engine/world/WorldView.h"

namespace engine {

void listComponents(ComponentTypes& types) {
    types.add<Canvas>("Canvas");
    types.add<CanvasGroup>("CanvasGroup");
    types.add<Mask>("Mask");

    types.add<Image>("Image");
    types.add<Box>("Box");
    types.add<TouchArea>("TouchArea");
    types.add<Label>("Label");

    types.add<Row>("Row");
    types.add<Column>("Column");
    types.add<Grid>("Grid");
    types.add<LayoutElement>("LayoutElement");
    types.add<SizeFitter>("SizeFitter");

    types.add<Button>("Button");
    types.add<Toggle>("Toggle");
    types.add<ToggleGroup>("ToggleGroup");
    types.add<Slider>("Slider");
    types.add<ScrollView>("ScrollView");
    types.add<ScrollFade>("ScrollFade");
    types.add<TextField>("TextField");

    types.add<Animator>("Animator");

    types.add<Sprite>("Sprite");
    types.add<WorldLayer>("WorldLayer");

    types.add<Demonstration>("Demonstration");
    types.add<Draggable>("Draggable");
    types.add<Place>("Place");
}

}  // namespace engine
