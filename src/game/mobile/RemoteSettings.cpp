#include "game/mobile/RemoteSettings.h"

#include <cmath>

#include "core/Record.h"
#include "game/app/remote/RemoteNumbers.h"

namespace game {

void RemoteSettings::take(const core::Value& remote) {
    fullscreenAds = numberOr(remote["fullscreenAds"], fullscreenAds) != 0;
    bannerAds = numberOr(remote["bannerAds"], bannerAds) != 0;
    maxRewInts = numberOr(remote["maxRewInts"], maxRewInts);
    noRewDays = numberOr(remote["noRewDays"], noRewDays);
    noRewInterval = numberOr(remote["noRewInterval"], noRewInterval);
    if (const core::Value* version = remote.find("consentVersion")) consentVersion = version->text();
    reviewVersion = numberOr(remote["reviewVersion"], -1);
    readValue(remote["promoGames"], promoGames);
    readValue(remote["promoIDs"], promoIDs);
    if (remote["gamedata"].isRecord()) gamedata = remote["gamedata"];
}

}  // namespace game
