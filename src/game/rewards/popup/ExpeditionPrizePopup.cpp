#include "game/rewards/popup/ExpeditionPrizePopup.h"

namespace game {

void ExpeditionPrizePopup::build() {
    QuickView::build();
    content()->setAlpha(0);
}

void ExpeditionPrizePopup::flipVertical() {
    _pointer->setY(_pointer->y() - (content()->bounds(content()).height - 18) + _pointer->height());
    flipV(_pointer);
}

void ExpeditionPrizePopup::startShowAnimation() {
    fadeTo(1, tied([this] {
               showAnimationCompleted.dispatch();
               after(showDelay, on<&ExpeditionPrizePopup::startHideAnimation>(this));
           }));
}

void ExpeditionPrizePopup::startHideAnimation() {
    removeAllDelayedCalls();
    fadeTo(0, tied([this] { hideAnimationCompleted.dispatch(); }));
}

void ExpeditionPrizePopup::fadeTo(double alpha, Callback<> done) {
    free(_fade.get());
    _fade = &tween(content(), 0.2).to(ALPHA, alpha).onComplete(std::move(done));
}

}  // namespace game
