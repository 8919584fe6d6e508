#pragma once
#include "core/Json.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/IPrivacyManager.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/start/ExternalConfigActions.h"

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

}  // namespace game
