#include "game/profile/appeal/HelpUkraineDialogManager.h"

#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/saves/ObjectMapper.h"
#include "game/mobile/links/Pages.h"

namespace game {

void HelpUkraineDialogManager::refreshEventData() {
    if (auto config =
            ObjectMapper::map<HelpUkraineDialogConfig>(RemoteConfigSlots::instance().helpUkraineConfig))
        _config = std::move(config);
#ifndef WINTERGLOW_DEVELOPER
    // The page of content/live/ only stands in for a real one: no player is asked to give there.
    if (_config && _config->url.starts_with("https://example.org/")) _config.reset();
#endif
}

void HelpUkraineDialogManager::openPage() const {
    if (_config) Pages::open(_config->url);
}

}  // namespace game
