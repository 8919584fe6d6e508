/*
 * Turns hits on a pie into slices that are lifted one by one. onHit only gathers hits into an
 * ApplePieAction for their match type; when that action starts, it claims its slices from
 * _piecesAmount and calls liftSlice for each. Two counters are kept apart: _piecesAmount falls
 * when slices are claimed, _liftedCount grows as they leave. The eighth lift spins the plate and
 * removes the tile.
 */
#include "game/board/obstacles/large/ApplePieTile.h"

#include "frondel/Movie.h"
#include "frondel/StaticMovie.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/effects/flights/ObstacleFlights.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/names/Sounds.h"

namespace game {
namespace {

constexpr double SINGLE_PIECE_ROTATION_ANGLE = 45;
constexpr int MAX_BOOSTER_MATCHES = 4;  // so many slices at most go to one kind of blast at a time
constexpr Point PIE_MIDDLE = {80, 80};

}  // namespace

/// The hits of one check take their slices, one after another.
class ApplePieTile::ApplePieAction : public TileAction {
public:
    ApplePieAction(ApplePieTile* pie, MatchType type) : matchType(type), _pie(pie) {}

    const MatchType matchType;
    void increaseMatchCounter() { ++_count; }

private:
    void doAction() override {
        // Claims no more than is left: five hits on three slices take three. The claim is made
        // before the first lift, so actions that overlap cannot take the same slice.
        _count = std::min(_count, _pie->_piecesAmount);
        _pie->_piecesAmount -= _count;
        if (_count > 0)
            takeSlice();
        else
            endAfter(0);
    }

    void takeSlice() {
        const double wait = _pie->liftSlice();
        // Slices follow at half a second; the action ends only after the wait of its last one.
        if (--_count > 0)
            after(0.5, on<&ApplePieAction::takeSlice>(this));
        else
            endAfter(wait);
    }

    Ref<ApplePieTile> _pie;
    int _count = 0;
};

TileSetup ApplePieTile::describe() const {
    TileSetup setup = Tile::describe();
    // Describes the slices that are unclaimed, not those still to be seen.
    setup.sockCount = _piecesAmount;
    return setup;
}

void ApplePieTile::createImage() {
    if (!hasShow()) return;
    _plate = playMovie(common::pie_el_animation_empty_stand, {PIE_MIDDLE.x, PIE_MIDDLE.y});
    _plate->stop();
    // Pushed from 8 down to 1, so liftSlice can work from the back: the first lift frees index 7,
    // the eighth index 0.
    for (int slice = PIECE_AMOUNT; slice > 0; --slice)
        _slices.emplace_back(addBaked(
            common::pie_piece_shadow_bg1,
            {.x = PIE_MIDDLE.x, .y = PIE_MIDDLE.y, .rotation = slice * SINGLE_PIECE_ROTATION_ANGLE}));
}

void ApplePieTile::onHit(const Hit& hit) {
    if (_piecesAmount == 0) return;
    // Colour bomb hits are treated as NONE, which the limit below does not touch.
    const MatchType type =
        hit.cause.matchType == MatchType::BY_COLOR_BOMB ? MatchType::NONE : hit.cause.matchType;
    // Finished actions go first, or they would still count toward the limit.
    std::erase_if(_actions, [](const auto& action) { return !action || action->isDisposed(); });
    const auto isAlike = [type](const auto& action) { return action->matchType == type; };
    if (type != MatchType::NONE && std::ranges::count_if(_actions, isAlike) >= MAX_BOOSTER_MATCHES) return;

    const auto oldest = std::ranges::find_if(_actions, isAlike);
    ApplePieAction* action = oldest == _actions.end() ? nullptr : oldest->get();
    // Hits join the oldest action of their type until it starts. While it runs, each further hit
    // gets an action of its own, and those are what the limit counts.
    if (!action || action->isStarted()) {
        action = _actions.emplace_back(make<ApplePieAction>(this, type));
        loc()->actionHandler->addAction(action);
    }
    action->increaseMatchCounter();
}

double ApplePieTile::liftSlice() {
    // The first slice leaves at 0 degrees, the second at 45, the eighth at 315.
    const double angle = _liftedCount++ * SINGLE_PIECE_ROTATION_ANGLE;
    const bool isGoal = loc()->goals->isInTaskByColor(TileApplePie);
    const MovieName name =
        isGoal ? common::pie_piece_turn_right_start1 : common::pie_piece_turn_right_disappear;
    const Ref<Movie> lifted = playMovie(name, {.x = PIE_MIDDLE.x, .y = PIE_MIDDLE.y, .rotation = angle});
    if (hasShow()) {
        free(_slices[PIECE_AMOUNT - _liftedCount]);
        playSound(ApplePieS);
    }
    // The flight to the goal takes over at the angle where the lifting movie ends.
    after(lengthOf(name), [this, lifted, angle] {
        free(lifted);
        GoalFlight::collect<FlyingPiePiece>(TileApplePie, pos + PIE_MIDDLE * blockScale(), angle);
    });

    const double wait = lengthOf(name) + TileAction::FINISH_DELAY;
    if (_liftedCount < PIECE_AMOUNT) return wait;
    // The pie must outlive its last slice, and its cells must be free before anything falls.
    const double leaving = std::max(lengthOf(name), lengthOf(common::pie_el_animation_empty_stand));
    if (_plate) _plate->playOnce();
    after(leaving, [this] { loc()->tileManager->removeTile(this); });
    // The longer of the two, so the action does not end before the removal is due.
    return std::max(wait, leaving);
}

}  // namespace game
