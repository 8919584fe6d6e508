/*
 * Publishes a sample configuration for the gifts of returning players, with the given changes laid
 * over it.
 */
#pragma once
#include "game/events/welcomeBack/WelcomeBackManager.h"
#include "tests/game/events/common/EventPlayer.h"

namespace game {

/// A bomb after 3 to 6 days, more up to 30.
inline void configureWelcomeBack(TestGame& game, std::string_view changes = "{}") {
    // Both ranges fit days 5 and 6, where the first one wins. The null entries must be passed over
    // by the reader.
    publish(game, "welcome_back_config",
            changed(R"({"enabled": true, "minAndroid": 1, "ranges": [
        {"giftNumber": 1, "minDays": 3, "maxDays": 6, "gifts": [null, {"bonusName": "bomb1", "count": 1}]},
        null,
        {"giftNumber": 2, "minDays": 5, "maxDays": 30, "gifts": [
            {"bonusName": "bomb1", "count": 2}, {"bonusName": "mitten", "count": 1},
            {"bonusName": "season_pass_coins", "count": 9}, {"bonusName": "diamonds", "count": 5}]}]})",
                    changes));
}

}  // namespace game
