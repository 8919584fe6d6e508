/*
 * Fades a bubble in, keeps it for showDelay seconds and fades it out, telling of the end of each
 * fade. Both fades go through fadeTo, which keeps one tween at a time, and a tap hides the bubble
 * early.
 */
#include "game/rewards/popup/ExpeditionPrizePopup.h"

#include "game/kit/buttons/TouchAreas.h"

namespace game {

void ExpeditionPrizePopup::build() {
    QuickView::build();
    content()->setAlpha(0);
}

void ExpeditionPrizePopup::flipVertical() {
    _pointer->setY(_pointer->y() - (content()->bounds(content()).height - 18) + _pointer->height());
    flipV(_pointer);
}

/// A tap on it clears the view of what lies below.
void ExpeditionPrizePopup::startShowAnimation() {
    // Measured when it is shown, so the owner has to fill the bubble before.
    const Rectangle area = content()->bounds(content());
    const auto hide = tied<TouchButton*>([this] { startHideAnimation(); });
    TouchButton* face = addChild(makeUnseenButton({area.width, area.height}, hide));
    face->setPosition(area.x, area.y);
    face->setName("bubble");
    fadeTo(1, tied([this] {
               showAnimationCompleted.dispatch();
               after(showDelay, on<&ExpeditionPrizePopup::startHideAnimation>(this));
           }));
}

void ExpeditionPrizePopup::startHideAnimation() {
    // A tap may come before the delay is over; without this the delayed call would start the
    // hiding a second time.
    removeAllDelayedCalls();
    content()->setTouchable(false);
    fadeTo(0, tied([this] { hideAnimationCompleted.dispatch(); }));
}

void ExpeditionPrizePopup::fadeTo(double alpha, Callback<> done) {
    // A bubble may be hidden while it still fades in, and two tweens would pull at the same alpha.
    free(_fade.get());
    _fade = &tween(content(), 0.2).to(ALPHA, alpha).onComplete(std::move(done));
}

}  // namespace game
