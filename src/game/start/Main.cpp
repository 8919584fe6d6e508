/*
 * Brings the program up in two steps, then passes the device's input to the display. The first
 * step makes the display, the start picture, the listeners and the services, and asks for the
 * configuration. The second makes the game itself in a later frame and leaves the picture on the
 * overlay until the assets are reported as loaded.
 */
#include "game/start/Main.h"

#include "engine/ui/PromptOverlay.h"
#include "engine/ui/ScrollArea.h"
#include "game/app/Application.h"
#include "game/app/remote/ConfigManager.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/ErrorHandler.h"
#include "game/cloud/server/ParseConfig.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/mobile/links/DeepLinkManager.h"
#include "game/mobile/reminders/LocalNotificationManager.h"
#include "game/start/Game.h"
#include "game/start/MobileUtilsHelper.h"
#include "game/start/ParseAllConfigSubscriber.h"
#include "game/start/Preloader.h"

namespace game {

namespace {

constexpr int TALLEST_SMALL_SCREEN = 1400;  // pixels

Key toKey(const platform::KeyPress& press) { return {press.code, press.isCtrl, press.isShift, press.isAlt}; }

// DOWN becomes BEGAN, MOVED stays MOVED and the rest become ENDED. A cancelled finger would
// therefore count as lifted, which is why onFinger deals with it before calling this.
TouchPhase toPhase(platform::FingerPhase phase) {
    if (phase == platform::FingerPhase::DOWN) return TouchPhase::BEGAN;
    return phase == platform::FingerPhase::MOVED ? TouchPhase::MOVED : TouchPhase::ENDED;
}

}  // namespace

void Main::build() {
    // In the context before the other parts are made, so that they can find it.
    Context::current().set<ErrorHandler>(make<ErrorHandler>());
    createDisplay();
    showStartPicture();
    listenToDevice();
    LocalNotificationManager::registerForNotifications();
    DeepLinkManager::getInstance()->init();
    _services = make<MobileUtilsHelper>();
    fetchFirstConfig();
    _display->layOutLater(on<&Main::launchAfterPicture>(this));
}

void Main::listenToDevice() {
    auto* device = global<platform::App>();
    device->resized.addListener(on<&Main::onResized>(this));
    device->finger.addListener(on<&Main::onFinger>(this));
    device->wheel.addListener(on<&Main::onWheel>(this));
    device->keyDown.addListener(on<&Main::onKeyDown>(this));
    device->keyUp.addListener(on<&Main::onKeyUp>(this));
    // The renderer is looked up when the loss happens, since there may be none.
    device->contextLost.addListener(on(this, [] {
        if (auto* renderer = global<Renderer>()) renderer->restoreAfterLoss();
    }));
}

void Main::createDisplay() {
    DeviceInfo::init();
    // DeviceInfo is initialised first because its height is read here. A height of 1400 still
    // gives 2, and 1401 gives 4.
    DeviceAdapt::setScaleFactor(DeviceInfo::HEIGHT() > TALLEST_SMALL_SCREEN ? 4 : 2);
    _display = make<Display>(global<platform::Device>()->facts().screen, DeviceInfo::stageWidth());
    Context::current().set<Display>(_display);
    _display->start();
    // Done once the display has its size; onResized keeps the same order.
    DeviceInfo::initSafeZone();
}

void Main::showStartPicture() {
    _preloader = make<Preloader>();
    _display->overlay()->addChild(_preloader);
}

void Main::fetchFirstConfig() {
    // Holds pointers to the events' own texts, not copies of them.
    std::vector<const char*> eventKeys;
    for (const Event& event : events())
        eventKeys.insert(eventKeys.end(), event.configs.begin(), event.configs.end());
    // The subscriber, the source and the keys are handed over before the fetch begins, so that an
    // answer finds them in place.
    ConfigManager::instance()->initManager(make<ParseAllConfigSubscriber>(), make<ParseConfig>(), eventKeys);
    ConfigManager::instance()->fetchConfigs();
}

/// In the second frame, however long the first one lasts: the start picture is to be seen before the managers
/// take their time.
void Main::launchAfterPicture() { _display->clock()->delayCall(on<&Main::launch>(this), 0); }

void Main::launch() {
    _game = make<Game>();
    // In the tree before it launches, so that what the start adds to it is already on the stage.
    _display->root()->addChild(_game);
    _game->launchApp();
    // Once only: removeStartPicture leaves _preloader null, and a second call would go through
    // that null.
    app()->assetsLoadedEvent.listenOnce(on<&Main::removeStartPicture>(this));
}

// The member is emptied at once, while the overlay still holds the picture until its fade is over.
void Main::removeStartPicture() { std::exchange(_preloader, nullptr)->fadeAway(); }

void Main::onResized(Object*, const platform::Size& size) {
    _display->resize(size);
    DeviceInfo::initSafeZone();
}

void Main::onFinger(Object*, const platform::Finger& finger) {
    // A cancel ends all touches, not just the one of this finger.
    if (finger.phase == platform::FingerPhase::CANCELLED) return _display->touches().cancelAll();
    // From pixels to the display's units: at 2 pixels per unit, a finger at 300, 500 lands at 150,
    // 250.
    const Point place = Point{finger.x, finger.y} * (1 / _display->pixelsPerUnit());
    _display->touches().touch(finger.id, toPhase(finger.phase), place);
}

void Main::onWheel(Object*, const platform::Wheel& wheel) {
    const Point place = Point{wheel.x, wheel.y} * (1 / _display->pixelsPerUnit());
    // The wheel rolls the scroll area around whatever lies under the pointer. Outside such an area
    // it does nothing.
    if (auto* area = engine::ScrollArea::around(_display->stage()->hit(place))) area->roll(wheel.notches);
}

void Main::onKeyDown(Object*, const platform::KeyPress& key) {
    // While a prompt is open, its typing must not reach the stage as well.
    if (!engine::PromptOverlay::isOpen()) _display->stage()->keyDown.dispatch(toKey(key));
}

// Not held back by a prompt, so a key pressed before it opened is still released for the stage.
void Main::onKeyUp(Object*, const platform::KeyPress& key) { _display->stage()->keyUp.dispatch(toKey(key)); }

}  // namespace game
