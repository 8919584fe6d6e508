#include "tools/levels/maker/Mechanics.h"

#include <algorithm>
#include <set>

#include "tools/levels/Terrain.h"

namespace levels {

namespace {

using enum Mechanic;

constexpr const char* MECHANIC_NAMES[] = {
    "gifts",      "items",       "walls",           "candles",      "snow",
    "locks",      "chests",      "socks",           "firecrackers", "snowman",
    "propagator", "pie",         "bubbles",         "cookies",      "garlands",
    "minions",    "bomb-goal",   "chocolate",       "cones",        "basket",
    "big-socks",  "cabinets",    "falling-cookies", "second-item",  "falling-bubbles",
    "tall-socks", "empty-cells", "doubled-colour",  "caged-bombs",  "islands",
    "snowmen",    "tangle",      "inner-chimney",   "generators"};
static_assert(std::size(MECHANIC_NAMES) == Mechanics().size());

constexpr std::pair<int, Mechanic> MECHANICS_OF_KINDS[] = {{TileCandle, CANDLES},
                                                           {TileBag, CHESTS},
                                                           {TileSock2, BIG_SOCKS},
                                                           {TileSock3, TALL_SOCKS},
                                                           {TileSnowmanPlace, SNOWMAN},
                                                           {TilePropagator, PROPAGATOR},
                                                           {TileApplePie, PIE},
                                                           {TileFirstCookiesId, COOKIES},
                                                           {TileSecondCookiesId, COOKIES},
                                                           {TileGarlandHead, GARLANDS},
                                                           {TileMinion, MINIONS},
                                                           {TileConePlace, CONES},
                                                           {TileBasket, BASKET},
                                                           {TileIceWall4, CABINETS},
                                                           {TileIceWall5, CABINETS},
                                                           {TileDropDown2, SECOND_ITEM},
                                                           {NO_PIECE, EMPTY_CELLS}};

struct Finds {
    Mechanics all;

    void note(Mechanic mechanic, bool isThere) {
        if (isThere) all.set(static_cast<size_t>(mechanic));
    }

    void noteSquare(const Square& square) {
        for (auto [kind, mechanic] : MECHANICS_OF_KINDS) note(mechanic, square.kind == kind);
        note(GIFTS, square.gift);
        note(ITEMS, isItem(square.kind));
        note(WALLS, isWall(square.kind));
        note(SOCKS, isSock(square.kind));
        note(FIRECRACKERS, isFirecracker(square.kind));
        note(isBomb(square.kind) ? CAGED_BOMBS : LOCKS, square.lock);
        note(BUBBLES, square.hasBubble || square.floor == Floor::GENERATOR);
        note(GENERATORS, square.floor == Floor::GENERATOR);
        note(CHOCOLATE, square.floor == Floor::CHOCOLATE);
        note(INNER_CHIMNEY, square.floor == Floor::CHIMNEY);
    }

    void noteList(const std::vector<OtherTileData>& pieces) {
        note(SNOWMEN, std::ranges::count(pieces, true, &OtherTileData::hasSnowman) > 1);
        for (const OtherTileData& rope : pieces) {
            if (rope.tType != PlacedType::GARLAND_TAIL) continue;
            for (const OtherTileData& other : pieces)
                note(TANGLE, other.tType == rope.tType && other.garlandIndex != rope.garlandIndex &&
                                 Cell{rope.i, rope.j}.isNextTo({other.i, other.j}));
        }
    }
};

}  // namespace

Mechanics mechanicsOf(const LevelData& level) {
    const Layout layout(level);
    const Terrain terrain(layout, Terrain::WHEN_CLEARED);
    Finds finds;
    for (Cell cell : layout.cells()) {
        finds.noteSquare(layout.at(cell));
        finds.note(ISLANDS, !layout.at(cell).isHole() && terrain.isIsland(cell));
    }
    finds.noteList(level.otherTilesData);
    finds.note(SNOW, level.snowTask);
    finds.note(FALLING_COOKIES, level.cookies.count);
    finds.note(FALLING_BUBBLES, level.bubble.count && level.bubble.maxOnStage);
    finds.note(DOUBLED_COLOR,
               std::set(level.colors.begin(), level.colors.end()).size() < level.colors.size());
    for (const ElementTask& task : level.elementTasks) finds.note(BOMB_GOAL, isBomb(task.colorNum));
    return finds.all;
}

int countOfMain(const Mechanics& mechanics) {
    return static_cast<int>((mechanics << (mechanics.size() - static_cast<size_t>(BIG_SOCKS))).count());
}

std::string namesOf(const Mechanics& mechanics) {
    std::string names;
    for (size_t index = 0; index < mechanics.size(); ++index)
        if (mechanics[index]) names += (names.empty() ? "" : " ") + std::string(MECHANIC_NAMES[index]);
    return names;
}

}  // namespace levels
