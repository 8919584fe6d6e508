/*
 * Acts on the running program: its speed, sound, safe zones and memory. The speed switches live in
 * a singleton, and both the display's steps and the global clock's scale are set from them. The
 * other toggles keep no state here but work out the next one from what is set now.
 */
#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cheats/tools/MemoryTracker.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/LayoutHelper.h"

namespace game::cheats {

namespace {

/// Two switches, not one choice: slow time leaves fast time as it was.
struct Pace {
    bool isSlow = false, isFast = false;

    static Pace& now() { return *singleton<Pace>(); }
};

void setPace(int stepsPerSecond, double timeScale) {
    global<Display>()->setStepsPerSecond(stepsPerSecond);
    globalClock()->setTimeScale(timeScale);
}

void usePace(bool isOn, int stepsPerSecond, double timeScale) {
    // Switching off goes back to 60 steps a second at normal speed.
    isOn ? setPace(stepsPerSecond, timeScale) : setPace(60, 1);
}

}  // namespace

void runInstantCheat() {
    // Does nothing until a handler has been set.
    if (app()->cheats->onQCheat) app()->cheats->onQCheat();
}

bool isTimeSlow() { return Pace::now().isSlow; }
bool isTimeFast() { return Pace::now().isFast; }

void slowTime() {
    bool& isSlow = Pace::now().isSlow;
    isSlow = !isSlow;
    usePace(isSlow, 6, 0.1);
}

void fastenTime() {
    // The new value is worked out before the old one is replaced. Leaving out isSlow resets it to
    // false, so this key also ends slow time.
    Pace::now() = {.isFast = !isTimeFast()};
    usePace(isTimeFast(), 120, 2);
}

void toggleAudio() {
    // Counts as muted only if both are, so with just the music off the next press silences both,
    // and the one after it brings both back.
    const bool isMuted = !(app()->snd->muted() && app()->mus->muted());
    app()->snd->setMuted(isMuted);
    app()->mus->setMuted(isMuted);
    appData()->setSndMuted(isMuted);
    appData()->setMusMuted(isMuted);
    appData()->write();
}

void showDummySafeZone() {
    constexpr double HEIGHT = 80;
    // With real zones present the first press therefore sets 0, and the next one 80.
    const bool hasNone = DeviceInfo::safeZoneTop() == 0 && DeviceInfo::safeZoneBottom() == 0;
    DeviceInfo::pretendSafeZones(hasNone ? HEIGHT : 0);
}

void createDummyLayoutQuad() {
    constexpr double SIDE = 100;
    Node* square = app()->layers->superDialog->addChild(make<Quad>(SIDE, SIDE, 0xFF0000));
    square->setAlpha(0.35);
    square->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    LayoutHelper::setObjectToOperate(square);
}

void trackMemory() { MemoryTracker::gcAndCheck(); }

}  // namespace game::cheats
