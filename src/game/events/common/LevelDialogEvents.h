#pragma once
#include <vector>

#include "game/kit/views/View.h"

namespace game {

/// Not built yet: all that events and offers add to the dialogs around a level, in their order.
class LevelDialogEvents {
public:
    enum Occasion { BEFORE_LEVEL, OUT_OF_MOVES, LOST, WON };
    /// The strip of an offer, the badge of the streak, the race's mark on the button, the season's counter.
    static void decorate(Occasion, int /*levelNum*/, View* /*dialog*/, Node* /*mainButton*/) {}
    /// What would be lost with the running level, each around 0 0.
    static std::vector<Ref<View>> createLossBadges() { return {}; }

    /// Play was tapped: the streak notes whether its boosters come along.
    static void onPlay(int /*levelNum*/) {}
    /// The story sale or the awesome deal, if one is due.
    static void offerBeforeRetry(const Callback<>& then) { then(); }
    /// After a win, an event would like to greet the player there.
    static bool waitsOnMap() { return false; }
};

}  // namespace game
