#include "game/analytics/AppsFlyerLocation.h"

#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

namespace {

struct ModeNames {
    const char *analytics, *boosterRow, *preDefeatRow;
};

ModeNames modeNames() {
    if (loc() && GameMode::isTravelEvent()) return {"travel", "inLevel-Worlds", "preDefeat-travel"};
    if (loc() && GameMode::isUpgradeEvent())
        return {"decoration", "inLevel-decoration", "preDefeat-decoration"};
    if (loc() && GameMode::isExpeditionEvent())
        return {"expedition", "inLevel-expedition", "preDefeat-expedition"};
    return {"inLevel", "inLevel", "preDefeatDialog"};
}

}  // namespace

std::string AppsFlyerLocation::inMode(std::string_view place) {
    return join(modeNames().analytics, "_", place);
}

std::string AppsFlyerLocation::boosterEconomyLocation() {
    if (loc()) return modeNames().boosterRow;
    const Screen* screen = app()->screenManager->currentScreen;
    return screen && screen->name() == ScreenNames::LEVEL_PACK ? "levelMap" : "";
}

std::string AppsFlyerLocation::preDefeatEconomyLocation() { return modeNames().preDefeatRow; }

}  // namespace game
