/*
 * Times the two halves of a screen change. Creating a gate starts the first wait, which ends in
 * changeEvent; resume() starts the second, which ends in destroyEvent.
 */
#include "project/screen/gate/Gate.h"

#include "project/app/AppLayers.h"

namespace game {

namespace {

constexpr double SECONDS = 0.5;

}  // namespace

void Gate::build() {
    createContent(appLayers()->gate);
    addDelayedCall(globalClock(), SECONDS, on(this, [this] { changeEvent.dispatch(); }));
}

void Gate::resume() {
    isDestroyStarted = true;
    addDelayedCall(globalClock(), SECONDS, on(this, [this] { destroyEvent.dispatch(); }));
}

void Gate::destroy() {
    changeEvent.destroy();
    destroyEvent.destroy();
    View::destroy();
}

}  // namespace game
