#pragma once
#include <map>

#include "game/app/Framework.h"

namespace game {

/// The levels that came with the game, as their files have them. A pack is read when it is first asked for.
class ShippedLevels {
public:
    using Pack = std::map<int, std::string>;  // the records by their numbers
    const Pack& of(int levelPackId);

private:
    std::map<int, Pack> _packs;
};

}  // namespace game
