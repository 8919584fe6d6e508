#pragma once
#include "game/rewards/BoostersModel.h"
#include "game/rewards/effect/RewardStep.h"

namespace game {

class BoostersBlueCounter;
class RewardItem;

/// Lets the items of a reward pop out one after the other, and after a tap fly off the foot of the screen.
/// What has no picture takes no part; with nothing to show it completes at once.
class FlyingBoostersController : public RewardStep {
public:
    explicit FlyingBoostersController(BoostersModel* model) : _model(model) {}

    void startHideAnimation() override;

protected:
    void onStart() override;

private:
    std::vector<GiftBoosterData> shownEntries() const;
    double delayOf(size_t index) const;
    void show(const GiftBoosterData& entry, Point place, double delay);

    Ref<BoostersModel> _model;
    Ref<Group> _sparkLayer, _itemLayer;
    std::vector<Ref<RewardItem>> _items;
    std::vector<Ref<BoostersBlueCounter>> _counters;
    size_t _entryCount = 0, _openedCount = 0, _flownCount = 0;
};

}  // namespace game
