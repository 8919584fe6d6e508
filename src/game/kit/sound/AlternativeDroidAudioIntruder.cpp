#include "game/kit/sound/AlternativeDroidAudioIntruder.h"

namespace game {

void AlternativeDroidAudioIntruder::initialise() {
    Ref<platform::MusicPlayer> player = global<platform::Audio>()->newMusicPlayer();
    tracks()->isNative = player != nullptr;
    if (!player) player = tracks()->effect = make<MusicAsEffect>();
    tracks()->setPlayer(player);
}

void AlternativeDroidAudioIntruder::playMusicFromClass(MusicClass music, Callback<> onEnded) {
    if (tracks()->effect) tracks()->effect->onEnded = std::move(onEnded);
    tracks()->play(join("assets_android_only/ogg/", music.name, ".ogg"));
}

}  // namespace game
