#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the diamond wallet.
class DiamondsProcessor : public Object {
public:
    static DiamondsProcessor* getInstance() { return singleton<DiamondsProcessor>(); }
    void addDiamonds(int value);
};

}  // namespace game
