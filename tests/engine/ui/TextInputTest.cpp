/*
 * Types into a text input through a fake platform and checks its text, its events and the
 * keyboard. The input takes five letters at most and refuses spaces. Keys reach it only between
 * gaining and losing the focus.
 */
#include "engine/ui/TextInput.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/DisplayTest.h"

namespace engine {
namespace {

class TextInputTest : public DisplayTest {
protected:
    TextInputTest() : device(platform::makeFakePlatform(context)) {
        input = make<TextInput>(5, [](char32_t letter) { return letter != U' '; });
        input->changed.addListener(always([this] { ++changes; }));
    }

    void type(const std::string& letters) { device.app->typed.dispatch(letters); }
    void hit(int key) { device.app->keyDown.dispatch(platform::KeyPress{key}); }

    platform::FakePlatform device;
    Ref<TextInput> input;
    int changes = 0;
};

TEST_F(TextInputTest, TakesLettersWhileItHasTheFocus) {
    type("no");
    input->setFocus();
    EXPECT_TRUE(device.device->isKeyboardOpen);
    type("Сн");
    type(" ");
    // Two letters are in and four come, so the last is cut off and the rest counts as one change.
    // The limit goes by letters, not by bytes, of which each of these has two.
    type("іжок");
    EXPECT_EQ(input->text(), "Сніжо");
    EXPECT_EQ(changes, 2) << "What is refused changes nothing";
    hit(8);
    EXPECT_EQ(input->text(), "Сніж");
    input->dropFocus();
    EXPECT_FALSE(device.device->isKeyboardOpen);
    hit(8);
    EXPECT_EQ(input->text(), "Сніж");
}

TEST_F(TextInputTest, MayEndInsideItsOwnEvents) {
    int ended = 0;
    input->focusOut.addListener(always([&] { ++ended; }));
    // Disposes of the input while it is still telling its event. It must close the keyboard and
    // take no more letters, but tell no focusOut.
    input->entered.addListener(always([&] { input->dispose(); }));
    input->setText("Noël");
    input->setFocus();
    hit(13);
    type("x");
    EXPECT_EQ(input->text(), "Noël");
    EXPECT_FALSE(device.device->isKeyboardOpen);
    EXPECT_EQ(ended, 0);
}

}  // namespace
}  // namespace engine
