/*
 * Turns one neighbouring piece into a minion after a move, and runs the minion's own end.
 * onAfterTurn() either queues a NewMinionAction or counts down the sleep that onHit() began. The
 * action lets shoot() choose a cell, waits while the bullet flies, then has putMinion() swap the
 * piece. A minion made here points back to its maker, so that a hit from a side can call
 * skipTurn() and cancel the shot due after that move.
 */
#include "game/board/obstacles/large/PropagatorTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/actions/SubActions.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/BackTile.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/names/Sounds.h"
#include "game/names/editor.h"

namespace game {
namespace {

// The first onAfterTurn() after a hit leaves 1; the second leaves 0 and wakes the machine without
// a shot, so the next minion can come at the third. A hit during the sleep starts again from 2.
constexpr int SLEEPING_TURNS = 2;

struct Aim {
    Cell offset;
    Point muzzle;
};

/// Clockwise from the left.
constexpr Aim AIMS[] = {{{0, -1}, {-40, 0}}, {{-1, -1}, {-40, 0}}, {{-1, 0}, {0, -40}}, {{-1, 1}, {0, -40}},
                        {{0, 1}, {40, 0}},   {{1, 1}, {40, 0}},    {{1, 0}, {0, 40}},   {{1, -1}, {0, 40}}};

bool canBecomeMinion(const Tile* tile) {
    return tile && tile->isTileUnlocked() && (isBomb(tile->tileNum) || isColorOrCup(tile->tileNum));
}

/// It isn't collected, so the level must still bring it.
void giveBubbleBack(Tile* tile) {
    if (!tile->hasBubble) return;
    // removeBubble() would count the bubble as grabbed and towards the goal.
    tile->dropBubble();
    Spawner& bubbles = loc()->spawners.bubble;
    ++bubbles.leftAdditionCount;
    --bubbles.onStageCount;
    bubbles.index = 0;
}

class SnowBullet : public BoardElement {
public:
    static constexpr double FLIGHT_TIME = 0.2;

    SnowBullet(Point from, Point to) : _from(from), _to(to) {}

protected:
    void build() override {
        BoardElement::build();
        createContent(loc()->layers->effect, _from);
        addPicture(common::minion_s2, {.x = -12});
        _content->setRotation(std::atan2(_to.y - _from.y, _to.x - _from.x));
        tween(_content, FLIGHT_TIME).to(X, _to.x).to(Y, _to.y).onComplete(on<&SnowBullet::destroy>(this));
    }

private:
    Point _from, _to;
};

}  // namespace

class PropagatorTile::NewMinionAction : public TileAction {
public:
    static constexpr double START_DELAY = 0.1;

    explicit NewMinionAction(PropagatorTile* propagator) : _propagator(propagator) {}

private:
    void doAction() override { after(START_DELAY, on<&NewMinionAction::startDoingNewMinion>(this)); }

    void startDoingNewMinion() {
        // No shot once the level is completed. Every path has to reach end(): at once without a
        // target, otherwise after the flight.
        const std::optional<Cell> target = loc()->outcome.isCompleted ? std::nullopt : _propagator->shoot();
        if (!target) return end();
        // The cell is kept, not its piece: putMinion() looks that up again on landing. The wait is
        // as long as the bullet's tween, so the minion appears as the bullet goes.
        after(SnowBullet::FLIGHT_TIME, [this, target] {
            _propagator->putMinion(*target)->doAppearing();
            end();
        });
    }

    Ref<PropagatorTile> _propagator;
};

TileSetup PropagatorTile::describe() const {
    TileSetup setup = Tile::describe();
    // The constructor reads this back: 1 means that it has minions, 0 that it has none.
    setup.sockCount = _hasMinions;
    return setup;
}

void PropagatorTile::createImage() {
    _look = addPicture(traits.image);
    if (!loc()) createCheckBox();
}

/// Each of its movies ends as it is to be seen afterwards.
void PropagatorTile::play(MovieName name) {
    free(_look);
    _look = playMovie(name);
}

void PropagatorTile::onHit(const Hit& hit) {
    if (hit.match.goesToSock()) return;
    loc()->sounds->play(HitSnowmachineS);
    play(isActive() ? common::propagator_anim2 : common::propagator_anim3);
    _turnsToSleep = SLEEPING_TURNS;
}

/// The player's own lines are handled before their move is counted, cascades after.
void PropagatorTile::skipTurn(const Cause& cause) {
    // With 20 moves left, a manual match stores 19, and so does a cascade after the move has
    // brought the count to 19. onAfterTurn() then finds 19 and makes no minion. At 18 the numbers
    // differ, so the mark needs no clearing.
    _skippedAtMovesLeft = loc()->moves->leftMoves() - (cause.manually ? 1 : 0);
}

void PropagatorTile::onAfterTurn() {
    if (isActive()) {
        if (_skippedAtMovesLeft != loc()->moves->leftMoves())
            loc()->actionHandler->addAction(make<NewMinionAction>(this));
    } else if (--_turnsToSleep == 0) {
        loc()->sounds->play(SnowMachineWakeS);
        play(common::propagator_anim4);
    }
}

std::optional<Cell> PropagatorTile::shoot() {
    // The first fitting neighbour in table order wins, with no chance involved: the left cell goes
    // before the upper left one. If none fits, neither movie nor sound is played.
    for (const Aim& aim : AIMS) {
        const Cell target = cell + aim.offset;
        if (!canBecomeMinion(loc()->tileMatrix.getValue(target))) continue;
        play(common::propagator_anim1);
        loc()->sounds->snowMachineSound.playSound();
        show<SnowBullet>(pos + aim.muzzle * blockScale(), loc()->centerOf(target));
        return target;
    }
    return {};
}

// The target must have a floor, whose chocolate goes without being counted. The cell itself may be
// empty; a piece in it is removed before the minion is created there.
MinionTile* PropagatorTile::putMinion(Cell target) {
    loc()->backMatrix.getValue(target)->destroyAChocolate();
    if (Tile* tile = loc()->tileMatrix.getValue(target)) {
        giveBubbleBack(tile);
        loc()->tileManager->manuallyRemoveTile(tile);
    }
    auto* minion = static_cast<MinionTile*>(loc()->tileManager->createTile({target, TileMinion}));
    minion->propagator = this;
    return minion;
}

void PropagatorTile::createStartMinions() {
    for (const Aim& aim : AIMS) {
        const Cell target = cell + aim.offset;
        const Tile* tile = loc()->tileMatrix.getValue(target);
        // Unlike shoot(), this fills empty cells too, as long as they have a floor. doAppearing()
        // isn't called, so these minions show their still picture from the start.
        if (loc()->backMatrix.getValue(target) && (!tile || canBecomeMinion(tile))) putMinion(target);
    }
}

void PropagatorTile::setHasMinions(bool hasMinions) {
    _hasMinions = hasMinions;
    if (_checkBox) createCheckBox();
}

void PropagatorTile::createCheckBox() {
    free(_checkBox);
    _checkBox = addChild(make<TouchButton>(_hasMinions ? editorArt::checkFrame2 : editorArt::checkFrame1,
                                           PictureName{}, Point{-50, -50},
                                           on(this, [this] { setHasMinions(!_hasMinions); }), editorAtlas()));
    _checkBox->setName("hasMinions");
    _checkBox->setScale(2);
}

// Minions

void MinionTile::createImage() { _look = addPicture(traits.image); }

void MinionTile::doAppearing() {
    free(_look);
    _look = playMovie(common::minion_s1);
}

void MinionTile::onHit(const Hit& hit) {
    // Noted before the exits below, so it is set even when the minion is already on its way out.
    if (hit.cause.matchType == MatchType::BY_MITTEN) loc()->turn.wasRemovedMinionByMitten = true;
    if (hit.match.goesToSock() || detonated) return;
    // A hit with side ALL doesn't hold the machine back.
    if (propagator && hit.side != Direction::ALL) propagator->skipTurn(hit.cause);
    detonated = true;

    constexpr double START_DELAY = 0.1;
    // The removal and the WaitAction share this time, so the action lasts until the vanishing
    // movie is over.
    const double seconds = START_DELAY + lengthOf(common::minion_s3);
    after(START_DELAY, on<&MinionTile::doDisappearing>(this));
    after(seconds, [this] { loc()->tileManager->manuallyRemoveTile(this); });
    loc()->actionHandler->startAction(make<WaitAction>(seconds));
}

void MinionTile::doDisappearing() {
    loc()->sounds->snowClearSound.playSound();
    free(_look);
    _look = playMovie(common::minion_s3);
    if (loc()->goals->isColorInTasks(TileMinion))
        make<MatchAnimationAndFlyingSubAction>(pos, TileMinion, 0.1);
}

}  // namespace game
