#include <fstream>

#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "support/HostTest.h"
#include "ui/toolkit/selection/SelectionListController.h"

namespace Quorvane::KVT {
namespace {

// Shows a word. "!word" always toggles, "?word" refuses, "a:word" belongs to group a.
struct WordItem : AbstractSelectionItem<std::string> {
    bool IsSelectable() override { return Content()[0] != '?'; }

protected:
    void OnSetContent(const std::string& word, const std::any&) override {
        if (word[0] == '!') toggleModeOverride = ToggleModeOverride::OverrideToTrue;
        if (word[1] == ':') multiSelectionGroup = word[0];
    }
};

struct SelectionListTest : HostTest {
    SelectionListTest() {
        engine::scenes().types.add<WordItem>("WordItem");
        std::ofstream(folder.path / "Words.xml") << R"(
            <Canvas><Column id="words"/><Column id="more"/><WordItem id="word"/></Canvas>)";
        files = std::make_unique<engine::Scenes>(folder.path);
        files->types = engine::scenes().types;
        engine::Object& canvas = files->make("Words", root);
        words = canvas.findPath("words");
        more = canvas.findPath("more");
        word = canvas.findPath("word")->get<WordItem>();
        list.OnItemDeselectedCallback.add(&list,
                                          [this](WordItem& item) { log += "-" + item.Content() + " "; });
    }
    void fill(engine::Object& content, std::vector<std::string> values, SelectionListParams options = {},
              float delay = 0) {
        list.Populate(
            *word, content, std::move(values), delay,
            [this](WordItem& item) { log += "+" + item.Content() + " "; }, options);
    }
    std::string shown(const engine::Object& content) {
        std::string text;
        for (WordItem* item : content.all<WordItem>())
            text += item->Content() + (item->IsSelected() ? "* " : " ");
        return text;
    }
    std::string afterClicks(std::initializer_list<int> clicks) {
        log.clear();
        for (const int index : clicks) words->all<WordItem>()[index]->OnItemClicked();
        return log;
    }

    std::unique_ptr<engine::Scenes> files;
    engine::Ref<engine::Object> words, more;
    engine::Ref<WordItem> word;
    SelectionListController<WordItem> list;
    std::string log;
};

TEST_F(SelectionListTest, ChoosesBySingleToggledAndGroupedRules) {
    fill(*words, {"one", "two", "!own", "?no"});
    EXPECT_EQ(afterClicks({0, 0, 1, 3}), "+one +one -one +two ");
    EXPECT_EQ(afterClicks({2, 2}), "-two +!own -!own ");

    list.IsToggleModeEnabled = true;
    fill(*words, {"one", "two"});
    EXPECT_EQ(afterClicks({0, 0, 0, 1}), "+one -one +one -one +two ");

    list.IsToggleModeEnabled = false;
    list.IsGroupSelectionModeEnabled = true;
    fill(*words, {"a:one", "a:two", "b:one"});
    EXPECT_EQ(afterClicks({0, 2, 0, 1}), "+a:one +b:one -a:one +a:two ");
    EXPECT_EQ(shown(*words), "a:one a:two* b:one* ");
    list.IsToggleModeEnabled = true;
    EXPECT_EQ(afterClicks({1, 1}), "-a:two +a:two ");
}

TEST_F(SelectionListTest, BeginsAtItsStartAgain) {
    auto& view = words->parent()->addChild("view").add<engine::ScrollView>();
    view.object().makeRect().sizeDelta = {100, 100};
    words->setParent(view.object());
    view.content = words;
    words->rect()->sizeDelta = {100, 500};
    driver.frames(1);
    view.setNormalizedPosition({0, 0.5f});
    ASSERT_FLOAT_EQ(view.normalizedPosition().y, 0.5f);
    fill(*words, {"one"});
    EXPECT_FLOAT_EQ(view.normalizedPosition().y, 1);
}

TEST_F(SelectionListTest, UsesItsEntriesAgainWithoutTheirOldRules) {
    fill(*words, {"!own", "two"}, {.autoSelectFirstItem = true});
    EXPECT_EQ(log, "+!own ");
    const WordItem* last = words->all<WordItem>().back();
    fill(*words, {"one"});
    EXPECT_EQ(shown(*words), "one ");
    EXPECT_EQ(words->all<WordItem>().front(), last);
    fill(*words, {"one", "two"});
    EXPECT_EQ(afterClicks({1, 1}), "+two +two ") << "it toggled when it showed !own";
}

TEST_F(SelectionListTest, LetsEntriesAppearOneAfterTheOther) {
    fill(*words, {"one", "two", "three"}, {}, 0.1f);
    EXPECT_EQ(shown(*words), "one ");
    driver.wait(0.12);
    EXPECT_EQ(shown(*words), "one two ");
    fill(*more, {"four", "five"}, {.stopRunningCoroutines = false, .clearContentChildren = false}, 0.1f);
    driver.wait(0.2);
    EXPECT_EQ(shown(*words) + "| " + shown(*more), "one two three | four five ");

    fill(*words, {"one", "two"}, {}, 0.1f);
    fill(*more, {"four"}, {}, 0.1f);
    driver.wait(0.2);
    EXPECT_EQ(shown(*words), "one ") << "filling a list anew ends its earlier fills";

    SelectionListController<WordItem> other;
    fill(*words, {"one", "two"}, {}, 0.1f);
    other.Populate(*word, *more, {"five"}, 0.1f, {});
    driver.wait(0.2);
    EXPECT_EQ(shown(*words), "one two ") << "another list has no say in it";
}

}  // namespace
}  // namespace Quorvane::KVT
