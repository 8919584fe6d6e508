#pragma once
#include "game/events/fortuneWheel/spin/FortuneWheelPrize.h"
#include "game/events/fortuneWheel/spin/WheelMotion.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// A wheel with its sectors and its arrow, around its hub. Where it stops was decided before.
class FortuneWheel : public QuickView {
public:
    /// In a random order; what everybody hopes for lies beside the arrow.
    FortuneWheel(int wheel, std::vector<FortuneWheelPrize> prizes, LibraryFrondel* library, Atlas* atlas);

    /// As they lie, counter-clockwise from the arrow.
    const std::vector<FortuneWheelPrize>& sectors() const { return _sectors; }

    /// It turns as long as its owner steps it.
    void spin(int sector);
    void step() override;
    EventSender<> startSlowingEvent{this}, stopEvent{this};

    /// The arrow is away while wheels change places.
    void showArrow(bool isShown);

private:
    void build() override;
    void addSector(size_t index);

    int _wheel;
    std::vector<FortuneWheelPrize> _sectors;
    WheelMotion _motion;
    Ref<Group> _disc, _arrow;
    int _stepsToRush = 0, _stepsToClick = 0;  // until that sound may begin again
};

}  // namespace game
