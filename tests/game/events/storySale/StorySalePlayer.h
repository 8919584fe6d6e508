#pragma once
#include "game/events/storySale/StorySaleDialog.h"
#include "game/events/storySale/StorySaleSaveData.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/EventTest.h"

namespace game {

inline StorySaleEventManager* sale() { return StorySaleEventManager::getInstance(); }

inline Value saleConfig(TestGame& game, bool withImages) {
    const char* key = withImages ? "service/story_sale_image_config" : "service/story_sale_no_image_config";
    Value config = liveValues(game)["calendar"]["files"][key];
    config["iteration"] = 1;
    config["startTime"] = "2023-12-01T08:00Z";
    config["endTime"] = "2023-12-04T08:00Z";
    return config;
}

inline void publishSale(TestGame& game, bool withImages) {
    publish(game, "assetsBundles", liveValues(game)["assetsBundles"]);
    publish(game, withImages ? "story_sale_image_config" : "story_sale_no_image_config",
            saleConfig(game, withImages));
    game.wait(6);
}

/// On the map, where it opens by itself.
inline void meetTheSale(TestGame& game, bool withImages) {
    playUpTo(30);
    haveJustSeenAnOffer();
    publishSale(game, withImages);
    game.show<LevelPack>();
    waitForDialog<StorySaleDialog>(game);
    game.wait(1);
}

inline void closeSale(TestGame& game) {
    openDialog<StorySaleDialog>()->forceClose();
    game.wait(1.5);
}

}  // namespace game
