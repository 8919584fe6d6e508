/*
 * Finds how a type of present looks, and plays it as a chain of movies. PresentLook::of picks the
 * row, first from the events and then from the table here. SimplePresent draws from that row's
 * library the opening, then the idle loop, and on startCloseAnimation the closing, whose end
 * dispatches onComplete. These three share _movie, so each one replaces the one before.
 */
#include "game/rewards/effect/SimplePresent.h"

#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/kit/sound/SoundManager.h"
#include "game/names/Sounds.h"
#include "game/rewards/names/levelMap.h"

namespace game {

namespace {

// A function and not a pointer, because the table is constexpr and app() can be asked only at run
// time.
LibraryFrondel* mapLibrary() { return app()->levelMapAnimationLib; }

using Model = BoostersModel;

// An event whose present lies in its own bundle adds its row here.
constexpr PresentLook PRESENTS[] = {
    {Model::COLLECTIBLES_PRESENT1, mapLibrary, levelMap::present1_open, levelMap::present1_idle,
     levelMap::present1_ending, levelMap::particl_star_3},
    {Model::COLLECTIBLES_PRESENT2, mapLibrary, levelMap::present2_open, levelMap::present2_idle,
     levelMap::present2_ending, levelMap::particl_star_3},
    {Model::COLLECTIBLES_PRESENT3, mapLibrary, levelMap::present3_open, levelMap::present3_idle,
     levelMap::present3_ending, levelMap::particl_star_3},
    {Model::LEVEL_UP_PRESENT, mapLibrary, levelMap::chest_open_animation_new, levelMap::chest_open_idle,
     levelMap::chest_ending},
    {.type = Model::PRESENT_NONE, .hasItemsAround = false},
    {.type = Model::EXPEDITION_EMPTY, .hasItemsAround = false},
    {.type = Model::COMPETITION_EMPTY, .hasItemsAround = false},
    {.type = Model::SEASON_PASS_DOUBLE, .hasItemsAround = false},
    {.type = Model::SEASON_PASS_FIRST_PAID, .counterOffset = {0, 112}},
    {.type = Model::SEASON_PASS_UNCLAIMED, .counterOffset = {0, 112}},
};

}  // namespace

PresentLook PresentLook::of(BoostersModel::PresentType type) {
    // Events come first, so a row of theirs wins over one of the same type in the table.
    for (const Event& event : events())
        for (const PresentLook& look : event.presents ? event.presents() : std::vector<PresentLook>())
            if (look.type == type) return look;
    const auto* found = std::ranges::find(PRESENTS, type, &PresentLook::type);
    // A type without a row gets a look without a library, for which build draws no movie.
    return found == std::end(PRESENTS) ? PresentLook{Model::PRESENT_NONE} : *found;
}

void SimplePresent::build() {
    QuickView::build();
    playSound(TakeGiftS);
    _libraryDefault = _look.library ? _look.library() : nullptr;
    // _movie stays empty then, so startCloseAnimation does nothing and onComplete is not
    // dispatched.
    if (!_libraryDefault) return;
    play(_look.open, ONCE, tied<Object*>([this] { play(_look.idle, LOOP); }));
    if (!_look.burst.empty()) after(0.4, on<&SimplePresent::burst>(this));
}

void SimplePresent::play(MovieName name, Play play, Callback<Object*> onEnd) {
    free(_movie);
    _movie = drawAni(name, play, {.onEnd = std::move(onEnd)});
    // At the back, so that the idle loop doesn't cover a burst that is still playing.
    content()->setChildIndex(_movie, 0);
}

void SimplePresent::burst() {
    playSound(TakeGiftS);
    drawAni(_look.burst, ONCE);
}

void SimplePresent::startCloseAnimation() {
    if (_movie) play(_look.close, ONCE, tied<Object*>([this] { onComplete.dispatch(); }));
}

}  // namespace game
