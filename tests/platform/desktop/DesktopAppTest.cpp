/*
 * Pushes hand-made SDL events into SDL's own queue and checks what DesktopApp tells its listeners.
 * The helpers fill in one event each; takeEvents() then lets the app fetch them, delivers what it
 * has posted to the fake clock, and returns the lines that the listeners wrote. Positions are
 * expected in units of the app's screen of 1000 by 2000, whatever the shape of the window.
 */
#include <SDL.h>
#include <gmock/gmock.h>

#include "core/Text.h"
#include "platform/desktop/DesktopApp.h"
#include "platform/fake/FakeTime.h"

namespace platform {
namespace {

using core::always;
using core::Object;
using testing::ElementsAre;

/// The events of a window, without a window.
class DesktopAppTest : public testing::Test {
protected:
    DesktopAppTest()
        : time(core::make<FakeTime>(context)), app(core::make<DesktopApp>(time, Size{1000, 2000})) {
        // SDL's queue works without video, so no window is needed.
        SDL_InitSubSystem(SDL_INIT_EVENTS);
        app->background.addListener(always([this] { events.emplace_back("background"); }));
        app->foreground.addListener(always([this] { events.emplace_back("foreground"); }));
        app->finger.addListener(always([this](Object*, const Finger& finger) {
            // Indexed by the number of the phase, so the order must be that of the enumeration.
            constexpr const char* PHASES[] = {"down", "moved", "up", "cancelled"};
            events.push_back(core::join(finger.id, " ", PHASES[static_cast<int>(finger.phase)], " ", finger.x,
                                        " ", finger.y));
        }));
        app->keyDown.addListener(always([this](Object*, const KeyPress& key) {
            events.push_back(core::join(key.isCtrl ? "ctrl+" : "", key.code));
        }));
    }

    void send(SDL_Event event) { SDL_PushEvent(&event); }
    void press(SDL_Scancode place, SDL_Keycode sign, SDL_Keymod modifiers = KMOD_NONE,
               bool isRepeat = false) {
        SDL_Event event{};
        event.key.type = SDL_KEYDOWN;
        event.key.repeat = isRepeat;
        // In SDL's order: the place of the key, the sign it gives under the current layout, the
        // modifiers and an unused field.
        event.key.keysym = {place, sign, static_cast<uint16_t>(modifiers), 0};
        send(event);
    }
    void mouse(uint32_t type, int x, int y, uint32_t buttons = 0) {
        SDL_Event event{};
        event.type = type;
        // Motion and buttons lie in different parts of the SDL_Event union, so the type decides
        // which part is filled. The buttons held matter for motion only; a press or release is one
        // of the left button.
        if (type == SDL_MOUSEMOTION) {
            event.motion.state = buttons;
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = y;
        }
        send(event);
    }
    // Takes x and y as SDL gives them for touches, as fractions of the window: 0.5 and 0.25 become
    // 500 and 500 on this screen.
    void touch(uint32_t type, SDL_FingerID id, float x, float y) {
        SDL_Event event{};
        event.tfinger.type = type;
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        send(event);
    }
    void window(SDL_WindowEventID what, Size size = {}) {
        SDL_Event event{};
        event.window.type = SDL_WINDOWEVENT;
        event.window.event = what;
        event.window.data1 = size.width;
        event.window.data2 = size.height;
        send(event);
    }

    std::vector<std::string> takeEvents() {
        app->takeEvents();
        // The app may not call listeners while it fetches events; they have to wait for deliver().
        EXPECT_TRUE(events.empty()) << "they wait for the next delivery";
        time->deliver();
        // Leaves the list empty, so that the next call returns new events only.
        return std::exchange(events, {});
    }

    std::vector<std::string> events;
    core::Context context;
    core::Ref<FakeTime> time;
    core::Ref<DesktopApp> app;
};

TEST_F(DesktopAppTest, TheMouseIsAFingerWhilePressedAndRealFingersFollow) {
    // No button is held, so this movement belongs to no finger and tells nothing.
    mouse(SDL_MOUSEMOTION, 1, 1);
    mouse(SDL_MOUSEBUTTONDOWN, 10, 20);
    mouse(SDL_MOUSEMOTION, 30, 40, SDL_BUTTON_LMASK);
    touch(SDL_FINGERDOWN, 77, 0.5, 0.5);
    touch(SDL_FINGERDOWN, 88, 0, 0);
    touch(SDL_FINGERUP, 77, 0.5, 0.25);
    // Finger 77 has left, so its number 1 is free and goes to this one, while 88 keeps 2. The
    // mouse is 0.
    touch(SDL_FINGERDOWN, 99, 1, 1);
    touch(SDL_FINGERMOTION, 88, 0.5, 0);
    mouse(SDL_MOUSEBUTTONUP, 30, 40);
    EXPECT_THAT(takeEvents(), ElementsAre("0 down 10 20", "0 moved 30 40", "1 down 500 1000", "2 down 0 0",
                                          "1 up 500 500", "1 down 1000 2000", "2 moved 500 0", "0 up 30 40"));
}

TEST_F(DesktopAppTest, KeysHaveTheirClassicCodesOnEveryKeyboard) {
    press(SDL_SCANCODE_Q, SDLK_q);
    press(SDL_SCANCODE_Q, SDLK_a);                           // French
    // A Latin letter decides by its sign, which made the French key 65. This sign is none, so the
    // place of the key counts and gives 81.
    press(SDL_SCANCODE_Q, static_cast<SDL_Keycode>(0x439));  // Russian
    press(SDL_SCANCODE_1, SDLK_AMPERSAND);                   // French
    press(SDL_SCANCODE_COMMA, SDLK_COMMA, KMOD_LCTRL);
    press(SDL_SCANCODE_KP_9, SDLK_KP_9);
    press(SDL_SCANCODE_F3, SDLK_F3);
    press(SDL_SCANCODE_DOWN, SDLK_DOWN);
    press(SDL_SCANCODE_ESCAPE, SDLK_ESCAPE);
    // Neither this repetition nor the volume key below tells anything, so eleven presses give nine
    // codes.
    press(SDL_SCANCODE_ESCAPE, SDLK_ESCAPE, KMOD_NONE, true);
    press(SDL_SCANCODE_VOLUMEUP, SDLK_VOLUMEUP);
    EXPECT_THAT(takeEvents(), ElementsAre("81", "65", "81", "49", "ctrl+188", "105", "114", "40", "27"));
}

TEST_F(DesktopAppTest, InAWindowOfAnotherShapeTouchesFindTheScreenInItsMiddle) {
    app->resized.addListener(always([] { ADD_FAILURE() << "the screen stays as it is"; }));
    // The screen is shown at half its size, 500 wide, from 750 to 1250. So 749 lies beside it and
    // 760 becomes (760 - 750) * 2 = 20. The touch falls on 1000 and 250 in the window, which is
    // 500 and 500 on the screen.
    window(SDL_WINDOWEVENT_SIZE_CHANGED, {2000, 1000});
    mouse(SDL_MOUSEBUTTONDOWN, 749, 500);  // beside it
    mouse(SDL_MOUSEBUTTONDOWN, 760, 500);
    touch(SDL_FINGERDOWN, 7, 0.5, 0.25);
    // Now the scale is a quarter, and the screen is 500 high and starts at 250: y becomes (260 -
    // 250) * 4 = 40.
    window(SDL_WINDOWEVENT_SIZE_CHANGED, {250, 1000});
    mouse(SDL_MOUSEBUTTONUP, 125, 260);
    EXPECT_THAT(takeEvents(), ElementsAre("0 down 20 1000", "1 down 500 500", "0 up 500 40"));
}

TEST_F(DesktopAppTest, AMinimisedWindowIsInTheBackgroundAndAClosedOneQuits) {
    window(SDL_WINDOWEVENT_HIDDEN);
    window(SDL_WINDOWEVENT_MINIMIZED);
    // Two window events in a row, but the app goes to the background once.
    EXPECT_THAT(takeEvents(), ElementsAre("background"));
    window(SDL_WINDOWEVENT_RESTORED);
    EXPECT_THAT(takeEvents(), ElementsAre("foreground"));
    SDL_Event close{};
    close.type = SDL_QUIT;
    send(close);
    // Quitting passes through the background too, so whoever listens for that is still told.
    EXPECT_THAT(takeEvents(), ElementsAre("background"));
    EXPECT_TRUE(app->isOver());
}

}  // namespace
}  // namespace platform
