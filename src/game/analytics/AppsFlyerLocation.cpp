/*
 * Picks location names by the game mode and by whether loc() is set. Each mode has one row of
 * three names: one for analytics events and two for the economy rows. modeNames() looks at the
 * mode alone, while levelNames() falls back to the campaign's row when loc() is null.
 */
#include "game/analytics/AppsFlyerLocation.h"

#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

namespace {

struct ModeNames {
    const char *analytics, *boosterRow, *preDefeatRow;
};

constexpr ModeNames CAMPAIGN_NAMES{"inLevel", "inLevel", "preDefeatDialog"};

ModeNames modeNames() {
    if (GameMode::isTravelEvent()) return {"travel", "inLevel-Worlds", "preDefeat-travel"};
    if (GameMode::isUpgradeEvent()) return {"decoration", "inLevel-decoration", "preDefeat-decoration"};
    if (GameMode::isExpeditionEvent()) return {"expedition", "inLevel-expedition", "preDefeat-expedition"};
    return CAMPAIGN_NAMES;
}

ModeNames levelNames() { return loc() ? modeNames() : CAMPAIGN_NAMES; }

bool isOnMap() { return app()->screenManager->isOn(ScreenNames::LEVEL_PACK); }

}  // namespace

std::string AppsFlyerLocation::inLevel(std::string_view place) {
    return join(levelNames().analytics, "_", place);
}

std::string AppsFlyerLocation::locationByRewardedAdsPlacement(std::string_view adsLocation) {
    if (adsLocation == "pre_defeat_dialog") return join(modeNames().analytics, "_predefeat");
    // A placement that is neither of these two nor the dialog above ends as InLevel_PreDefeat,
    // whatever the mode.
    const bool isOfMap = adsLocation == "rewarded_ads_dialog" || adsLocation == "rewarded_ads_icon";
    return std::string(isOfMap ? LevelMap : InLevel_PreDefeat);
}

std::string AppsFlyerLocation::locationForInAppPurcheses(bool isStorySale) {
    if (isStorySale) return std::string(StorySale);
    // The map is tested first, so a purchase made there is the map's even while an event's mode is
    // set.
    if (isOnMap() || GameMode::isNormal()) return std::string(LevelMap_Purchase);
    return join(modeNames().analytics, "_purchase");
}

std::string AppsFlyerLocation::boosterEconomyLocation() {
    if (loc()) return modeNames().boosterRow;
    // Empty when there is neither a level nor the map.
    return isOnMap() ? "levelMap" : "";
}

std::string AppsFlyerLocation::preDefeatEconomyLocation() { return levelNames().preDefeatRow; }

}  // namespace game
