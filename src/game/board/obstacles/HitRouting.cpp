#include "game/board/obstacles/HitRouting.h"

#include <algorithm>

#include "game/board/GameLocation.h"
#include "game/board/pieces/Tile.h"
#include "game/board/turn/TileManager.h"

namespace game {

namespace {

/// One record on its way from obstacle to obstacle.
class HitRouting {
public:
    HitRouting(MatchData& match, const Cause& cause) : _match(match), _cause(cause) {}

    bool route() {
        findContacts();
        fillContainers();
        hitEdges();
        hitNeighbours();
        return _match.goesToSock() || hitDirectly();
    }

private:
    /// A cell of the record that lies beside an obstacle.
    struct Contact {
        Tile* obstacle;
        Cell cell;
        Direction side;
    };

    /// Obstacles answer as they stand, row by row, and each to the record's cells in their order.
    void findContacts() {
        using enum Direction;
        constexpr std::pair<Direction, Direction> WAYS_AND_SIDES[] = {
            {UP, DOWN}, {LEFT, RIGHT}, {RIGHT, LEFT}, {DOWN, UP}};
        for (const Cell cell : _match.coordinates)
            for (const auto& [way, side] : WAYS_AND_SIDES)
                if (Tile* tile = _tiles.getValue(cell.towards(way));
                    tile && tile->traits.hitBy != HitBy::NOTHING)
                    _contacts.insert(std::ranges::upper_bound(_contacts, rankOf(tile), {}, rankOfContact),
                                     {tile, cell, side});
    }
    static std::pair<int, int> rankOf(const Tile* tile) { return {tile->cell.i, tile->cell.j}; }
    static std::pair<int, int> rankOfContact(const Contact& contact) { return rankOf(contact.obstacle); }

    /// However many containers take the record, its pieces go once. A locked one stays, and loses a level
    /// for each of them.
    void fillContainers() {
        hitBeside([](HitBy hitBy) { return hitBy == HitBy::CONTAINER; }, isColor);
        if (!_match.goesToSock()) return;
        for (const Cell cell : _match.coordinates) {
            Tile* tile = _tiles.getValue(cell);
            if (!tile) continue;
            tile->removeBubble();
            if (tile->isTileUnlocked())
                loc()->tileManager->manuallyRemoveTile(tile);
            else
                for (size_t taken = 0; taken < _match.tiles.size(); ++taken) tile->breakLock();
        }
    }

    void hitEdges() {
        if (isBy(MatchType::NONE) || isBy(MatchType::BY_COLOR_BOMB))
            return hitBeside([](HitBy hitBy) { return hitBy == HitBy::EDGE; }, isColor);
        for (const Cell cell : _match.coordinates)
            if (Tile* tile = _tiles.getValue(cell); tile && tile->traits.hitBy == HitBy::EDGE)
                hit(tile, Direction::ALL);
    }

    void hitNeighbours() {
        if (_match.coordinates.size() > 1)
            hitBeside(feelsLines, isColorOrCup);
        else if (isBy(MatchType::BY_COLOR_BOMB) || isBy(MatchType::BY_DOUBLE_COLOR_BOMB))
            hitBeside([](HitBy hitBy) { return hitBy == HitBy::NEIGHBOURS_AND_RAYS; }, isColorOrCup);
    }
    static bool feelsLines(HitBy hitBy) {
        return hitBy == HitBy::NEIGHBOURS || hitBy == HitBy::NEIGHBOURS_AND_RAYS;
    }

    /// A ray is slow: when it comes, its obstacle may be gone.
    bool hitDirectly() {
        if (_match.coordinates.size() != 1) return false;
        if (TileFactory::traitsOf(_match.colorNum).hitBy == HitBy::NOTHING) return false;
        if (Tile* tile = _tiles.getValue(_match.coordinates[0]); tile && feelsLines(tile->traits.hitBy))
            hit(tile, Direction::ALL);
        return true;
    }

    /// A cell hits only through a piece that stands there now, and is free.
    void hitBeside(bool feels(HitBy), bool hits(int kind)) {
        for (const Contact& contact : _contacts) {
            if (!feels(contact.obstacle->traits.hitBy)) continue;
            const Tile* piece = _tiles.getValue(contact.cell);
            if (piece && piece->isTileUnlocked() && hits(piece->tileNum)) hit(contact.obstacle, contact.side);
        }
    }
    void hit(Tile* obstacle, Direction side) { obstacle->onHit({_match, _cause, side}); }
    bool isBy(MatchType type) const { return _cause.matchType == type; }

    MatchData& _match;
    const Cause& _cause;
    const TileMatrix& _tiles = loc()->tileMatrix;
    std::vector<Contact> _contacts;
};

}  // namespace

bool routeToObstacles(MatchData& match, const Cause& cause) { return HitRouting(match, cause).route(); }

}  // namespace game
