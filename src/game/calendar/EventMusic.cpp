/*
 * Keeps one EventBundle per bundle name in a singleton, so that repeated calls for a piece
 * continue the same download, and passes over music that isn't a downloaded kind.
 */
#include "game/calendar/EventMusic.h"

#include "game/calendar/EventBundle.h"
#include "game/kit/sound/DownloadedMusic.h"

namespace game {

namespace {

struct WantedMusic {
    std::map<std::string, Ref<EventBundle>> bundles;
};

}  // namespace

void fetchMusic(MusicClass music) {
    if (!downloadedMusic::isDownloaded(music)) return;
    const std::string name = downloadedMusic::bundleOf(music);
    Ref<EventBundle>& bundle = singleton<WantedMusic>()->bundles[name];
    if (!bundle) bundle = make<EventBundle>(name, EventBundle::Files{downloadedMusic::nameOfFile(music)});
    bundle->fetch();
}

}  // namespace game
