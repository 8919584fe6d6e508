#pragma once
#include "game/events/collection/rewards/CollectionRewardStep.h"

namespace game {

class BoostersBlueCounter;
class RewardItem;

/// Each full page has a scene: its items come together, and its gift pops out. That is given, and the page
/// marked, when the scene begins.
class CompletedSetsStep : public CollectionRewardStep {
public:
    void startHideAnimation() override;

private:
    void begin() override { showNext(); }
    void giveUnseen() override;
    void showNext();
    void showItems(const CollectionSet& set);
    void showGift(const GiftData& gift);

    Ref<Group> _scene;
    Ref<RewardItem> _gift;
    Ref<BoostersBlueCounter> _count;
};

}  // namespace game
