#pragma once
#include "game/app/Framework.h"

namespace game {

class BoostersModel;
class RewardEffectController;

/// How the collection shows in the rewards of the whole game.
struct CollectionRewards {
    /// Behind the flight come the items that it has brought, then full pages, then the main prize.
    static void addSteps(RewardEffectController& show, const BoostersModel& reward);
    /// A ball with the number of items in it: a silver one for any, a golden one for new ones.
    static Node* createSilverBall(int count);
    static Node* createGoldenBall(int count);
};

}  // namespace game
