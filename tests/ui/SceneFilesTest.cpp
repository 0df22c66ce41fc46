#include "engine/scene/Scenes.h"
#include "shots/Prototypes.h"
#include "support/ApplicationTest.h"

// Most files are first read when their screen opens, so a slip in one would only show then.
TEST_F(ApplicationTest, EverySceneFileIsSound) {
    addBoards();
    engine::Object& hidden = root.addChild("hidden");
    hidden.setActive(false);
    for (const std::string& name : engine::scenes().names())
        EXPECT_NO_THROW(engine::scenes().make(name, hidden)) << name;
}
