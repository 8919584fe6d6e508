/*
 * Connects music to the device's player, or to MusicAsEffect where there is none.
 */
#include "teskFramework/sound/AlternativeDroidAudioIntruder.h"

#include "teskFramework/sound/MusicAsEffect.h"

namespace game {

void AlternativeDroidAudioIntruder::initialise() {
    Ref<platform::MusicPlayer> player = global<platform::Audio>()->newMusicPlayer();
    // Noted before the fallback, after which player is no longer null.
    tracks()->isNative = player != nullptr;
    if (!player) player = make<MusicAsEffect>();
    tracks()->setPlayer(player);
}

void AlternativeDroidAudioIntruder::playMusicFromClass(MusicClass music) {
    // A track named "Menu" is looked for at "assets_android_only/ogg/Menu.ogg".
    tracks()->play(join("assets_android_only/ogg/", music.name, ".ogg"));
}

}  // namespace game
