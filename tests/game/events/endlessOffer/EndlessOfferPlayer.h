#pragma once
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/endlessOffer/dialog/EndlessOfferMainDialog.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/EventTest.h"

namespace game {

inline EndlessOfferFeatureManager* offer() { return EndlessOfferFeatureManager::getInstance(); }

/// As it is served, from the day on which a test begins.
inline Value machineConfig(TestGame& game) {
    Value config = liveValues(game)["calendar"]["files"]["service/endless_offer_config"];
    config["iteration"] = 1;
    config["startDate"] = "2023-12-01T08:00Z";
    config["endDate"] = "2023-12-04T08:00Z";
    return config;
}

/// On the map, with its bundle on the device.
inline void meetTheMachine(TestGame& game, int level = 60) {
    playUpTo(level);
    haveJustSeenAnOffer();
    publish(game, "assetsBundles", liveValues(game)["assetsBundles"]);
    publish(game, "endless_offer_config", machineConfig(game));
    game.wait(5);
    game.show<LevelPack>();
    game.wait(2);  // it opens by itself
}

inline void closeMachine(TestGame& game) {
    openDialog<EndlessOfferMainDialog>()->forceClose();
    game.wait(1);
}

inline void openMachine(TestGame& game) {
    if (!openDialog<EndlessOfferMainDialog>()) game->tap("endlessOffer");
    waitForDialog<EndlessOfferMainDialog>(game);
    game.wait(1);
}

inline void takeNextStep() { offer()->purchaseOffer(offer()->chain().getVisibleOffers().front()); }

/// Taps the presents away until the cards can be tapped again.
inline void collect(TestGame& game) {
    for (double quiet = 0; quiet < 7; quiet += 0.5) {
        game.wait(0.5);
        if (!game->sees(getText("tap_to_continue"))) continue;
        game->tap(Point{768, 1000});
        quiet = 0;
    }
}

}  // namespace game
