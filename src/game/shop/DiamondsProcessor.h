#pragma once
#include "game/app/Framework.h"

namespace game {

/// The diamond wallet.
class DiamondsProcessor : public Object {
public:
    static DiamondsProcessor* getInstance() { return singleton<DiamondsProcessor>(); }
    void addDiamonds(int value);
};

}  // namespace game
