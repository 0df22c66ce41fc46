#include "shots/LabelCheck.h"

#include "engine/scene/Scenes.h"
#include "engine/services/Files.h"
#include "support/HostTest.h"

TEST_F(HostTest, TheLabelCheckNamesEachKindOfFaultAndNothingElse) {
    const std::pair<std::string, std::string> cases[] = {
        {R"(<Label size="100, 24" wraps="false" text="Shrinks a bit" />)", ""},
        {R"(<Label size="100, 44" wraps="false" text="Takes a second line" />)", ""},
        {R"(<Label size="100, 24" wraps="false" text="Has no room for a second" />)", "is cut off"},
        {R"(<Label size="60, 90" text="Unbreakable" />)", "is cut off"},
        {R"(<Label size="100, 8" text="Flat" />)", "overflows its box"},
        {R"(<Column size="50, 40"><Label wraps="false" text="Wider than that" /></Column>)",
         "overflows its box"},
        {R"(<Mask size="50, 40"><Label size="200, 30" align="MiddleCenter" text="Wider than that" /></Mask>)",
         "is clipped"},
        {R"(<Label at="-40, 0" size="100, 30" text="Caption to" /><Label at="25, 0" size="50, 30" text="Figure" />)",
         "runs into \"Figure\""},
        {R"(<Label size="100, 30" scale="0.5, 0.5" fontSize="20" text="Small" />)", "is drawn at 10 px"},
        {R"(<Label size="100, 30" fontSize="9" text="Unseen" color="#00000000" />)", ""},
    };
    int number = 0;
    for (const auto& [element, fault] : cases) {
        const TemporaryFolder scenes;
        const std::string name = "Case" + std::to_string(++number);
        engine::Files(scenes.path).write(name + ".xml", "<Canvas>" + element + "</Canvas>");
        engine::scenes().addFolder(scenes.path);
        engine::Object& canvas = engine::scenes().make(name, root);
        host.frame();
        const auto found = findLabelFaults();
        canvas.setActive(false);
        ASSERT_EQ(found.size(), fault.empty() ? 0u : 1u) << element;
        if (!fault.empty()) {
            EXPECT_NE(found[0].find(fault), std::string::npos) << found[0];
        }
    }
}
