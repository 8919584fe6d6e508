#include "game/app/GamePlayConfig.h"
#include "game/events/Event.h"
#include "game/events/build/CardEventDataProvider.h"
#include "game/events/build/DecorEventDataProvider.h"

namespace game {

Event buildEvent() {
    return {.name = "build",
            .saved = {the<CardEventDataProvider>, the<DecorEventDataProvider>},
            .bonuses = {{.name = GamePlayConfig::BUILD_UNLIMITED_LIFE,
                         .isUsable = [] { return DecorEventDataProvider::getInstance()->canUseLives(); },
                         .otherwise = GamePlayConfig::BONUS_MOVES_TIME}}};
}

}  // namespace game
