#pragma once
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"
#include "game/events/fortuneWheel/map/FortuneTipLevelMapDialog.h"
#include "tests/game/shop/Shopper.h"
#include "tests/support/EventTest.h"

namespace game {

inline FortuneWheelManager* wheel() { return FortuneWheelManager::getInstance(); }

inline Value wheelConfig(TestGame& game) {
    return liveValues(game)["calendar"]["files"]["service/fortune_wheel_config"];
}

/// On the map, with the wheel at its edge; the first spin is behind the player.
inline void meetTheWheel(TestGame& game, const std::function<void(FortuneSavedData&)>& saved = {}) {
    playUpTo(20);
    haveJustSeenAnOffer();
    publish(game, "fortune_wheel_config", wheelConfig(game));
    wheel()->change([&](FortuneSavedData& player) {
        player.isTutorialShowed = true;
        if (saved) saved(player);
    });
    game.show<LevelPack>();
    game.wait(1);
}

/// Has nothing left but adverts.
inline void haveNoSpin(FortuneSavedData& player) { player.lastFreeSpinDate = TimeUtils::now(); }

inline void openWheel(TestGame& game) {
    game->tap("fortuneWheel");
    waitForDialog<FortuneWheelDialog>(game);
    game.wait(1.5);
}

/// Until the wheel can be turned again.
inline void takePrize(TestGame& game) {
    game->waitFor(getText("tap_to_continue"), 20);
    game.wait(0.5);
    game->tap(Point{768, 1000});
    game.wait(9);
}

}  // namespace game
