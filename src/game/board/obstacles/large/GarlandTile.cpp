/*
 * Runs a garland as one obstacle spread over many cells. The reel keeps its rope as a list ordered
 * outwards, and the tails hold only a weak link back. findRope builds that list from the saved
 * indices, and the goal is counted after it. A hit on a tail goes to the reel's onHit, which
 * checks wave and colour and then winds in the last tail or starts its own leaving. Tiles are
 * removed by timers that run with or without a show, while the board is held.
 */
#include "game/board/obstacles/large/GarlandTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/effects/flights/ObstacleFlights.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"

namespace game {
namespace {

constexpr double ANIMATION_DELAY = 0.5, FINAL_ANIMATION_DELAY = 0.6;

/// By a garland's colour.
constexpr int LINES_THAT_PULL[] = {TileBaseBall, TileBaseSnowflake, TileBaseBell, TileBaseTree};

/// Nothing may fall before the cell is free, however long its movie is.
void holdBoard(double seconds, double untilFree) {
    loc()->actionHandler->startAction(make<WaitAction>(std::max(seconds, untilFree)));
}

// Rows are compared first, so only cells in one row give LEFT or RIGHT. It is meant for
// neighbours; equal cells would give RIGHT.
Direction sideOf(Cell cell, Cell other) {
    if (other.i != cell.i) return other.i < cell.i ? Direction::UP : Direction::DOWN;
    return other.j < cell.j ? Direction::LEFT : Direction::RIGHT;
}

/// Clockwise from one to the other: 0 to 3.
int quartersBetween(Direction from, Direction to) {
    // Adding 4 keeps the remainder from going negative: from 3 to 0 is (0 - 3 + 4) % 4 = 1. It
    // needs the four sides numbered clockwise, and ALL must not come in.
    return (static_cast<int>(to) - static_cast<int>(from) + 4) % 4;
}

double turnBetween(Direction from, Direction to) { return toRadians(90 * quartersBetween(from, to)); }

}  // namespace

// The rope

void GarlandTailTile::onHit(const Hit& hit) {
    if (_head) _head->onHit(hit);
}

TileSetup GarlandTailTile::describe() const {
    TileSetup setup = Tile::describe();
    setup.garlandIndex = _garlandIndex;
    setup.positionIndex = _positionIndex;
    return setup;
}

void GarlandTailTile::createImage() { refreshTile(); }

void GarlandTailTile::layBetween(Direction previous, Direction next) {
    _previous = previous;
    _next = next;
    refreshTile();
}

void GarlandTailTile::refreshTile() {
    if (hasShow()) replaceMovie(loopMovie(movieName("_c1")));
}

void GarlandTailTile::playHitAnim(bool becomesEnd) {
    // The name and the movie's rotation are taken while the piece still has its old shape. Only
    // then does it become an end, which refreshTile shows after the movie.
    const MovieName name = movieName(becomesEnd ? "_a1" : "_a2");
    replaceMovie(playMovie(name));
    if (becomesEnd) _next = Direction::ALL;
    ++_subColorShift;
    after(lengthOf(name), on<&GarlandTailTile::refreshTile>(this));
}

void GarlandTailTile::playRemoval() {
    // A refreshTile left waiting by an earlier tug would replace the removal movie.
    removeAllDelayedCalls();
    if (hasShow()) replaceMovie(playMovie(movieName("_a1")));
    // One movie's length times every colour, and windIn holds the board for at least that long.
    after(lengthOf(common::Garland_front5_a1), [this] { loc()->tileManager->removeTile(this); });
}

GarlandTailTile::Shape GarlandTailTile::shape() const {
    if (_next == Direction::ALL) return END;
    // An odd number of quarters is a corner: UP to RIGHT is 1, while DOWN to UP is 2 and so
    // straight.
    return quartersBetween(_previous, _next) % 2 ? TURN : STRAIGHT;
}

/// A garland has some seventy movies, so their names are put together, and stand in no header.
MovieName GarlandTailTile::movieName(std::string_view ending) const {
    // A tail without a reel is drawn as white.
    const int color = _head ? _head->color() : GarlandHeadTile::ANY_COLOR;
    std::string name = shape() == END    ? "Garland_front"
                       : shape() == TURN ? "Garland_turn"
                                         : "Garland_straight";
    // An end of colour 4 loops "Garland_front5_c1", and a straight piece of colour 1
    // "Garland_straight_one2_c1". White pieces take a number from 1 to 3 by position: position 2
    // with no shift gives "Garland_straight3_c1". The max keeps a negative index from giving a
    // negative remainder.
    if (shape() == END)
        name += std::to_string(color + 1);
    else if (color == GarlandHeadTile::ANY_COLOR)
        name += std::to_string((std::max(0, _positionIndex) + _subColorShift) % 3 + 1);
    else
        name += "_one" + std::to_string(color + 1);
    return MovieName::composed(name.append(ending));
}

/// A turn is drawn from the top to the right; the others come from below.
void GarlandTailTile::replaceMovie(Movie* movie) {
    free(_movie);
    _movie = movie;
    if (!movie) return;
    movie->setPivot(80, 80);
    movie->setRotation(turnBetween(shape() == TURN ? Direction::UP : Direction::DOWN, _previous));
    // Rotation alone covers only corners that go on clockwise. From UP to LEFT is three quarters,
    // so the drawing from UP to RIGHT is mirrored.
    if (shape() == TURN && quartersBetween(_previous, _next) == 3) movie->setScaleX(-movie->scaleX());
}

// The reel

const Tile* GarlandHeadTile::getLastTile() const {
    if (_rope.empty()) return this;
    return _rope.back();
}

TileSetup GarlandHeadTile::describe() const {
    TileSetup setup = Tile::describe();
    setup.garlandIndex = garlandIndex;
    setup.colorNum = _color;
    return setup;
}

void GarlandHeadTile::onLevelCreated() {
    findRope(loc()->tileMatrix);
    // Counted after findRope, as the rope's length is needed. Three lengths make a goal of 4: one
    // for each windIn and one for leave.
    loc()->hits.garland.goal += 1 + static_cast<int>(_rope.size());
}

void GarlandHeadTile::findRope(const TileMatrix& tiles) {
    for (Tile* tile : tiles.tiles()) {
        auto* tail = dynamic_cast<GarlandTailTile*>(tile);
        // Tails that have a reel are passed over, so a second call adds nothing twice, and of two
        // reels with one index the first takes all. A negative index finds no rope.
        if (!tail || tail->_head || garlandIndex < 0 || tail->_garlandIndex != garlandIndex) continue;
        tail->_head = this;
        _rope.emplace_back(tail);
    }
    // Tiles come in the board's order, which need not be the rope's.
    std::ranges::sort(_rope, {}, [](const auto& tail) { return tail->_positionIndex; });
    refreshTiles();
}

void GarlandHeadTile::onHit(const Hit& hit) {
    if (_isHit || detonated || !isCanBeHitByColor(hit.match.colorNum)) return;
    _isHit = true;
    loc()->sounds->play(GarlandRolloffS, 0.5);
    if (_rope.empty())
        whirlAway();
    else
        windIn();
}

bool GarlandHeadTile::isCanBeHitByColor(int colorNum) const {
    const bool isBlast = colorNum == TileGarlandHead || colorNum == TileGarlandTail;
    // The order matters: ANY_COLOR is 4 and would read past the four entries of the table, so it
    // is tested first.
    return isBlast || _color == ANY_COLOR || colorNum == LINES_THAT_PULL[_color];
}

void GarlandHeadTile::windIn() {
    // The tail starts its removal before it leaves the list; from then on back() is the piece that
    // becomes the new end.
    _rope.back()->playRemoval();
    _rope.pop_back();
    holdBoard(ANIMATION_DELAY, lengthOf(common::Garland_front5_a1));
    ++loc()->hits.garland.grabbed;
    // The hit is already counted and the removal timed; what follows is only pictures.
    if (!hasShow()) return;

    for (GarlandTailTile* tail : _rope) tail->playHitAnim(tail == _rope.back());
    _backRope->setVisible(!_rope.empty());
    playReel("_a1");
}

void GarlandHeadTile::whirlAway() {
    // _isHit is cleared when the wave ends, so this flag is what stops further hits while the
    // movie runs.
    detonated = true;
    playReel("_a2");
    after(lengthOf(common::Garland_skein5_a2), on<&GarlandHeadTile::leave>(this));
    holdBoard(FINAL_ANIMATION_DELAY, lengthOf(common::Garland_skein5_a2));
}

void GarlandHeadTile::leave() {
    ++loc()->hits.garland.grabbed;
    GoalFlight::collect<FlyingGarland>(TileGarlandHead, pos, PictureName::composed(reelName()));
    loc()->tileManager->removeTile(this);
}

void GarlandHeadTile::addTailTile(GarlandTailTile* tail) {
    tail->_head = this;
    tail->_garlandIndex = garlandIndex;
    // Taken before the tail is added, so the first gets 0 and positions stay without gaps.
    tail->_positionIndex = static_cast<int>(_rope.size());
    _rope.emplace_back(tail);
    refreshTiles();
}

std::vector<Cell> GarlandHeadTile::removeTailFrom(const GarlandTailTile* first) {
    std::vector<Cell> cells;
    // If the piece is not in this rope, find gives the end and nothing is cut. In a rope of five,
    // cutting at position 2 answers with the cells of 4, 3 and 2.
    const auto kept = std::find(_rope.begin(), _rope.end(), first) - _rope.begin();
    for (; std::ssize(_rope) > kept; _rope.pop_back()) cells.push_back(_rope.back()->cell);
    refreshTiles();
    return cells;
}

void GarlandHeadTile::changeColor() {
    // Runs through 0 to 4 and back to 0, since (4 + 1) % 5 is 0.
    _color = (_color + 1) % (ANY_COLOR + 1);
    showReel();
    refreshTiles();
}

void GarlandHeadTile::setSelected(bool isSelected) {
    free(_selection);
    _selection = isSelected ? addPicture(common::icon_On, {.scale = 1.05}) : nullptr;
}

void GarlandHeadTile::createImage() {
    _backRope = addPicture(common::Garland_rope_p1);
    _backRope->setVisible(false);
    showReel();
}

void GarlandHeadTile::refreshTiles() {
    if (!hasShow()) return;
    for (size_t at = 0; at < _rope.size(); ++at) {
        const Cell here = _rope[at]->cell;
        // The first length looks back to the reel's cell, the others to the piece before them. In
        // a row with the reel on the left, a middle length gets LEFT and RIGHT, the last LEFT and
        // ALL.
        _rope[at]->layBetween(sideOf(here, at == 0 ? cell : _rope[at - 1]->cell),
                              at + 1 == _rope.size() ? Direction::ALL : sideOf(here, _rope[at + 1]->cell));
    }
    if (_content->parent()) _content->parent()->addChild(_content);
    _backRope->setVisible(!_rope.empty());
    if (!_rope.empty()) _backRope->setRotation(turnBetween(Direction::DOWN, sideOf(cell, _rope[0]->cell)));
}

void GarlandHeadTile::showReel() {
    free(_reel);
    _reel = addPicture(PictureName::composed(reelName()));
    // The new picture was added after the selection mark, so the mark is added again to stay on
    // top.
    if (_selection) addChild(_selection);
}

/// A reel's movies end as its picture.
void GarlandHeadTile::playReel(std::string_view ending) {
    if (!hasShow()) return;
    free(_reel);
    _reel = playMovie(MovieName::composed(reelName().append(ending)), {-80, -80});
}

// Names count from 1 and colours from 0, so white is "Garland_skein5". playReel adds an ending to
// this for a movie.
std::string GarlandHeadTile::reelName() const { return "Garland_skein" + std::to_string(_color + 1); }

}  // namespace game
