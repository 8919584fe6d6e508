/*
 * Chooses once, at the start, between the device's player and effects; afterwards each track is
 * turned into a file and played through the one chosen.
 */
#include "game/kit/sound/AlternativeDroidAudioIntruder.h"

#include "game/kit/sound/DownloadedMusic.h"

namespace game {

void AlternativeDroidAudioIntruder::initialise() {
    Ref<platform::MusicPlayer> player = global<platform::Audio>()->newMusicPlayer();
    tracks()->isNative = player != nullptr;
    // The same object is also kept as `effect`, so that the callback for the end can reach it.
    if (!player) player = tracks()->effect = make<MusicAsEffect>();
    tracks()->setPlayer(player);
}

std::string AlternativeDroidAudioIntruder::fileOf(MusicClass music) {
    return downloadedMusic::isDownloaded(music) ? downloadedMusic::find(music)
                                                : join("assets_android_only/ogg/", music.name, ".ogg");
}

void AlternativeDroidAudioIntruder::playMusicFromClass(MusicClass music, Callback<> onEnded) {
    // Set before `play`, which passes it on with the sound. With the device's player it is
    // dropped.
    if (tracks()->effect) tracks()->effect->onEnded = std::move(onEnded);
    tracks()->play(fileOf(music));
}

}  // namespace game
