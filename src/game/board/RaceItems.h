#pragma once
#include <optional>
#include <vector>

#include "core/EventSender.h"
#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/board/Chance.h"

namespace game {

class Tile;
class TileMatrix;
struct MatchData;

/// How many pieces carry a coin: numbers between two bounds, which can both come.
struct RaceCoins {
    int minStart = 0, maxStart = 0;  // when the board is laid
    int minLevel = 0, maxLevel = 0;  // to which later ones top them up
    int minCount = 0, maxCount = 0;  // new pieces from one coin to the next

    static constexpr auto fields =
        core::record<&RaceCoins::minStart, &RaceCoins::maxStart, &RaceCoins::minLevel, &RaceCoins::maxLevel,
                     &RaceCoins::minCount, &RaceCoins::maxCount>();
};

/// What a race collects in a level: pieces of a kind, or coins that lie on pieces.
struct RaceSetup {
    int kind = 0;        // 0 in a race for coins
    int multiplier = 1;  // points for each
    std::optional<RaceCoins> coins = {};
};

/// What the running level has brought for the race. Its chance is its own, so that the level goes on move for
/// move as it would without a race.
class RaceItems : public Object {
public:
    RaceItems(const RaceSetup& setup, uint64_t seed);

    const RaceSetup setup;
    int count() const { return _count; }
    int points() const { return _count * setup.multiplier; }
    EventSender<> changed{this};

    void onScored(const MatchData& match);

    // Coins
    void lay(const TileMatrix& tiles);
    void onPieceCame(Tile* tile);
    void onBoardSettled();
    void onPieceLeft(Tile* tile);

private:
    void add(int count);
    void putOn(Tile* tile);
    void drawInterval();

    Chance _chance;
    int _count = 0;
    std::vector<Ref<Tile>> _marked;
    int _interval = 0, _cameSince = 0;  // new pieces until the next coin, and since the last
    int _budget = 0;                    // coins that may still come before the board settles
};

}  // namespace game
