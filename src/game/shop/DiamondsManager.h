#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// The wallet: the player's diamonds, and the journal of what the server hasn't confirmed yet.
/// Only DiamondsProcessor changes it.
class DiamondsManager : public Object {
public:
    static DiamondsManager* getInstance() { return singleton<DiamondsManager>(); }

    int diamondCount() const;
    std::string getDiamondsCountString() const { return join(diamondCount()); }

    /// Adds to the count and to the journal, and saves. A price is below 0.
    void book(int amount);

    EventSender<> increasingDiamondEvent{this}, decreasingDiamondEvent{this};  // before the count changes
    EventSender<> diamondChanged{this};
};

}  // namespace game
