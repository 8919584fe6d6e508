/*
 * Moves a counted snowman from place to place until his last hit. onHit() lowers his count, then
 * either sendSnowmanOn() hands him to another SnowmanPlace or catchSnowman() lets him go and
 * collects him. The count and the wave of the last hit live in the Snowman, so they travel with
 * him, while the places stay where they are. Both endings start a WaitAction that covers the time
 * they need.
 */
#include "game/board/obstacles/large/SnowmanPlace.h"

#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/obstacles/large/ElementCounter.h"
#include "game/board/pieces/names/common.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"

namespace game {

/// The figure with its counter. It is no piece: it stands above them, and belongs to no cell.
class Snowman : public BoardElement {
public:
    Snowman(int count, Point place) : _leftCount(count), _place(place) {}

    int lastMatchedMoveNum = -1;  // the wave of his last hit

    int leftCount() const { return _leftCount; }
    void setLeftCount(int count, Animation animation) {
        _leftCount = count;
        if (_counter) _counter->update(count, animation);
    }

    void jumpTo(Point target, double seconds) {
        if (!hasShow()) return;
        playSound(HitSnowmanS);
        // Adding him again puts him last among the layer's children, above the others there.
        _content->parent()->addChild(_content);
        // A land() or idle() left from the previous jump would replace the new movie halfway.
        removeAllDelayedCalls();
        setMovie(playMovie(common::snowman1_anim2_up, MARGIN));

        // The top is three blocks above the higher of the two ends. X runs evenly all the way,
        // while Y takes half the time up and half down, so together they draw an arc.
        const double peak = std::min(_content->y(), target.y) - 3 * blockSize();
        tween(_content, seconds).to(X, target.x).ease("linear");
        tween(_content, seconds / 2).to(Y, peak).ease("easeOut");
        tween(_content, seconds / 2).delay(seconds / 2).to(Y, target.y).ease("easeIn");
        after(seconds, on<&Snowman::land>(this));
    }

    void cheerAndGo() {
        removeAllDelayedCalls();
        _counter = free(_counter);
        setMovie(playMovie(common::snowman1_anim2_dead));
        after(lengthOf(common::snowman1_anim2_dead), on<&Snowman::destroy>(this));
    }

protected:
    void build() override {
        BoardElement::build();
        if (!hasShow()) return;
        createContent(loc() ? loc()->layers->effect.get() : nullptr, _place);
        if (loc())
            idle();
        else
            addPicture(common::snowman1_e1);
        _counter = addChild(make<ElementCounter>(_leftCount, Point{90, 86}));
    }

private:
    static constexpr Spot MARGIN = {-6, 10};

    void idle() { setMovie(loopMovie(common::snowman1_anim1, MARGIN)); }

    void land() {
        playSound(SnowmanLandingS);
        setMovie(playMovie(common::snowman1_anim_down, MARGIN));
        after(lengthOf(common::snowman1_anim_down), on<&Snowman::idle>(this));
    }

    void setMovie(Movie* movie) {
        free(_movie);
        _movie = movie;
        if (movie) _content->setChildIndex(movie, 0);  // under the counter
    }

    int _leftCount;
    Point _place;
    Ref<Movie> _movie;
    Ref<ElementCounter> _counter;
};

namespace {

/// Counted in cells, so that the turn takes as long on every screen.
double jumpTime(Cell from, Cell to) {
    constexpr double CELLS_A_SECOND = 3400. / 160;
    // The constant 10 gives even a jump on the spot 10 / 21.25, about 0.47 seconds. A jump of 3
    // rows and 4 columns covers 5 cells and takes 15 / 21.25, about 0.71.
    return (10 + std::hypot(to.i - from.i, to.j - from.j)) / CELLS_A_SECOND;
}

}  // namespace

void SnowmanPlace::build() {
    CountedTile::build();
    if (_startCount > 0) createSnowman(_startCount);
}

void SnowmanPlace::createSnowman(int count) {
    free(_snowman);
    _snowman = make<Snowman>(count, loc() ? pos : Point{});
    // In a level he hangs on the effect layer at the place's position; in the editor he is a child
    // of the tile, hence the zero point above.
    if (!loc()) addChild(_snowman);
}

Node* SnowmanPlace::figure() const { return _snowman ? _snowman->content() : nullptr; }

int SnowmanPlace::leftCount() const { return _snowman ? _snowman->leftCount() : 0; }

void SnowmanPlace::setCount(int count) {
    if (_snowman) _snowman->setLeftCount(count, STILL);
}

// Each hit adds one to grabbed, so the goal is the sum of all counts: snowmen with 3 and 2 make it
// 5.
void SnowmanPlace::onLevelCreated() { loc()->hits.snowman.goal += leftCount(); }

void SnowmanPlace::onHit(const Hit& hit) {
    const int wave = loc()->turn.actIndex;
    // The wave number came along with him, so a second hit in the same wave is ignored even on the
    // place he has just jumped to.
    if (hit.match.goesToSock() || !_snowman || _snowman->lastMatchedMoveNum >= wave) return;
    _snowman->lastMatchedMoveNum = wave;
    _snowman->setLeftCount(leftCount() - 1, ANIMATED);
    ++loc()->hits.snowman.grabbed;

    if (leftCount() > 0)
        sendSnowmanOn();
    else
        catchSnowman();
}

void SnowmanPlace::catchSnowman() {
    constexpr double START_DELAY = 0.1;
    // The place is free from this moment, so it can't be blasted and another snowman may choose
    // it. He plays his farewell and destroys himself.
    std::exchange(_snowman, nullptr)->cheerAndGo();
    after(START_DELAY, [this] { loc()->collect(TileSnowmanPlace, pos); });
    loc()->actionHandler->startAction(make<WaitAction>(START_DELAY + TileAction::FINISH_DELAY));
}

/// With nowhere to go he jumps on the spot. The wave waits for his landing: he is never hit in the air.
void SnowmanPlace::sendSnowmanOn() {
    std::vector<SnowmanPlace*> freePlaces;
    for (Tile* tile : loc()->tileMatrix.tiles())
        if (auto* place = dynamic_cast<SnowmanPlace*>(tile); place && !place->hasSnowman())
            freePlaces.push_back(place);

    SnowmanPlace* target = freePlaces.empty() ? this : loc()->chance.oneOf(freePlaces);
    const double seconds = jumpTime(cell, target->cell);
    _snowman->jumpTo(target->pos, seconds);
    // The target owns him before he lands, so no other snowman can choose it meanwhile. When the
    // target is this place, the swap changes nothing.
    std::swap(_snowman, target->_snowman);
    loc()->actionHandler->startAction(make<WaitAction>(seconds));
}

}  // namespace game
