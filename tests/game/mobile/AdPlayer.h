#pragma once
#include "core/Json.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/IPrivacyManager.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/start/ExternalConfigActions.h"
#include "tests/support/TestGame.h"

namespace game {

/// As if the server had sent this "config_android".
inline void configureMobile(std::string_view json) {
    RemoteConfigSlots::instance().REMOTE_CONFIG = parseJson(json).value();
    ExternalConfigActions::setRemoteConfig();
}

/// The builds of tests have no key for adverts, so that none gets in anybody's way. This one has.
inline void allowAdverts(std::string_view settings = "{}") {
    Config::CONFIG().adsProviderAppKey = "123456789";
    configureMobile(settings);
    app()->privacyManager->prepareAds();
}

/// Waits for the advert, ends it by "Reward", "Close" or "Fail", and waits for what follows.
inline void endAdvert(TestGame& game, std::string_view how) {
    game.wait(1);
    game.device.prompt->answer(how);
    game.wait(2);
}

}  // namespace game
