#pragma once
#include <string>

#include "core/Hold.h"
#include "game/app/Framework.h"

namespace game {

/// The wallet: the player's diamonds. Only DiamondsProcessor and the sync change it.
class DiamondsManager : public Object {
public:
    static DiamondsManager* getInstance() { return singleton<DiamondsManager>(); }

    int diamondCount() const;
    /// What the counters show.
    std::string getDiamondsCountString() const {
        return join(_viewLock.isHeld() ? _viewCount : diamondCount());
    }
    /// While it is held they keep the number of this moment: a prize is still on its way.
    [[nodiscard]] Hold useViewDiamondCount();

    /// Adds to the count. A price is below 0.
    void book(int amount);
    void setDiamondCount(int count);

    EventSender<> increasingDiamondEvent{this}, decreasingDiamondEvent{this};  // before the count changes
    EventSender<> diamondChanged{this};

private:
    int _viewCount = 0;
    Lock _viewLock{[this](bool isHeld) {
        if (!isHeld) diamondChanged.dispatch();
    }};
};

}  // namespace game
