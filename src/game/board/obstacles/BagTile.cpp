/*
 * Takes a chest through its stages by counting hits. The first two hits play a change and then
 * loop the next look; the third calls open(), and leave() removes the tile and sends it to its
 * goal when the movie's time is up. The counting and the timing work without a show as well, so a
 * board that isn't drawn plays out alike. The sparkles are elements of their own that run through
 * a ring of phases step by step.
 */
#include "game/board/obstacles/BagTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/common.h"

namespace game {

namespace {

constexpr Spot CHEST_CORNER = {-80, -80};
// By the hits taken.
constexpr MovieName CHEST_LOOPS[] = {common::bag_1_animation, common::bag_2_animation,
                                     common::bag_3_animation};
// Read with the count after the hit, so 1 gives the change to the second look. The first entry
// stays empty because no hit leads to the first look, and the third hit goes to open() instead.
constexpr MovieName CHEST_CHANGES[] = {{}, common::bag1_to_2animations, common::bag2_to_3animations};

constexpr Point BLICK_POSITIONS[] = {{-26, -56}, {0, -34}, {-32, -28}, {-42, 8}, {0, 12}, {42, 22}};

struct BlickLook {
    double scale, alpha, degrees;
};
struct BlickPhase {
    BlickLook from, to;
    double delay, leastSeconds;
    bool movesAway = false;
};
constexpr BlickLook BLICK_BRIGHT = {1, 1, 0}, BLICK_GONE = {0.32, 0, 90};
// The sparkle fades, comes up dimmer at a place nearby, fades again and comes back bright. It
// moves only in the second phase, which begins at zero alpha, so the jump isn't seen.
constexpr BlickPhase BLICK_PHASES[] = {{BLICK_BRIGHT, BLICK_GONE, 0, 0.4},
                                       {BLICK_GONE, {0.6, 1, 0}, 0.6, 0.4, true},
                                       {{0.6, 0.5, 0}, BLICK_GONE, 0, 0.5},
                                       {BLICK_GONE, BLICK_BRIGHT, 0.4, 0.4}};

}  // namespace

// With no level around it, the chest is a plain picture; in a level without a show it has no image
// at all.
void BagTile::createImage() {
    if (!loc()) return void(addPicture(common::bag1_new));
    if (!hasShow()) return;
    showStage(loopMovie(CHEST_LOOPS[0], CHEST_CORNER));
    _blicks = addChild(make<Group>());
    for (const Point place : BLICK_POSITIONS) _blicks->addChild(make<TreasuryBlick>(place)->content());
}

// Each chest adds its three hits to the goal, and onHit() adds them one by one to the grabbed
// count.
void BagTile::onLevelCreated() { loc()->hits.bag.goal += COUNT; }

void BagTile::onHit(const Hit& hit) {
    // Without the check for detonated, a hit during the opening would raise the count to 4 and
    // read past the end of CHEST_CHANGES.
    if (hit.match.goesToSock() || detonated) return;
    ++loc()->hits.bag.grabbed;
    loc()->sounds->giftOpenSound.playSound();
    if (++_matchedCount == COUNT)
        open();
    else if (Movie* change = showStage(playMovie(CHEST_CHANGES[_matchedCount], CHEST_CORNER)))
        listen(change->completeEvent, on<&BagTile::showNextStage>(this));
}

void BagTile::showNextStage() { showStage(loopMovie(CHEST_LOOPS[_matchedCount], CHEST_CORNER)); }

/// Behind the sparkles; it goes on in a pause.
Movie* BagTile::showStage(Movie* movie) {
    free(_movie);
    _movie = movie;
    if (!movie) return nullptr;
    content()->setChildIndex(movie, 0);
    globalClock()->add(movie);
    return movie;
}

void BagTile::open() {
    detonated = true;
    if (hasShow()) {
        free(_movie);
        free(_blicks);
        layers()->effect->addChild(content());
        playMovie(common::bag_3_to_move, CHEST_CORNER);
    }
    // Taken from the movie's name and not from a playing movie, so the time is the same when
    // nothing is shown.
    const double seconds = lengthOf(common::bag_3_to_move);
    after(seconds, on<&BagTile::leave>(this));
    // Asks for FINISH_DELAY more than the movie takes, which leaves time for leave().
    loc()->actionHandler->startAction(make<WaitAction>(seconds + TileAction::FINISH_DELAY));
}

void BagTile::leave() {
    loc()->tileManager->removeTile(this);
    loc()->collect(TileBag, pos);
}

void TreasuryBlick::build() {
    BoardElement::build();
    createContent();
    content()->setPosition(_place * blockScale());
    addPicture(common::particle_3);
    // A start in a random phase keeps the six sparkles from blinking together.
    play(loc()->showChance.between(0, 3));
    startStepping();
}

void TreasuryBlick::play(size_t phaseNum) {
    _phaseNum = phaseNum % std::size(BLICK_PHASES);
    const BlickPhase& phase = BLICK_PHASES[_phaseNum];
    Chance& chance = loc()->showChance;
    if (phase.movesAway)
        content()->setPosition((_place + Point{chance.real() * 32 - 16, chance.real() * 32 - 16}) *
                               blockScale());
    // The delay is time below zero: from -0.6 it takes about 36 steps to reach 0, and until then
    // step() draws the phase's start.
    _time = -phase.delay;
    _seconds = phase.leastSeconds + 0.2 * chance.real();
}

/// By steps, because a chain of tweens would ask for memory for as long as the chest stands.
void TreasuryBlick::step() {
    // A finished phase is replaced before anything is drawn, and play() sets the time to zero or
    // less, so the part below stays under 1.
    if ((_time += 1.0 / 60) >= _seconds) play(_phaseNum + 1);
    const BlickLook &from = BLICK_PHASES[_phaseNum].from, &to = BLICK_PHASES[_phaseNum].to;
    const double part = std::max(_time, 0.0) / _seconds;
    content()->setScale(std::lerp(from.scale, to.scale, part));
    content()->setAlpha(std::lerp(from.alpha, to.alpha, part));
    content()->setRotation(toRadians(std::lerp(from.degrees, to.degrees, part)));
}

}  // namespace game
