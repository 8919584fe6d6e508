#include "game/kit/dialogs/AnimationsConfig.h"

#include "engine/anim/Tween.h"

namespace game {

namespace {

constexpr double QUICK_FADE_TIME = 0.15;

}  // namespace

void AnimationsConfig::objectInAlpha(Node* view, Callback<> onEnd) {
    globalClock()->tween(view, QUICK_FADE_TIME).to(ALPHA, 1).ease("easeOutBack").onComplete(std::move(onEnd));
}

void AnimationsConfig::objectOutAlpha(Node* view, Callback<> onEnd) {
    globalClock()->tween(view, QUICK_FADE_TIME).to(ALPHA, 0).onComplete(std::move(onEnd));
}

void AnimationsConfig::objectInScale(Node* view, Callback<> onEnd) {
    constexpr struct {
        double scaleX, scaleY, seconds;
    } POSES[] = {{1.1, 1.3, 0.2}, {1.1, 0.8, 0.08}, {0.9, 1.2, 0.08}, {1, 1, 0.05}};
    const double ownX = view->scaleX(), ownY = view->scaleY();
    view->setScaleX(0.2 * ownX);
    view->setScaleY(0.08 * ownY);
    view->setAlpha(1);
    double start = 0;
    Tween* last = nullptr;
    for (const auto& [scaleX, scaleY, seconds] : POSES) {
        last = &globalClock()->tween(view, seconds).delay(start);
        last->to(SCALE_X, scaleX * ownX).to(SCALE_Y, scaleY * ownY);
        start += seconds;
    }
    last->onComplete(std::move(onEnd));
}

}  // namespace game
