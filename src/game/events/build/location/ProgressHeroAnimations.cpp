#include "game/events/build/location/ProgressHeroAnimations.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/names/ui.h"

namespace game {

namespace {

constexpr double SQUEEZE = 0.78, SQUEEZE_TIME = 0.14;

}  // namespace

void ProgressHeroAnimations::build() {
    QuickView::build();
    rest();
}

void ProgressHeroAnimations::rest() { play(buildUi::build_present_progress_a1, LOOP); }

void ProgressHeroAnimations::react() {
    change(buildUi::build_present_progress_tap_a1, tied<Object*>([this] { rest(); }));
}

void ProgressHeroAnimations::flyOff() {
    change(buildUi::build_present_progress_flight_a1, tied<Object*>([this] { destroy(); }));
}

void ProgressHeroAnimations::onTapped() {
    constexpr double PATIENCE = 5;
    if (!std::exchange(_canHop, false)) return;
    after(PATIENCE, [this] { _canHop = true; });
    react();
}

void ProgressHeroAnimations::play(MovieName name, Play play, const Callback<Object*>& onEnd) {
    free(_movie);
    _movie = drawAni(name, play, {.onEnd = onEnd, .library = buildUIAnimLib()});
}

/// It ducks, and comes up as another. A newer request takes the place of one that is still ducking.
void ProgressHeroAnimations::change(MovieName name, const Callback<Object*>& onEnd) {
    free(_change);
    _change = &tween(_movie, SQUEEZE_TIME).to(SCALE_Y, SQUEEZE).onComplete(tied([=, this] {
        play(name, ONCE, onEnd);
        _movie->setScaleY(SQUEEZE);
        tween(_movie, SQUEEZE_TIME).to(SCALE_Y, 1);
    }));
}

}  // namespace game
