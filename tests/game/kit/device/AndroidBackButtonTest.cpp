/*
 * Opens windows that register an action for the back key, presses the key and reads from a log
 * which window acted. Actions form a stack: a press runs the topmost one and takes it off. A
 * window that isn't receiving the key, or a lock on the key, uses up the press without running
 * anything beneath.
 */
#include <gmock/gmock.h>

#include "frondel/LibraryFrondel.h"
#include "game/app/Application.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/views/Controller.h"
#include "tests/support/DisplayTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class AndroidBackButtonTest : public DisplayTest {
protected:
    // Before the curtain's pictures are there, the key does nothing.
    AndroidBackButtonTest() { app()->gateLib = make<LibraryFrondel>(LibraryMold{}, nullptr, 1); }
    // A test may have destroyed some of these already, so destroy() is called twice on them.
    ~AndroidBackButtonTest() override {
        for (const auto& window : windows) window->destroy();
    }

    // The log is a reference to the fixture's list, so the entries of all windows end up there in
    // the order of closing.
    struct Window : Controller, IAndroidBackButtonCaller {
        Window(std::vector<std::string>& log, std::string name) : log(log), name(std::move(name)) {}
        bool isReceivingBackButton() const override { return !isDeaf; }
        void close() { log.push_back(name); }
        void hide() { log.push_back(name + " hides"); }
        std::vector<std::string>& log;
        std::string name;
        bool isDeaf = false;
    };

    Window* open(const std::string& name) {
        Window* window = windows.emplace_back(make<Window>(closed, name));
        key->addBackButtonCurrentAction(on<&Window::close>(window));
        return window;
    }
    void back() { display->stage()->keyDown.dispatch(Key{.code = 27}); }

    AndroidBackButton* key = AndroidBackButton::getInstance();
    std::vector<Ref<Window>> windows;
    std::vector<std::string> closed;
};

TEST_F(AndroidBackButtonTest, ClosesWhatIsOnTop) {
    Window* first = open("first");
    open("second");
    open("destroyed")->destroy();
    open("removed");
    key->removeBackButtonCurrentAction(windows.back());
    // Registering again replaces the first window's action without lifting it to the top. The
    // presses therefore reach "second", then "first hides", and the third finds nothing.
    key->addBackButtonCurrentAction(on<&Window::hide>(first));
    for (int i = 0; i < 3; ++i) back();
    EXPECT_THAT(closed, ElementsAre("second", "first hides"));
    EXPECT_THROW(key->addBackButtonCurrentAction(always([] {})), ArgumentError);
}

TEST_F(AndroidBackButtonTest, ClosesWhatLiesAboveAllBeforeWhatOpensBeneathIt) {
    open("first");
    Window* gift = windows.emplace_back(make<Window>(closed, "gift"));
    // The flag keeps the gift above "second", although that one registers later.
    key->addBackButtonCurrentAction(on<&Window::close>(gift), true);
    open("second");
    for (int i = 0; i < 3; ++i) back();
    EXPECT_THAT(closed, ElementsAre("gift", "second", "first"));
}

TEST_F(AndroidBackButtonTest, WaitsForWhatIsStillOpening) {
    open("first");
    Window* top = open("top");
    top->isDeaf = true;
    back();
    EXPECT_THAT(closed, IsEmpty());
    top->isDeaf = false;
    // While this hold lives no action runs, even though the top window receives the key again.
    Hold lock = key->lock();
    back();
    EXPECT_THAT(closed, IsEmpty());
    lock.release();
    back();
    EXPECT_THAT(closed, ElementsAre("top"));
}

}  // namespace
}  // namespace game
