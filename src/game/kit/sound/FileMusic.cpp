/*
 * Plays a file in place of the game's own track, from `build` until `destroy`.
 */
#include "game/kit/sound/FileMusic.h"

#include "game/app/Application.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/MusicManager.h"

namespace game {

void FileMusic::build() {
    Controller::build();
    app()->mus->stopCurrentMusic();
    AllPlatformMusicManager::getInstance()->playLoop(_file, _fade);
}

void FileMusic::destroy() {
    // Once disposed it stops nothing, since another owner may be playing the same file by then.
    if (!isDisposed()) AllPlatformMusicManager::getInstance()->stop(_file);
    Controller::destroy();
}

}  // namespace game
