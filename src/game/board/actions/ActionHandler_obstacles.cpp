/*
 * Claims the records that are no matter of plain colours: obstacles get the first look, then
 * drop-downs and cups become actions of their own. Only the cup's record is scored here.
 */
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/CupTile.h"
#include "game/board/obstacles/DropDownAction.h"
#include "game/board/obstacles/HitRouting.h"

namespace game {

bool ActionHandler::dispatchObstacles(MatchData& match, const Cause& cause) {
    if (routeToObstacles(match, cause)) return true;
    if (TileFactory::traitsOf(match.colorNum).isDropDown()) {
        addAction(make<DropDownAction>(match));
        return true;
    }
    if (match.colorNum != TileCup) return false;
    loc()->addScore(match);
    addAction(make<CupToChocolateAction>(match));
    return true;
}

}  // namespace game
