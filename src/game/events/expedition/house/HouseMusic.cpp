#include "game/events/expedition/house/HouseMusic.h"

#include "game/app/Application.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/names/Sounds.h"
#include "game/kit/sound/AllPlatformMusicManager.h"
#include "game/kit/sound/MusicManager.h"

namespace game {

void HouseMusic::build() {
    Controller::build();
    _file = theExpedition()->bundles()->music(_house, expedition::ExpeditionLocationMusic);
    app()->mus->stopCurrentMusic();
    AllPlatformMusicManager::getInstance()->playLoop(_file, _fade);
}

void HouseMusic::destroy() {
    if (!isDisposed()) AllPlatformMusicManager::getInstance()->stop(_file);
    Controller::destroy();
}

}  // namespace game
