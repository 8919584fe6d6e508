/*
 * Owns the gifts of a board, adds their snow to the goal, and starts those that have come free.
 */
#include "game/board/obstacles/Gifts.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"

namespace game {

void Gifts::add(Cell cell, int num, int rotateNum) {
    Gift* gift = _gifts.emplace_back(own(make<Gift>(cell, num, rotateNum, layers()->gift)));
    listen(gift->removeEvent, on<&Gifts::onRemoveGift>(this));
    loc()->hits.gift.goal += gift->getGiftCountIndex();
}

void Gifts::check() {
    if (std::exchange(_moveNum, loc()->moves->moveNum) != loc()->moves->moveNum) _freedInMove = 0;
    // The first gift freed in a move gets delay 0, the third 0.2. Uncovering leaves the list
    // alone; the later removeEvent shortens it.
    for (Gift* gift : _gifts)
        if (!gift->isWaitingForRemove && !gift->isCovered()) gift->uncover(0.1 * _freedInMove++);
}

void Gifts::onRemoveGift(Object* gift) {
    std::erase_if(_gifts, [&](const Gift* other) { return other == gift; });
}

}  // namespace game
