/*
 * Runs the game in an SDL window: opens it with an OpenGL ES context, turns SDL's events into
 * calls on the app and paces the pictures. Taking events polls SDL and makes a function of each
 * one that matters; that function is posted to the time, so the game hears of it at a later
 * delivery and not during the poll. Positions of mouse, fingers and wheel are converted from
 * points of the window to pixels of a screen whose size stays fixed. The window must be opened
 * before events are taken or pictures shown, since that starts SDL.
 */
#include "platform/desktop/DesktopApp.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <algorithm>
#include <cstdlib>

#include "core/Error.h"
#include "core/Text.h"

namespace platform {

namespace {

using News = std::function<void()>;

/// The title bar needs its part of the desktop's height.
constexpr double HEIGHT_FOR_PICTURE = 0.95;

constexpr int MOUSE = 0;  // as a finger

// Both sides count up together, so the distance from the first key carries over: F3 lies 2 after
// F1 and gives 112 + 2 = 114.
struct KeyRange {
    SDL_Scancode first, last;
    int code;  // of the first one
};

/// By their place on the keyboard, so that digits and signs work in all countries.
constexpr KeyRange KEYS[] = {
    {SDL_SCANCODE_A, SDL_SCANCODE_Z, 'A'},
    {SDL_SCANCODE_1, SDL_SCANCODE_9, '1'},
    {SDL_SCANCODE_0, SDL_SCANCODE_0, '0'},
    {SDL_SCANCODE_F1, SDL_SCANCODE_F12, 112},
    {SDL_SCANCODE_KP_1, SDL_SCANCODE_KP_9, 97},
    {SDL_SCANCODE_KP_0, SDL_SCANCODE_KP_0, 96},
    {SDL_SCANCODE_ESCAPE, SDL_SCANCODE_ESCAPE, 27},
    {SDL_SCANCODE_AC_BACK, SDL_SCANCODE_AC_BACK, 27},
    {SDL_SCANCODE_LEFT, SDL_SCANCODE_LEFT, 37},
    {SDL_SCANCODE_UP, SDL_SCANCODE_UP, 38},
    {SDL_SCANCODE_RIGHT, SDL_SCANCODE_RIGHT, 39},
    {SDL_SCANCODE_DOWN, SDL_SCANCODE_DOWN, 40},
    {SDL_SCANCODE_BACKSPACE, SDL_SCANCODE_BACKSPACE, 8},
    {SDL_SCANCODE_TAB, SDL_SCANCODE_TAB, 9},
    {SDL_SCANCODE_RETURN, SDL_SCANCODE_RETURN, 13},
    {SDL_SCANCODE_KP_ENTER, SDL_SCANCODE_KP_ENTER, 13},
    {SDL_SCANCODE_LSHIFT, SDL_SCANCODE_LSHIFT, 16},
    {SDL_SCANCODE_RSHIFT, SDL_SCANCODE_RSHIFT, 16},
    {SDL_SCANCODE_LCTRL, SDL_SCANCODE_LCTRL, 17},
    {SDL_SCANCODE_RCTRL, SDL_SCANCODE_RCTRL, 17},
    {SDL_SCANCODE_LALT, SDL_SCANCODE_LALT, 18},
    {SDL_SCANCODE_SPACE, SDL_SCANCODE_SPACE, 32},
    {SDL_SCANCODE_END, SDL_SCANCODE_END, 35},
    {SDL_SCANCODE_HOME, SDL_SCANCODE_HOME, 36},
    {SDL_SCANCODE_DELETE, SDL_SCANCODE_DELETE, 46},
    {SDL_SCANCODE_COMMA, SDL_SCANCODE_COMMA, 188},
    {SDL_SCANCODE_PERIOD, SDL_SCANCODE_PERIOD, 190},
};

/// 0 for a key that the game doesn't know.
int codeOf(const SDL_Keysym& key) {
    // Letters go by what the layout types, not by place: the key that types "a" gives 65 wherever
    // it lies. The range of letters in the table serves layouts whose keys give no Latin letter.
    if (key.sym >= SDLK_a && key.sym <= SDLK_z) return key.sym - SDLK_a + 'A';
    for (const KeyRange& range : KEYS)
        if (key.scancode >= range.first && key.scancode <= range.last)
            return range.code + key.scancode - range.first;
    return 0;
}

// Call it directly after the SDL call that failed, because a later one may replace SDL's error
// text.
[[noreturn]] void fail(const std::string& problem) {
    throw core::Error(core::join(problem, " (", SDL_GetError(), ")"));
}

// Ask only after SDL_Init has succeeded: until then SDL has no driver and returns null, which
// can't become a string_view.
bool hasDisplay() { return SDL_GetCurrentVideoDriver() != std::string_view("offscreen"); }

void chooseDriver(bool isOffscreen) {
    // Without a choice SDL would quietly draw where nobody sees it.
    const char* const drivers = std::getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11";
    // The override beats an SDL_VIDEODRIVER set in the environment. The plain hint below gives way
    // to it, so a user can still choose a driver for a visible window.
    if (isOffscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    else
        SDL_SetHint(SDL_HINT_VIDEODRIVER, drivers);
}

}  // namespace

class DesktopApp::Window {
public:
    Window(DesktopApp* app, Size screen) : _app(app), _screen(screen), _points(screen) {}
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    ~Window() {
        if (_context) SDL_GL_DeleteContext(_context);
        if (_window) SDL_DestroyWindow(_window);
        // Ends SDL as a whole, so the context and the window have to be gone by now.
        SDL_Quit();
    }

    void open(const std::string& title, bool isOffscreen);
    Size pixels() const;
    void show();

    /// What an event means to the game; nothing if it doesn't concern it.
    News translate(const SDL_Event& event);

private:
    void fitDesktop();
    News translateLifecycle(uint32_t type);
    News translateWindow(const SDL_WindowEvent& event);
    News translateKey(const SDL_KeyboardEvent& event);
    News translateTouch(FingerPhase phase, const SDL_TouchFingerEvent& event);
    News translateWheel(const SDL_MouseWheelEvent& event);
    std::pair<double, double> onScreen(double x, double y) const;
    News touch(int id, FingerPhase phase, double x, double y);
    News call(void (LifecycleApp::*act)());

    DesktopApp* _app;
    const Size _screen;
    // Mouse events are measured in these units, which may be coarser than the pixels drawn. They
    // begin as the screen's size and follow the window's.
    Size _points;  // of the window
    SDL_Window* _window = nullptr;
    SDL_GLContext _context = nullptr;
    int _shortestPicture = 15;  // milliseconds
    uint64_t _lastPicture = 0;
    // A finger's place here gives its id, so a lifted finger leaves an empty place behind:
    // removing it would change the ids of those still down.
    std::vector<std::optional<SDL_FingerID>> _fingers;  // on the screen; their ids follow the mouse's
};

void DesktopApp::Window::open(const std::string& title, bool isOffscreen) {
    // The driver and the hints are chosen before SDL_Init, which picks the video driver by them.
    chooseDriver(isOffscreen);
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // each touch comes once
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");             // until the game asks
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // other windows keep their effects
    if (SDL_Init(SDL_INIT_VIDEO) != 0) fail("There is no display for a window; ./drive needs none");
    // SDL may begin with text input switched on, and then every key typed would bring a text event
    // as well.
    SDL_StopTextInput();

    if (hasDisplay()) fitDesktop();
    // These attributes only count for windows and contexts created after them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, _points.width,
                               _points.height, SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!_window) fail("No window could be opened");
    _context = SDL_GL_CreateContext(_window);
    if (!_context) fail("This display can't draw with OpenGL ES 3.0");
    // Asks the swap to wait for the display. Not every driver obeys, so the result isn't checked
    // and the pause after each swap makes up for it.
    SDL_GL_SetSwapInterval(1);
}

/// Makes the window as large as there is room for it, and finds out how fast the display is.
void DesktopApp::Window::fitDesktop() {
    // Preset to the whole screen, so that the scale stays sensible if the bounds can't be had.
    SDL_Rect room{0, 0, _screen.width, _screen.height};
    SDL_GetDisplayUsableBounds(0, &room);
    // Never enlarges. A screen of 1000 x 1900 in a room of 1600 x 1000 gets the least of 1, 1.6
    // and 950 / 1900 = 0.5, so the window measures 500 x 950 points.
    const double scale =
        std::min({1.0, 1.0 * room.w / _screen.width, HEIGHT_FOR_PICTURE * room.h / _screen.height});
    _points = {static_cast<int>(_screen.width * scale), static_cast<int>(_screen.height * scale)};

    // Zeroed, so that a failed query leaves the rate at 0 and 60 is taken instead.
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(0, &mode);
    // Nine tenths of a picture's time: 900 / 60 = 15 ms where the display takes 16.7. A display
    // that does make us wait is thus not slowed down by a second pause.
    _shortestPicture = 900 / (mode.refresh_rate > 0 ? mode.refresh_rate : 60);
}

Size DesktopApp::Window::pixels() const {
    // Before the window is open, the screen's own size is the answer.
    Size size = _screen;
    if (_window) SDL_GL_GetDrawableSize(_window, &size.width, &size.height);
    return size;
}

void DesktopApp::Window::show() {
    SDL_GL_SwapWindow(_window);
    // Nobody asks for the pictures then: they would pile up, and be drawn for minutes when the game ends.
    if (!hasDisplay()) glFinish();
    // Some displays don't make us wait for them, and nobody sees more pictures than they show.
    const auto passed = static_cast<int>(SDL_GetTicks64() - _lastPicture);
    // With 15 ms as the shortest and 4 ms passed since the last picture, it sleeps for 11.
    if (passed < _shortestPicture) SDL_Delay(static_cast<uint32_t>(_shortestPicture - passed));
    // Read again after the pause, so that the pause counts towards this picture and not the next.
    _lastPicture = SDL_GetTicks64();
}

News DesktopApp::Window::translate(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return call(&LifecycleApp::quit);
        case SDL_WINDOWEVENT:
            return translateWindow(event.window);
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return translateKey(event.key);
        case SDL_TEXTINPUT:
            // The text is copied, because the event is overwritten by the next poll, before this
            // function runs.
            return [app = core::Ref<App>(_app), text = std::string(event.text.text)] {
                app->typed.dispatch(text);
            };
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button != SDL_BUTTON_LEFT) return {};
            return touch(MOUSE, FingerPhase::DOWN, event.button.x, event.button.y);
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) return {};
            return touch(MOUSE, FingerPhase::UP, event.button.x, event.button.y);
        case SDL_MOUSEMOTION:
            // Without the left button the mouse is only hovering, and a finger can't do that.
            if (!(event.motion.state & SDL_BUTTON_LMASK)) return {};
            return touch(MOUSE, FingerPhase::MOVED, event.motion.x, event.motion.y);
        case SDL_MOUSEWHEEL:
            return translateWheel(event.wheel);
        case SDL_FINGERDOWN:
            return translateTouch(FingerPhase::DOWN, event.tfinger);
        case SDL_FINGERMOTION:
            return translateTouch(FingerPhase::MOVED, event.tfinger);
        case SDL_FINGERUP:
            return translateTouch(FingerPhase::UP, event.tfinger);
        default:
            return translateLifecycle(event.type);
    }
}

/// What a phone tells.
News DesktopApp::Window::translateLifecycle(uint32_t type) {
    // Going away takes the focus first and then the foreground; coming back returns them in the
    // opposite order.
    if (type == SDL_APP_WILLENTERBACKGROUND) return call(&LifecycleApp::loseFocus);
    if (type == SDL_APP_DIDENTERBACKGROUND) return call(&LifecycleApp::enterBackground);
    if (type == SDL_APP_WILLENTERFOREGROUND) return call(&LifecycleApp::enterForeground);
    if (type == SDL_APP_DIDENTERFOREGROUND) return call(&LifecycleApp::gainFocus);
    return {};
}

News DesktopApp::Window::translateWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_FOCUS_LOST:
            return call(&LifecycleApp::loseFocus);
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            return call(&LifecycleApp::gainFocus);
        case SDL_WINDOWEVENT_HIDDEN:
        case SDL_WINDOWEVENT_MINIMIZED:
            return call(&LifecycleApp::enterBackground);
        case SDL_WINDOWEVENT_SHOWN:
        case SDL_WINDOWEVENT_RESTORED:
            return call(&LifecycleApp::enterForeground);
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            // Some desktops give a window another shape, whether it agrees or not. The screen keeps its own.
            if (event.data1 > 0 && event.data2 > 0) _points = {event.data1, event.data2};
            return {};
        default:
            return {};
    }
}

News DesktopApp::Window::translateKey(const SDL_KeyboardEvent& event) {
    constexpr int BACK = 27;
    KeyPress press;
    press.code = codeOf(event.keysym);
    // Who holds the back key wants to go back once.
    if (press.code == 0 || (press.code == BACK && event.repeat)) return {};
    press.isCtrl = (event.keysym.mod & KMOD_CTRL) != 0;
    press.isShift = (event.keysym.mod & KMOD_SHIFT) != 0;
    press.isAlt = (event.keysym.mod & KMOD_ALT) != 0;
    return [app = core::Ref<App>(_app), press, isDown = event.type == SDL_KEYDOWN] {
        (isDown ? app->keyDown : app->keyUp).dispatch(press);
    };
}

News DesktopApp::Window::translateTouch(FingerPhase phase, const SDL_TouchFingerEvent& event) {
    // Looks for the finger's own place, then for an empty one, then adds one. With A as 1 and B as
    // 2, when A lifts and C comes down, C becomes 1 and B remains 2.
    auto place = std::ranges::find(_fingers, event.fingerId);
    if (place == _fingers.end()) place = std::ranges::find(_fingers, std::optional<SDL_FingerID>());
    if (place == _fingers.end()) place = _fingers.emplace(place);
    // Only the content is cleared; the place still gives the id under which the end is reported.
    if (phase == FingerPhase::UP)
        place->reset();
    else
        *place = event.fingerId;
    // Counted from 1, since 0 is the mouse.
    const int id = static_cast<int>(place - _fingers.begin()) + 1;
    // SDL gives touches as parts of the window from 0 to 1, unlike the mouse, which comes in
    // points.
    return touch(id, phase, 1.0 * event.x * _points.width, 1.0 * event.y * _points.height);
}

News DesktopApp::Window::translateWheel(const SDL_MouseWheelEvent& event) {
    const auto [x, y] = onScreen(event.mouseX, event.mouseY);
    // Both directions become one number. SDL counts a turn away from the user as positive, so one
    // notch that way gives 0 - 1 = -1.
    const Wheel wheel{event.preciseX - event.preciseY, x, y};
    return [app = core::Ref<App>(_app), wheel] { app->wheel.dispatch(wheel); };
}

/// The pixel of the screen that a point of the window shows.
std::pair<double, double> DesktopApp::Window::onScreen(double x, double y) const {
    const Area area = fitInto(_points, _screen);
    // If the screen of 1000 pixels is shown 500 points wide from 250 on, point 500 becomes (500 -
    // 250) * 1000 / 500 = 500. Points beside it give values below 0 or above the screen's size.
    return {(x - area.left) * _screen.width / area.width, (y - area.top) * _screen.height / area.height};
}

/// At a point of the window. Beside the screen a touch may go on and end, but not begin.
News DesktopApp::Window::touch(int id, FingerPhase phase, double x, double y) {
    Finger finger{id, phase};
    std::tie(finger.x, finger.y) = onScreen(x, y);
    const bool isBeside =
        finger.x < 0 || finger.y < 0 || finger.x > _screen.width || finger.y > _screen.height;
    if (isBeside && phase == FingerPhase::DOWN) return {};
    return [app = core::Ref<App>(_app), finger] { app->finger.dispatch(finger); };
}

News DesktopApp::Window::call(void (LifecycleApp::*act)()) {
    return [app = core::Ref<LifecycleApp>(_app), act] { (app->*act)(); };
}

DesktopApp::DesktopApp(Time* time, Size screen)
    : LifecycleApp(time), _window(std::make_unique<Window>(this, screen)) {}

DesktopApp::~DesktopApp() = default;

void DesktopApp::open(const std::string& title, bool isOffscreen) { _window->open(title, isOffscreen); }

Size DesktopApp::windowPixels() const { return _window->pixels(); }

void DesktopApp::takeEvents() {
    constexpr int REST = 50;  // milliseconds between two looks from the background
    // With null the event stays in the queue for the loop below. An event ends the wait early, so
    // coming back to the foreground isn't held up.
    if (!isInForeground()) SDL_WaitEventTimeout(nullptr, REST);
    SDL_Event event;
    // Empties the queue, posting in the order in which things happened; events that mean nothing
    // to the game give an empty function and are dropped.
    while (SDL_PollEvent(&event))
        if (News news = _window->translate(event)) _time->post(std::move(news));
}

void DesktopApp::showPicture() { _window->show(); }

}  // namespace platform
