#include "game/kit/dialogs/DialogObjectsAnimator.h"

#include <algorithm>

#include "engine/anim/Clock.h"
#include "engine/scene/Node.h"

namespace game {

void DialogObjectsAnimator::addObjectsToAnimation(Node* view, DialogAnimation animation) {
    _records.push_back({view, animation});
}

void DialogObjectsAnimator::setAllObjectsInvisible() {
    requireObjects();
    for (const Record& record : _records)
        if (record.view) record.view->setAlpha(0);
}

void DialogObjectsAnimator::animateAllObjects() {
    requireObjects();
    if (endIfNoneIsLeft()) return;
    for (const Record& record : std::vector(_records))
        record.animation(record.view, on(this, [this, view = record.view] {
                             if (forget(view)) endIfNoneIsLeft();
                         }));
}

void DialogObjectsAnimator::animateObjectsOneByOne() {
    requireObjects();
    animateLast();
}

void DialogObjectsAnimator::animateLast() {
    if (endIfNoneIsLeft()) return;
    const Record last = _records.back();
    last.animation(last.view, on(this, [this, view = last.view] {
                       if (forget(view)) animateLast();
                   }));
}

/// False when nothing waited for it any more.
bool DialogObjectsAnimator::forget(const Node* view) {
    const auto isIts = [view](const Record& record) { return record.view.get() == view; };
    const auto last = std::find_if(_records.rbegin(), _records.rend(), isIts);
    if (last == _records.rend()) return false;
    _records.erase(std::prev(last.base()));
    if (std::ranges::none_of(_records, isIts)) globalClock()->removeTweens(view);
    return true;
}

/// A part that is missing or gone would never tell of its end.
bool DialogObjectsAnimator::endIfNoneIsLeft() {
    std::erase_if(_records, [](const Record& record) { return !record.view || record.view->isDisposed(); });
    if (!_records.empty()) return false;
    animationsEndedEvent.dispatch();
    return true;
}

void DialogObjectsAnimator::requireObjects() const {
    if (_records.empty()) throw Error("add objects for animation first");
}

void DialogObjectsAnimator::destroy() {
    animationsEndedEvent.destroy();
    for (const Record& record : std::exchange(_records, {})) globalClock()->removeTweens(record.view);
}

}  // namespace game
