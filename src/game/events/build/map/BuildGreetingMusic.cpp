/*
 * Plays the event's location music and, if asked, a spoken welcome that repeats until the
 * controller is destroyed. build() starts both. destroy() silences the voice and brings back the
 * map's loop, but only if the event's music had taken its place.
 */
#include "game/events/build/map/BuildGreetingMusic.h"

#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/events/build/BuildEventManager.h"
#include "game/kit/sound/FileMusic.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/sound/SoundManager.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

// One fade serves both changes: to the event's music, and back to the map's loop.
constexpr double FADE = 0.245;

}  // namespace

/// At the location its music plays already.
void BuildGreetingMusic::build() {
    Controller::build();
    std::string music;
    // During an upgrade event the name stays empty, so no music is made and destroy() leaves the
    // map's loop alone.
    if (!GameMode::isUpgradeEvent())
        music = BuildEventManager::getInstance()->bundle()->music(BuildEventSoundId::LOCATION_MUSIC);
    if (!music.empty()) _music = own(make<FileMusic>(music, FADE));
    if (_voice == SILENT) return;
    // The end of one welcome starts the next, which makes the loop. Other sounds end here too,
    // hence the look at the id.
    listen(app()->snd->soundCompletedWithId, [this](Object*, const std::string& id) {
        if (id == BuildEventSoundId::CHARACTER_WELCOME) speak();
    });
    speak();
}

void BuildGreetingMusic::speak() {
    constexpr std::string_view WORDS = BuildEventSoundId::CHARACTER_WELCOME;
    // A bundle without this voice gives null, and the greeting stays silent.
    if (platform::Sound* sound = BuildEventManager::getInstance()->bundle()->sound(WORDS))
        app()->snd->playSoundInstance(sound, std::string(WORDS));
}

void BuildGreetingMusic::destroy() {
    if (isDisposed()) return;
    // Asked before Controller::destroy(), since the weak pointer may be empty once the owned music
    // has gone.
    const bool hadMusic = _music != nullptr;
    Controller::destroy();
    app()->snd->stopSoundById(BuildEventSoundId::CHARACTER_WELCOME);
    if (hadMusic) app()->mus->playLoop(MenuS, FADE);
}

}  // namespace game
