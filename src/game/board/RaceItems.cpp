#include "game/board/RaceItems.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/MovieEffect.h"
#include "game/board/names/common.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr uint64_t OWN_STREAM = 0x9ACE;
constexpr double IN_CORNER = 44;  // from the middle of a cell of 160, as in the movie of its end

}  // namespace

RaceItems::RaceItems(const RaceSetup& raceSetup, uint64_t seed)
    : setup(raceSetup), _chance(seed ^ OWN_STREAM) {}

void RaceItems::add(int count) {
    _count += count;
    changed.dispatch();
}

void RaceItems::onScored(const MatchData& match) {
    if (isColor(setup.kind) && match.colorNum == setup.kind) add(static_cast<int>(match.coordinates.size()));
}

// ---- coins

void RaceItems::lay(const TileMatrix& tiles) {
    if (!setup.coins) return;
    std::vector<Tile*> plain = tiles.tiles();
    std::erase_if(plain, [](const Tile* tile) { return !isColor(tile->tileNum) || tile->lockNum() > 0; });
    const int all = static_cast<int>(plain.size()), most = std::min(all, setup.coins->maxStart);
    const int least = std::min(all, setup.coins->minStart);
    for (int left = _chance.between(least, std::max(least, most)); left > 0; --left) {
        const int drawn = _chance.between(0, static_cast<int>(plain.size()) - 1);
        putOn(plain[drawn]);
        plain.erase(plain.begin() + drawn);
    }
    drawInterval();
}

void RaceItems::onPieceCame(Tile* tile) {
    if (!setup.coins) return;
    ++_cameSince;
    if (!isColor(tile->tileNum)) return;
    const int there = static_cast<int>(_marked.size());
    if (_budget == 0 && there < setup.coins->minLevel)
        _budget = _chance.between(setup.coins->minLevel - there, setup.coins->maxLevel - there);
    if (_budget <= 0 || _cameSince < _interval) return;
    putOn(tile);
    --_budget;
    drawInterval();
}

void RaceItems::onBoardSettled() {
    _budget = 0;
    drawInterval();
}

void RaceItems::drawInterval() {
    _cameSince = 0;
    if (setup.coins) _interval = _chance.between(setup.coins->minCount, setup.coins->maxCount);
}

void RaceItems::putOn(Tile* tile) {
    _marked.emplace_back(tile);
    if (!hasShow()) return;
    Image* coin = ImageUtil::createNewImage(app()->commonAtlas, common::competition_new_coin_s1);
    coin->alignPivot();
    coin->setScale(loc()->blockScale);
    coin->setPosition(IN_CORNER * loc()->blockScale, IN_CORNER * loc()->blockScale);
    tile->content()->addChild(coin);
}

/// The coins that are seen to leave are those that count.
void RaceItems::onPieceLeft(Tile* tile) {
    if (std::erase(_marked, tile) == 0) return;
    show<MovieEffect>(common::competition_new_coin_s1_mc, tile->pos, loc()->layers->bomb);
    add(1);
}

}  // namespace game
