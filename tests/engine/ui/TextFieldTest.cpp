#include "engine/ui/TextField.h"

#include "engine/core/RectTransform.h"
#include "engine/services/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "support/HostTest.h"

namespace engine {
namespace {

struct TextFieldTest : HostTest {
    TextFieldTest() { host.frame(); }

    TextField& add(const char* name, float y) const {
        Object& object = root.findPath("canvas")->addChild(name);
        object.makeRect().sizeDelta = {600, 60};
        object.rect()->anchoredPosition.y = y;
        Object& caption = object.addChild("label");
        caption.makeRect().sizeDelta = {600, 60};
        TextField& field = object.add<TextField>();
        field.label = caption.add<Label>();
        return field;
    }
    Canvas& canvas = root.addChild("canvas").add<Canvas>();
    TextField &first = add("first", 100), &second = add("second", -100);
};

TEST_F(TextFieldTest, WhatIsTypedAppearsAtTheCaret) {
    driver.tap("first");
    driver.type("I <3 <b>Games");
    const Text& shown = first.label->shown();
    EXPECT_EQ(shown.plainText(), "I <3 <b>Games");
    for (int i = 0; i < 3; ++i) driver.press(Key::Left);
    driver.type("|");
    EXPECT_EQ(first.text(), "I <3 <b>Ga|mes");
    const Rect caret = shown.caret(2);
    interface().input.press(first.label->object().toWorld(caret.center()));
    interface().input.release(first.label->object().toWorld(caret.center()));
    interface().input.type("!");
    driver.frames(4);
    EXPECT_EQ(first.text(), "I !<3 <b>Ga|mes");
}

TEST_F(TextFieldTest, DeletesWhatIsSeenAsOneLetter) {
    const std::string family = "\U0001F468\u200D\U0001F469\u200D\U0001F467";
    driver.tap("first");
    driver.type("a" + family + family + "b");
    driver.press(Key::Left);
    driver.press(Key::Backspace);
    EXPECT_EQ(first.text(), "a" + family + "b");
    driver.press(Key::Left);
    driver.press(Key::Delete);
    EXPECT_EQ(first.text(), "ab");
}

TEST_F(TextFieldTest, AnEditReplacesWhatIsSelected) {
    driver.tap("first");
    for (const auto& [key, text] : {std::pair{Key::Backspace, ""}, {Key::Paste, "code"}}) {
        service<Device>().setClipboard("code");
        first.setText("old");
        driver.press(Key::SelectAll);
        driver.press(key);
        EXPECT_EQ(first.text(), text);
    }
    driver.press(Key::SelectAll);
    driver.press(Key::Home);
    driver.type("my ");
    EXPECT_EQ(first.text(), "my code");
}

TEST_F(TextFieldTest, TheBackKeyBringsBackTheFormerText) {
    first.setText("old");
    driver.tap("first");
    driver.type("er");
    driver.press(Key::Back);
    EXPECT_EQ(first.text(), "old");
    EXPECT_FALSE(first.isFocused());
}

TEST_F(TextFieldTest, TabMovesOnToTheNextFieldInReach) {
    TextField& third = add("third", 0);
    host.frame();
    driver.tap("first");
    const auto focusAfterTab = [&] {
        driver.press(Key::Tab);
        return interface().focus();
    };
    EXPECT_EQ(focusAfterTab(), &second);
    EXPECT_EQ(focusAfterTab(), &third);
    EXPECT_EQ(focusAfterTab(), &first);
    second.object().setActive(false);
    EXPECT_EQ(focusAfterTab(), &third);
}

}  // namespace
}  // namespace engine
