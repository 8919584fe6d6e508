/*
 * Plays the animations of a group of views, all together or one after another, and dispatches
 * `animationsEndedEvent` after the last. Objects must be added before anything else is called. A
 * finished run empties the list, so the next one needs them added again.
 */
#include "project/dialog/dialogAnimations/DialogObjectsAnimator.h"

#include "engine/anim/Clock.h"
#include "engine/scene/Node.h"

namespace game {

void DialogObjectsAnimator::addObjectsToAnimation(Node* view, DialogAnimation animation) {
    // A null view is ignored.
    if (view) _records.push_back({view, animation});
}

void DialogObjectsAnimator::setAllObjectsInvisible() {
    requireObjects();
    for (const Record& record : _records) record.view->setAlpha(0);
}

void DialogObjectsAnimator::animateAllObjects() {
    requireObjects();
    _running = static_cast<int>(_records.size());
    // Walks a copy, because animations that end at once could clear `_records` during the loop.
    // The count is set beforehand for the same reason: three objects start at 3, and the third end
    // brings it to 0.
    for (const Record& record : std::vector(_records))
        record.animation(record.view, on<&DialogObjectsAnimator::onOneOfAllEnded>(this));
}

void DialogObjectsAnimator::onOneOfAllEnded() {
    if (--_running > 0) return;
    _records.clear();
    animationsEndedEvent.dispatch();
}

void DialogObjectsAnimator::animateObjectsOneByOne() {
    requireObjects();
    animateLast();
}

// Works from the back: objects added as A, B, C play as C, B, A.
void DialogObjectsAnimator::animateLast() {
    const Record last = _records.back();
    last.animation(last.view, on<&DialogObjectsAnimator::onLastEnded>(this));
}

void DialogObjectsAnimator::onLastEnded() {
    if (_records.empty()) return;  // destroyed meanwhile
    _records.pop_back();
    if (_records.empty())
        animationsEndedEvent.dispatch();
    else
        animateLast();
}

void DialogObjectsAnimator::requireObjects() const {
    if (_records.empty()) throw Error("add objects for animation first");
}

void DialogObjectsAnimator::destroy() {
    animationsEndedEvent.destroy();
    // Emptying the list first lets onLastEnded() see that nothing is left to go on with.
    for (const Record& record : std::exchange(_records, {})) globalClock()->removeTweens(record.view);
}

}  // namespace game
